using System.Globalization;

namespace Foothold.Client;

/// <summary>Who somebody is: name, level, experience and clan.</summary>
public sealed partial class qz_playerinfobinder : Component
{
    public static qz_playerinfobinder? _instance;
    public static qz_playerinfobinder? instance => _instance.OrNone();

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
    public int beforeLv;
    Surface? face;
    Surface? clanMark;
    Badge? applicants;

    public static qz_playerinfobinder Put(Component parent)
    {
        var plate = parent.Surface(Recipes.Plate(18), "Player").At(24, 24, 426, 120);
        plate.Object.Add<Button>();
        var panel = plate.Object.Add<qz_playerinfobinder>(one => one.isMainInstance = true);
        plate.Object.Need<Button>().Clicked += panel.PopupProfile;
        panel.face = plate.Person(size: 96).At(12, 12, 96, 96);
        panel.playerName = plate.Text("", Look.OnDark(Look.Strong, Weight.Heavy)).At(126, 9, 234, 39);
        panel.rankSprite = plate.Picture("icon_grade_1", 42).At(372, 9, 42, 42);
        panel.exp = plate.Progress(0, Look.FillXp, " ", size: Look.Tiny).At(174, 51, 234, 24);
        panel.expText = panel.exp.Object.GetInChildren<Label>().First();
        panel.playerLevel = plate.Badge("1", Look.Level).Hang(0, 1, 0, 36, 128, -45);
        var clan = plate.Row(6, name: "Clan").At(126, 81, 282, 30);
        panel.clanMark = clan.ClanMark(size: 30);
        panel.applicants = plate.Badge();
        panel.playerClan = clan.Text("", Look.OnDark(Look.Tiny).In(Look.Cream.Fade(.8f))).Growing();
        return panel;
    }

    protected override void OnCreated()
    {
        if (!isMainInstance)
            return;
        _instance = this;
        UserData.Merged += Follow;
    }

    void Follow(IReadOnlySet<string> changes)
    {
        if (changes.Contains("user"))
            SetAsPlayerName();
    }

    protected override void OnStarted()
    {
        if (exp is not null)
            exp.Value = 0;
        SetAsPlayerName();
    }

    /// <summary>Somebody would like to be in the player's clan: the way there begins at this plate.</summary>
    protected override void OnFrame() =>
        applicants?.Count(
            UserData.instance.OrNone() is { data: not null } user && TFGrid.instance.OrNone()?.isVisit != true ? user.ClanApplicants : 0
        );

    protected override void OnDestroyed()
    {
        UserData.Merged -= Follow;
        if (_instance == this)
            _instance = null;
    }

    /// <summary>The part of the way from this level to the next.</summary>
    public static float NextExpPer(int lv, int exp) => lv > 0 && SpecLevelup.Way(lv, exp) is var (done, whole) ? (float)done / whole : 0;

    public static string GetExpClassSprite(int level) =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"icon_grade_{level switch { >= 35 and <= 39 => level - 17, 40 => 23, _ => Math.Max((level + 1) / 2, 1) }}"
        );

    public void SetAsPlayerName(Json? data = null)
    {
        var user = UserData.instance!;
        var own = user.GetExpLv();
        var (level, experience) = data is null ? (own[0], own[1]) : (data["user"]["lv"].Int, data["user"]["exp"].Int);
        data ??= user.GetData();
        if (playerName is not null)
            TFUtil.SetUiText(playerName, data["user"]["nick"].Text);
        face?.ShowPerson(data["user"]["account_idx"].Int);
        if (playerLevel is not null)
            playerLevel.Text = World.Language.Number(level);
        if (rankSprite is not null)
            rankSprite.Picture = GetExpClassSprite(level);
        if (!TFGrid.instance!.isVisit && beforeLv > 0 && beforeLv < level)
            qz_bundlemanager
                .GetSafePrefab("UI/Final/LevelUpScreenEffect")
                ?.Make<qz_levelupScreenEffect>(UI_Manager.inst!.popup)
                .SetData(beforeLv + 1, GetExpClassSprite(beforeLv + 1));
        if (exp is not null)
            ShowExperience(level, experience);
        if (playerClan is not null)
            ShowClan(data["user"]["clan_idx"].Int > 0 ? data["clan"] : Json.NewObject());
        LeftMenu.instance?.SetRank(data);
        if (playerCode is not null)
            playerCode.Text = "CODE: " + data["player_code"].Text;
    }

    void ShowClan(Json clan)
    {
        var hasOne = clan["c_name"].Text.Length > 0;
        TFUtil.SetUiText(playerClan, hasOne ? clan["c_name"].Text : Lang.Get("ui_no_clan"));
        if (clanMark is null)
            return;
        clanMark.Object.Active = hasOne;
        clanMark.ShowClan(clan["c_mark"].Text);
    }

    void ShowExperience(int level, int experience)
    {
        World.Tweens.Of(exp!, barValue).Stop().To(NextExpPer(level, experience), 1, Ease.OutBounce);
        var (done, whole) = SpecLevelup.Way(level, experience);
        if (expText is not null)
            expText.Text = $"{World.Language.Number(done)} / {World.Language.Number(whole)}";
        beforeLv = level;
    }

    internal static readonly Animated<Bar, float> barValue = new(bar => bar.Value, (bar, value) => bar.Value = value);

    public void RefreshNickName(string nick) => TFUtil.SetUiText(playerName, nick);

    /// <summary>Whom a battle goes against, on a plate of his own.</summary>
    public void SetBattleName(string name, int level)
    {
        TFUtil.SetUiText(battleName, name);
        if (battleLevel is not null)
            battleLevel.Text = World.Language.Number(level);
        if (battleGrade is not null)
            battleGrade.Picture = GetExpClassSprite(level);
    }

    public void PopupProfile()
    {
        if (!TFGrid.instance!.isVisit)
            UI_Manager.inst!.Open<UiClan>("UI/Final/Clan Layer")!.Init();
    }
}
