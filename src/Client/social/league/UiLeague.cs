namespace Foothold.Client;

/// <summary>The league window: the player's league, what leagues are good for, and the ranking of the best players.</summary>
public sealed partial class UiLeague : Component, ILeavable
{
    const int Leagues = 7;

    // The pages, by the numbers that TabClick takes; there is no page 2
    const int Guide = 0;
    const int Mine = 1;
    const int Top = 3;

    /// <summary>The page behind each tab.</summary>
    static readonly int[] pages = [Guide, Mine, Top];

    /// <summary>
    /// The pictures of everything that a league's bonus applies to: four resources, and the parts that stars bring.
    /// </summary>
    static readonly string[] goods = [.. Res.Icons, "crate"];

    public static readonly Template Template = new("UI/Final/UiLeague", root => root.OnCanvas(Screens.Popups).Add<UiLeague>().Build())
    {
        Sample = root => root.Require<UiLeague>().ShowSample(),
    };

    public Tabs tabs = null!;
    public RowList m_scrollView = null!;
    public RowList r_scrollView = null!;
    public LeagueClassLayer m_leagueClassLayer = null!;
    public LeagueClassLayer m_leagueClassNextLayer = null!;
    public Label m_seasonTime = null!;
    public Label m_leagueMsg = null!;
    public Label r_seasonText = null!;
    public int beforeType = -1;
    public bool leagueEnd;
    public Json? seasonInfo;
    public Json? myLeagueInfo;
    public Json? topLeagueInfo;
    Label leagueName = null!;
    Label medals = null!;
    Label toNext = null!;
    Label emptyText = null!;
    Bar progress = null!;
    Box mine = null!;
    Box guide = null!;
    Box ranking = null!;
    Row bonuses = null!;
    Row ladder = null!;
    Row podium = null!;
    Button lastSeason = null!;
    Label listedSeason = null!;

    /// <summary>The server time at which this season ends or, between seasons, the next one begins.</summary>
    double seasonChangeTime;

    /// <summary>The page requested before the season was known.</summary>
    int? requestedPage;
    SceneObject? waiting;

    Json Season => UserData.instance!.data!.Season;

    /// <summary>The player's grade. Between seasons, it is the one from the last season.</summary>
    int Grade => leagueEnd ? Season.PreviousLeague : Season.League;

    void Build()
    {
        var window = this.Window(Window.Full, Lang.Get("ui_btn_league"), Close, strip: Window.TabStrip);
        tabs = window.Strip.Tabs(
            null,
            300,
            (Lang.Get("ui_lg_tab_guide"), "info"),
            (Lang.Get("ui_lg_tab_mine"), "trophy"),
            (Lang.Get("ui_lg_tab_ranks"), "star")
        );
        var season = window.Strip.Row(9, along: Align.End, name: "Season").AtEnd(24, 600, 3, 9);
        season.Picture("clock", 45);
        m_seasonTime = season.Text("", Theme.OnField(Theme.Body).In(Theme.Cream));
        mine = window.Page.Group("Mine");
        guide = window.Page.Group("Guide");
        ranking = window.Page.Group("Ranking");
        BuildMine();
        BuildRanking();
        foreach (var page in (Box[])[mine, guide, ranking])
            page.Object.Active = false;
        tabs.SelectionChanged += tab => TabClick(pages[tab]);
        this.Shows(
            () =>
            {
                if (beforeType == Mine)
                    ShowStanding();
            },
            "user",
            "user_pvp_record_season"
        );
    }

    /// <summary>
    /// Loads the season. Then opens the list of leagues or, if the player's league has changed since they last looked, that league.
    /// </summary>
    public void Init()
    {
        if (!waiting.Exists())
            waiting = PopUp.MakeLoaidng(mine.Object.Parent!);
        if (UserData.instance!.BeforeSeasonInfo is not null)
            AskSeason();
        else
            AskRanks(
                LeagueTable.LastSeason,
                answer =>
                {
                    UserData.instance.BeforeSeasonInfo = answer;
                    AskSeason();
                },
                Close
            );
    }

    void AskSeason() =>
        WWWHelper.PostQueue("Pvp/LeagueSeasonInfo", new() { OnlyAsks = true }, answer => ReceiveSeason(answer.data), _ => Close(), this);

    void ReceiveSeason(Json info)
    {
        seasonInfo = info;
        var user = UserData.instance!;
        var season = info["season_year"].Int * 12 + info["season_month"].Int;
        // If the player is online when a season ends, the ranking from before the last season is still in memory
        var known = user.BeforeSeasonInfo!["season"].Int;
        if (known > 0 && known != season)
        {
            user.BeforeSeasonInfo = null;
            user.topLeagueInfoPrev = null;
            Init();
            return;
        }
        user.BeforeSeasonInfo["season"] = season;
        (leagueEnd, seasonChangeTime) = LeagueSeason.Read(info);
        waiting.OrNull()?.Destroy();
        this.CallAt(seasonChangeTime, ShowNextSeason);
        if (beforeType >= 0)
            Show(beforeType, showsLast);
        else
            Show(requestedPage ?? (user.GetLeagueUpDown() != 0 ? Mine : Guide));
        m_seasonTime.ShowTime(() => SeasonTime);
    }

    /// <param name="refused">Called if there is no answer.</param>
    void AskRanks(int type, Action<Json> take, Action? refused = null) =>
        WWWHelper.PostQueue(
            "Pvp/LeagueRank",
            new() { OnlyAsks = true, ["rank_type"] = type },
            answer => take(answer.data),
            _ => refused?.Invoke(),
            this
        );

    /// <summary>Shows the same page for the next season.</summary>
    void ShowNextSeason()
    {
        myLeagueInfo = topLeagueInfo = null;
        Init();
    }

    string SeasonTime
    {
        get
        {
            var what = Lang.Get(leagueEnd ? "ui_lg_season_restart_title" : "ui_lg_season_remain_title");
            return $"{what} {TFUtil.ShownTime(Math.Max(0, seasonChangeTime - UserData.ServerTime()))}";
        }
    }

    public void TabClick(int type)
    {
        if (type == beforeType)
            return;
        if (seasonInfo is null)
            requestedPage = type;
        else
            Show(type);
    }

    /// <summary>Called when the player has seen that they are in another league.</summary>
    public void UpDownCheck()
    {
        UserData.instance!.SetLeagueUpDown(0);
        World.Interface.TurnPage();
        Show(Mine);
    }

    /// <param name="isLast">Whether the ranking begins with last season's.</param>
    void Show(int type, bool isLast = false)
    {
        beforeType = type;
        tabs.Selected = Array.IndexOf(pages, type);
        UserProfile(false);
        OnClickResetGuideBaloon(0);
        moment?.Object.DestroyNow();
        moment = null;
        mine.Object.Active = type == Mine;
        guide.Object.Active = type == Guide;
        ranking.Object.Active = type == Top;
        switch (type)
        {
            case Guide:
                ShowGuide(Grade);
                break;
            case Mine:
                ShowMine();
                break;
            case Top:
                ShowTop(isLast);
                break;
        }
    }

    /// <summary>Called by the back button: closes the small menu or the balloon first.</summary>
    public void Leave()
    {
        if (userProfile.Exists())
            UserProfile(false);
        else if (baloon.Exists())
            OnClickResetGuideBaloon(0);
        else
            Close();
    }

    public void Close() => Object.Destroy();
}
