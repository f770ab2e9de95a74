using System.Globalization;

namespace Foothold.Client;

/// <summary>A player's name, level, experience and clan.</summary>
public sealed partial class qz_playerinfobinder : Component
{
    internal static readonly Animated<Bar, float> barValue = new(bar => bar.Value, (bar, value) => bar.Value = value);

    public static qz_playerinfobinder? _instance => World.The<qz_playerinfobinder>();
    public static qz_playerinfobinder? instance => _instance.OrNull();

    /// <summary>
    /// Whether this is the plate in the corner of the village. Other plates may show less, and their missing parts are null.
    /// </summary>
    public bool isMainInstance;
    public Label? playerName;
    public Label? playerClan;
    public Label? battleName;
    public Label? playerCode;
    public Label? expText;
    public Badge? playerLevel;
    public Badge? battleLevel;
    public Image? rankSprite;
    public Image? battleGrade;
    public Bar? exp;

    /// <summary>The last level shown; 0 at first.</summary>
    public int beforeLv;
    Surface? face;
    Surface? clanMark;
    Badge? applicants;

    public static qz_playerinfobinder Put(Component parent)
    {
        var plate = parent.Surface(Recipes.Plate(18), "Player").At(24, 24, 426, 120);
        plate.Object.Add<Button>();
        var panel = plate.Object.Add<qz_playerinfobinder>(one => one.isMainInstance = true);
        plate.Object.Require<Button>().Clicked += panel.PopupProfile;
        panel.face = plate.Person(size: 96).At(12, 12, 96, 96);
        panel.playerName = plate.Text("", Theme.OnDark(Theme.Strong, Weight.Heavy)).At(126, 9, 288, 39);
        panel.rankSprite = plate.Picture("icon_grade_1", 42).At(372, 78, 36, 36);
        panel.exp = plate.Progress(0, Theme.FillXp, " ", size: Theme.Tiny).At(174, 51, 234, 24);
        panel.expText = panel.exp.Object.GetInChildren<Label>().First();
        panel.playerLevel = plate.Badge("1", Theme.Level).AnchorAt(0, 1, 0, 36, 128, -45);
        var clan = plate.Row(6, name: "Clan").At(126, 81, 237, 30);
        panel.clanMark = clan.ClanMark(size: 30);
        panel.applicants = plate.Badge();
        // Beside the end of a long name, and not above the plate, where it would show over an open chat
        panel.applicants.Object.Require<Box>().Position = new(9, -18);
        panel.playerClan = clan.Text("", Theme.OnDark(Theme.Tiny).In(Theme.Cream.Fade(.8f))).Growing();
        return panel;
    }

    protected override void OnCreated()
    {
        if (isMainInstance)
            this.Shows(ShowOwn, "user", "clan");
    }

    /// <summary>Shows the player, except during a visit: then the plate belongs to the neighbour.</summary>
    void ShowOwn()
    {
        if (!TFGrid.IsVisiting)
            SetAsPlayerName();
    }

    protected override void OnStarted()
    {
        if (exp is not null)
            exp.Value = 0;
        SetAsPlayerName();
    }

    /// <summary>
    /// Shows how many players have applied to the player's clan, because the clan's window opens from this plate.
    /// </summary>
    protected override void OnFrame() =>
        applicants?.Count(
            UserData.instance.OrNull() is { data: not null } user && TFGrid.instance.OrNull()?.isVisit != true ? user.ClanApplicants : 0
        );

    /// <summary>Returns the progress from this level to the next, from 0 to 1.</summary>
    public static float NextExpPer(int lv, int exp)
    {
        if (lv <= 0)
            return 0;
        var (done, whole) = SpecLevelup.Progress(lv, exp);
        return (float)done / whole;
    }

    /// <summary>The badge for a level. Two levels share a badge; near the top, each has its own.</summary>
    public static string GetExpClassSprite(int level)
    {
        var grade = level switch
        {
            >= 35 and <= 39 => level - 17,
            40 => 23,
            _ => Math.Max((level + 1) / 2, 1),
        };
        return string.Create(CultureInfo.InvariantCulture, $"icon_grade_{grade}");
    }

    /// <param name="data">The neighbour whose village the player is visiting; null for the player.</param>
    public void SetAsPlayerName(Json? data = null)
    {
        // The clan's window, which opens from this plate, is only about the player's own clan
        Get<Button>()?.Enabled = data is null;
        var (level, experience) = data is null ? OwnLevel() : (data.User.Level, data.User.Experience);
        data ??= UserData.instance!.GetData();
        if (playerName is not null)
            TFUtil.SetUiText(playerName, data.User.Nick);
        face?.ShowPerson(data.User.Account);
        if (playerLevel is not null)
            playerLevel.Text = TFUtil.NumberFormat(level);
        if (rankSprite is not null)
            rankSprite.Picture = GetExpClassSprite(level);
        if (exp is not null)
        {
            if (!TFGrid.instance!.isVisit && beforeLv > 0 && beforeLv < level)
                Celebrate(beforeLv + 1);
            beforeLv = level;
            ShowExperience(exp, level, experience);
        }
        if (playerClan is not null)
            ShowClan(data.User.ClanId > 0 ? data.Clan : Json.NewObject());
        LeftMenu.instance?.SetRank(data);
        if (playerCode is not null)
            playerCode.Text = "CODE: " + data["player_code"].Text;
    }

    static (int Level, int Experience) OwnLevel()
    {
        var reached = UserData.instance!.GetExpLv();
        return (reached[0], reached[1]);
    }

    static void Celebrate(int level) =>
        UI_Manager.inst!.Open<qz_levelupScreenEffect>(qz_levelupScreenEffect.Template.Path)?.SetData(level, GetExpClassSprite(level));

    void ShowClan(Json clan)
    {
        var hasOne = clan.ClanName.Length > 0;
        TFUtil.SetUiText(playerClan, hasOne ? clan.ClanName : Lang.Get("ui_no_clan"));
        if (clanMark is null)
            return;
        clanMark.Object.Active = hasOne;
        clanMark.ShowClan(clan.ClanEmblem);
    }

    void ShowExperience(Bar bar, int level, int experience)
    {
        World.Tweens.Of(bar, barValue).Stop().To(NextExpPer(level, experience), 1, Ease.OutBounce);
        var (done, whole) = SpecLevelup.Progress(level, experience);
        if (expText is not null)
            expText.Text = TFUtil.OutOf(done, whole);
    }

    public void RefreshNickName(string nick) => TFUtil.SetUiText(playerName, nick);

    /// <summary>Shows the opponent's name, on a separate plate.</summary>
    public void SetBattleName(string name, int level)
    {
        TFUtil.SetUiText(battleName, name);
        if (battleLevel is not null && level > 0)
            battleLevel.Text = TFUtil.NumberFormat(level);
        if (battleGrade is not null)
            battleGrade.Picture = GetExpClassSprite(level);
    }

    /// <summary>Opens the window of the player's clan, except during a visit.</summary>
    public void PopupProfile()
    {
        if (!TFGrid.IsVisiting)
            UI_Manager.inst!.Open<UiClan>("UI/Final/Clan Layer")!.Init();
    }
}
