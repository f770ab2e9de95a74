namespace Foothold.Client;

/// <summary>Where a player stands: his own league, the way up, and the best of all.</summary>
public sealed partial class UiLeague : Component
{
    const int Leagues = 7;
    const int Divisions = SpecLeague.Divisions;

    /// <summary>The pages by their tabs. There is room for one more, which nothing needs yet.</summary>
    const int Guide = 0;
    const int Mine = 1;
    const int Top = 3;

    static readonly int[] pages = [Mine, Guide, Top];
    static readonly string[] goods = ["gold", "iron", "gas", "titanium", "crate"];

    public static readonly Template Template = new("UI/Final/UiLeague", root => root.OnCanvas(Screens.Popups).Add<UiLeague>().Build())
    {
        Sample = root => root.Need<UiLeague>().ShowSample(),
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
    Label nobody = null!;
    Bar way = null!;
    Box mine = null!;
    Box guide = null!;
    Box ranking = null!;
    Row bonuses = null!;
    Row ladder = null!;
    Row podium = null!;
    Button lastSeason = null!;
    double seasonTurns;

    /// <summary>The page that was asked for before the season was known.</summary>
    int? wanted;
    SceneObject? waiting;

    Json Season => UserData.instance!.data!["user_pvp_record_season"];

    /// <summary>After the end of a season it is still the old one that counts.</summary>
    int Grade => Season[leagueEnd ? "prev_league_grade" : "league_grade"].Int;

    void Build()
    {
        this.Dim();
        var window = this.Case(Case.Full, Lang.Get("ui_btn_league"), strip: Case.TabStrip);
        window.Closing += Close;
        tabs = window.Strip.Tabs(
            null,
            300,
            (Lang.Get("ui_lg_tab_mine"), "trophy"),
            (Lang.Get("ui_lg_tab_guide"), "info"),
            (Lang.Get("ui_lg_tab_ranks"), "star")
        );
        var season = window.Strip.Row(9, along: Align.End, name: "Season").AtEnd(24, 600, 3, 9);
        season.Picture("clock", 45);
        m_seasonTime = season.Text("", Look.OnField(Look.Body).In(Look.Cream));
        mine = window.Page.Group("Mine");
        guide = window.Page.Group("Guide");
        ranking = window.Page.Group("Ranking");
        BuildMine();
        BuildRanking();
        foreach (var page in (Box[])[mine, guide, ranking])
            page.Object.Active = false;
        tabs.Chosen += tab => TabClick(pages[tab]);
    }

    /// <summary>Fetches the season, and opens the page that has something to say.</summary>
    public void Init()
    {
        if (!waiting.Exists())
            waiting = PopUp.MakeLoaidng(mine.Object.Parent!);
        if (UserData.instance!.BeforeSeasonInfo is not null)
            AskSeason();
        else
            AskRanks(
                LastSeason,
                answer =>
                {
                    UserData.instance.BeforeSeasonInfo = answer;
                    AskSeason();
                },
                Close
            );
    }

    void AskSeason() =>
        WWWHelper.PostQueue(
            "Pvp/LeagueSeasonInfo",
            new(),
            answer =>
            {
                seasonInfo = answer.data;
                var user = UserData.instance!;
                var season = seasonInfo["season_year"].Int * 12 + seasonInfo["season_month"].Int;
                // Somebody may play through the end of one: then the last season is another one
                if (user.BeforeSeasonInfo!["season"].Int is > 0 and var known && known != season)
                {
                    user.BeforeSeasonInfo = null;
                    user.topLeagueInfoPrev = null;
                    Init();
                    return;
                }
                user.BeforeSeasonInfo["season"] = season;
                leagueEnd = seasonInfo["season_state"].Text.Contains('N');
                seasonTurns = UserData.ServerTime() + seasonInfo[leagueEnd ? "season_next_start" : "season_remain_time"].Double;
                waiting.OrNone()?.Destroy();
                TabClick(wanted ?? (UserData.instance!.GetLeagueUpDown() != 0 ? Mine : Guide));
                Run(Count());
            },
            _ => Close(),
            this
        );

    /// <param name="refused">What to do without an answer.</param>
    void AskRanks(int type, Action<Json> take, Action? refused = null) =>
        WWWHelper.PostQueue("Pvp/LeagueRank", new() { ["rank_type"] = type }, answer => take(answer.data), _ => refused?.Invoke(), this);

    IEnumerator<Wait> Count()
    {
        while (true)
        {
            m_seasonTime.Text = SeasonTime;
            yield return Wait.RealSeconds(1);
        }
    }

    string SeasonTime =>
        $"{Lang.Get(leagueEnd ? "ui_lg_season_restart_title" : "ui_lg_season_remain_title")} {TFUtil.ShownTime(Math.Max(0, seasonTurns - UserData.ServerTime()))}";

    public void TabClick(int type)
    {
        if (type == beforeType)
            return;
        if (seasonInfo is null)
            wanted = type;
        else
            Show(type);
    }

    /// <summary>The player has seen that his league has changed.</summary>
    public void UpDownCheck()
    {
        UserData.instance!.SetLeagueUpDown(0);
        Show(Mine);
    }

    void Show(int type)
    {
        beforeType = type;
        if (Array.IndexOf(pages, type) is var tab && tabs.Selected != tab)
            tabs.Selected = tab;
        UserProfile(false);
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
                ShowTop(isLast: false);
                break;
        }
    }

    public void Close() => Object.Destroy();

