namespace Foothold.Client;

/// <summary>
/// The result of a battle: its stars, which appear one by one, the loot, the losses, and the buttons that lead on.
/// </summary>
public sealed partial class UI_PopupResult : Component
{
    const float Width = 1260;
    const float Height = 744;
    const float LeagueHeight = 840;

    /// <summary>The time from one star to the next.</summary>
    const double StarSeconds = 0.5;

    /// <summary>How long the numbers count up.</summary>
    const float CountSeconds = 1;

    public static readonly Template Template = new("UI_2/PopupResult_prr", root => root.OnCanvas(Screens.Popups).Add<UI_PopupResult>())
    {
        Sample = _ => qz_battleresource.currentStageResource = SampleBattle,
    };

    internal static UI_PopupResult? instance => World.The<UI_PopupResult>();

    public Label medals = null!;
    public Label damageDealt = null!;
    public Label toBaseButtonText = null!;
    public SceneObject medalGroup = null!;
    public SceneObject resParent = null!;
    public SceneObject deadUnitList = null!;
    public SceneObject noResourcesGained = null!;
    public SceneObject? leagueResultGroup;
    public SceneObject? allUnitsSurvived;
    public SceneObject? restoreArmyButton;
    public SceneObject? nextBattleButton;

    /// <summary>The earned stars, each of which covers its empty place.</summary>
    public SceneObject[] starlist = [];

    // The campaign stage that was fought
    public string nextbattleStory = "1";
    public string currentbattleStage = "1";

    bool isFoughtAgain;

    public bool isWinbattle;
    public bool wasPvp;
    public bool isOnMovingScene;
    Window? window;
    Button? home;

    /// <summary>Keeps the back button from closing the result. Instead, Escape presses the button that leads home.</summary>
    protected override void OnFrame()
    {
        var isInFront = World.Interface.FrontWindow == window;
        UICommon.backButtonEnabled = !isInFront;
        if (isInFront && World.Input.Pressed(Key.Escape))
            home?.TapFromKeyboard();
    }

    protected override void OnDestroyed() => UICommon.backButtonEnabled = true;

    protected override void OnStarted()
    {
        AdManagerNew.instance.OrNull()?.ShowGenericVideoAd();
        if (qz_battleresource.currentStageResource is not { } stage)
            return;
        if (stage.isPVP && stage.stealables.Count > 0)
            qz_battleresource.RefreshResources();
        SetData(stage);
    }

    public void SetData(qz_battleresource.BattleStageData data)
    {
        Clock.Scale = 1;
        nextbattleStory = data.storyIndex;
        currentbattleStage = data.stageIndex;
        isFoughtAgain = data.wasWon;
        wasPvp = data.isPVP;
        isWinbattle = data.StarsNow > 0;
        Build(data);
        SoundMng.Play(isWinbattle ? "bgm_win" : "bgm_defeat");
        SoundMng.inst.OrNull()?.Bgm(World.Sounds.Find(isWinbattle ? "resultBgm.win" : "resultBgm.lose"), 100);
        Run(AniStar(data.StarsNow));
    }

    void Build(qz_battleresource.BattleStageData data)
    {
        if (isWinbattle)
            this.Surface(Recipes.Burst(), "Light").AnchorAt(.5f, 1, 1560, 1560, 0, 630);
        var inLeague = IsPaidByLeague(data);
        window = this.Window(
            new(Width, inLeague ? LeagueHeight : Height),
            Lang.Get(isWinbattle ? "ui_pvp_attack_win_title" : "ui_pvp_attack_lose_title"),
            dim: isWinbattle ? .62f : .78f
        );
        window.Object.Require<Box>().Position = new(0, inLeague ? -96 : -48);
        starlist = ResultStars.Put(window);
        foreach (var star in starlist)
            star.Active = false;
        var page = window.Page.Group().Fill(24, 18, 24, 24);
        BuildLoot(page, data);
        BuildScore(page.Well(name: "Score").AtTop(135, 78), data);
        BuildRewards(page, data);
        BuildLosses(page, data);
        if (inLeague)
            BuildBonus(page.Well(name: "Bonus").AtBottom(126, 78), data.fetchedBattleData!);
        BuildButtons(page.Row(18, name: "Buttons").AtBottom(0, 108), data.StarsNow);
    }

    void BuildScore(Surface well, qz_battleresource.BattleStageData data)
    {
        well.AsRow(12, new(24, 0));
        if (data.isPVP)
            BuildMedals(well.Row(12, name: "Medals"), data.medalGained);
        else if (new CampaignStage(data.storyIndex, data.stageIndex).Row is { } stage)
            well.Text(Lang.Get(stage.desc), Theme.OnPaper(Theme.Heading, Weight.Heavy)).Named("Stage");
        well.Group("Space").Growing();
        well.Picture("ruin", 57);
        damageDealt = well.Text($"0{World.Language.PercentSign}", Theme.OnPaper(Theme.Heading, Weight.Heavy));
        well.Text(Lang.Get("ui_result_destroyed"), Theme.Quiet(Theme.Body));
        Run(AniResUpdate(damageDealt, 0, data.DestroyedPercent, World.Language.PercentSign));
    }

    void BuildMedals(Row row, int gained)
    {
        medalGroup = row.Object;
        row.Picture("medal", 63);
        var all = UserData.instance!.GetData("user").Medals;
        medals = row.Text(TFUtil.NumberFormat(all), Theme.OnPaper(Theme.Heading, Weight.Heavy));
        if (gained == 0)
            return;
        row.Text($"({qz_medalinfo.Signed(gained)})", Theme.OnPaper(Theme.Heading, Weight.Heavy).In(gained > 0 ? Theme.Good : Theme.Bad))
            .Named("Change");
    }

    void BuildLosses(Box page, qz_battleresource.BattleStageData data)
    {
        var all = page.Group("Losses").AtTop(228, 243, 534);
        all.Heading(Lang.Get("ui_result_losses")).AtTop(0, 30);
        deadUnitList = all.Grid(ReplayUnitItem.Width, ReplayUnitItem.Height, 0, 7, "Lost").Fill(0, 45).Object;
        ReplayUnitItem.Fill(deadUnitList, data.deadUnit.ToString());
        if (deadUnitList.Children.Count == 0)
            allUnitsSurvived = all.Text(Lang.Get("ui_result_no_losses"), Theme.Quiet(Theme.Body), wrap: Wrap.Words).AtTop(48, 96).Object;
    }

    IEnumerator<Wait> AniStar(int starcount)
    {
        for (var i = 0; i < starcount; i++)
        {
            starlist[i].Active = true;
            World.Tweens.Alpha(starlist[i].Add<Layer>()).From(0, .3);
            World.Tweens.Scale(starlist[i]).From(new(3), .3, Ease.OutBounce);
            SoundMng.Play($"star.{i + 1}");
            yield return Wait.Seconds(StarSeconds);
        }
    }

    /// <summary>Counts up or down from one number to another.</summary>
    IEnumerator<Wait> AniResUpdate(Label text, int n, int u, string suffix)
    {
        for (var t = 0f; t <= CountSeconds; t += Clock.FrameTime)
        {
            text.Text = TFUtil.NumberFormat((int)MathF.Floor(float.Lerp(n, u, t / CountSeconds))) + suffix;
            yield return Wait.Frame;
        }
        text.Text = TFUtil.NumberFormat(u) + suffix;
    }
}