    void BuildMine()
    {
        var stage = mine.Group("Stage").At(15, 15, ArmySurfaces.PortraitWidth, 798);
        stage.Painting("port-evening", .55f).Fill();
        stage.Rays(780, 195);
        m_leagueClassLayer = LeagueClassLayer.Put(stage, 282).Hang(.5f, 1, 282, 282, 0, -54);
        leagueName = stage.Text("", Look.OnField(Look.Title), Align.Center).AtTop(366, 60, 30, 30);
        var facts = stage.Plate("Way", 18).AtBottom(108, 189, 15, 15);
        var row = facts.Row(9, along: Align.Start).AtTop(15, 54, 24, 96);
        row.Picture("medal", 51);
        medals = row.Text("", Look.OnDark(Look.Heading, Weight.Heavy));
        row.Text(Lang.Get("ui_battle_medals"), Look.OnDark(Look.Body).In(Look.Cream)).Growing();
        way = facts.Progress(0, Look.FillWarn).AtTop(84, 33, 24, 111);
        toNext = facts.Text("", Look.OnDark(Look.Small).In(Look.Cream)).AtTop(129, 42, 24, 111);
        m_leagueClassNextLayer = LeagueClassLayer.Put(facts, 93).Hang(1, .5f, 93, 93, -9, 3);
        bonuses = stage.Row(9, name: "Bonuses").AtBottom(15, 78, 15, 15);
        var well = mine.Well(name: "Ladder").At(639, 15, 1125, 147);
        ladder = well.Row(0, new(9, 0), name: "Steps").Fill();
        m_scrollView = mine.List(
            LeagueMemberLayer.Template,
            (one, i) => one.Need<LeagueMemberLayer>().Init(myLeagueInfo![i], 0, ShowUserProfile),
            0,
            LeagueMemberLayer.High,
            spacing: 12,
            padding: new(6, 9, 30, 12)
        );
        m_scrollView.View.Fill(633, 174, 21, 6);
        mine.ScrollBar(m_scrollView.View).AtEnd(15, 15, 180, 18);
        m_leagueMsg = mine.Text("", Look.Quiet(Look.Heading), Align.Center, Wrap.Words).Fill(720, 174, 90, 90);
        // What happens to the medals at the end of a season
        stage.IconKey("info", "", Look.Steel, () => OnClickResetGuide(0)).Hint("ui_btn_info").Hang(0, 1, 66, 66, 15, -15);
    }

    void BuildRanking()
    {
        var stage = ranking.Group("Stage").At(15, 15, ArmySurfaces.PortraitWidth, 798);
        stage.Painting("port-morning", .35f).Fill();
        r_seasonText = stage.Text("", Look.OnField(Look.Heading), Align.Center).AtTop(24, 48, 15, 15);
        podium = stage.Row(6, along: Align.Center, name: "Podium").AtBottom(126, 540, 12, 12);
        podium.Across = Align.End;
        lastSeason = stage.Key(Lang.Get("ui_lg_last_season"), Look.Steel, TabClickPrevSeason, "clock", Look.Body).AtBottom(21, 84, 90, 90);
        nobody = stage.Text(Lang.Get("ui_lg_no_last_season"), Look.OnField(Look.Strong), Align.Center, Wrap.Words).Fill(60, 240, 60, 240);
        r_scrollView = ranking.List(
            LeagueMemberLayer.Template,
            (one, i) => one.Need<LeagueMemberLayer>().Init(listed![i], 1, ShowUserProfile),
            0,
            LeagueMemberLayer.High,
            spacing: 12,
            padding: new(6, 9, 30, 12)
        );
        r_scrollView.View.Fill(633, 6, 21, 6);
        ranking.ScrollBar(r_scrollView.View).AtEnd(15, 15, 18, 18);
    }

    /// <summary>What the league adds to all loot, and in green what the next one does.</summary>
    void ShowBonuses(Row row, string[] now, TextStyle style)
    {
        foreach (var old in row.Object.Children.ToArray())
            old.DestroyNow();
        for (var i = 0; i < goods.Length; i++)
        {
            var chip = row.Surface(Recipes.Plate(12), "Bonus").Growing().High(78);
            chip.Picture(goods[i], 42).Hang(.5f, 1, 42, 42, 0, -3);
            chip.Text(Lang.Get("ui_lg_bonus_info_desc", now[i]), style, Align.Center).AtBottom(3, 30);
        }
    }

    static string[] BonusOf(int grade) =>
        SpecLeague.GetSpecWithId(grade) is { } row
            ? [row.star_bsgd[3], row.star_bsin[3], row.star_bsgs[3], row.star_bstm[3], row.star_pts[3]]
            : ["–", "–", "–", "–", "–"];

    /// <summary>All seven leagues side by side. The own one is large and has an arrow.</summary>
    void ShowLadder(int grade)
    {
        foreach (var old in ladder.Object.Children.ToArray())
            old.DestroyNow();
        var own = SpecLeague.LeagueOf(grade);
        for (var league = 1; league <= Leagues; league++)
        {
            var step = ladder.Group("Step").Growing().High(147);
            var first = league * Divisions - 2;
            var isOwn = league == own;
            if (league > 1)
                step.Tint(league <= own ? Look.Brass : Look.PaperEdge, 3)
                    .Hang(
                        0,
                        .5f,
                        48,
                        6,
                        league == own + 1 ? -3
                            : league == own ? -45
                            : -24,
                        12
                    );
            if (isOwn)
                step.Surface(ArmySurfaces.Stand(true, false)).Fill(9, 9, 9, 9);
            var size = isOwn ? 96 : 78;
            step.Picture($"icon_league_0{league}", size).Hang(.5f, .5f, size, size, 0, 12);
            step.Text(
                    World.Language.Number(SpecLeague.GetSpecWithId(first)!.ent_md),
                    Look.OnPaper(Look.Tiny, isOwn ? Weight.Heavy : Weight.Bold).In(isOwn ? Look.Ink : Look.InkSoft),
                    Align.Center
                )
                .AtBottom(12, 24);
        }
    }
}
