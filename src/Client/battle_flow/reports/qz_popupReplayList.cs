namespace Foothold.Client;

/// <summary>The battles of the last few days: the player's attacks, and those on the player's base.</summary>
public sealed partial class qz_popupReplayList : Component
{
    const string Attacks = "ATK";
    const string Defences = "DEF";
    const string All = "ALL";

    public static readonly Template Template = new(
        "UI_2/PopupReplayList_r",
        root => root.OnCanvas(Screens.Popups).Add<qz_popupReplayList>().Build()
    )
    {
        Sample = root => root.Require<qz_popupReplayList>().Init(Samples),
    };

    public RowList scrollContent = null!;
    public string replayType = Attacks;

    // Reports, newest first: the player's attacks, the attacks on the player, and both together
    public List<Json> atkList = [];
    public List<Json> defList = [];
    public List<Json> listforSort = [];

    public Json? recentReplay;
    public SceneObject loadingImage = null!;
    public SceneObject m_emptyGuide = null!;
    public Label m_emptyGuideText = null!;

    /// <summary>The button that starts a raid, for players who haven't attacked anyone yet.</summary>
    SceneObject firstRaid = null!;

    /// <summary>The line that explains why an undefeated base has lost resources anyway.</summary>
    SceneObject mines = null!;

    // The tabs of the window
    public Toggle attackButton = null!;
    public Toggle defenseButton = null!;

    public bool isReceivingData;

    void Build()
    {
        var window = this.Window(Window.Full, Lang.Get("ui_reports_title"), Close, strip: Window.TabStrip);
        BuildList(window.Page);
        var tabs = window.Strip.Tabs(null, 330, (Lang.Get("ui_reports_attacks"), "battle"), (Lang.Get("ui_reports_defences"), "shield"));
        attackButton = tabs[0];
        defenseButton = tabs[1];
        tabs.SelectionChanged += tab => Show(tab == 0 ? Attacks : Defences);
    }

    void BuildList(Box page)
    {
        scrollContent = page.List(
            qz_replaylistitem.Template,
            (row, i) =>
            {
                var report = row.Require<qz_replaylistitem>();
                report.mainList = this;
                report.SetInfo(Shown[i]);
            },
            qz_replaylistitem.Height,
            spacing: 15,
            padding: new(24)
        );
        scrollContent.View.Fill(right: 21);
        page.ScrollBar(scrollContent.View).AtEnd(12, 15, 24, 24);
        m_emptyGuideText = page.Text("", Theme.Quiet(Theme.Strong), Align.Center, Wrap.Words).Fill(240, 0, 240, 60);
        m_emptyGuide = m_emptyGuideText.Object;
        firstRaid = page.Button(Lang.Get("ui_battle_raid"), Theme.Red, qz_pvpbattle.FindPVPBattle, "battle")
            .AnchorAt(.5f, .5f, 369, 99, 0, -96)
            .Object;
        loadingImage = page.Text(Lang.Get("ui_reports_loading"), Theme.Quiet(Theme.Strong), Align.Center).Fill(top: 90).Object;
        mines = page.Text(Lang.Get("ui_reports_mines"), Theme.Quiet(Theme.Body), Align.Center).AtBottom(12, 36, 24, 24).Object;
        m_emptyGuide.Active = firstRaid.Active = loadingImage.Active = mines.Active = false;
    }

    List<Json> Shown =>
        replayType switch
        {
            Attacks => atkList,
            Defences => defList,
            _ => listforSort,
        };

    /// <param name="watched">The report to scroll to, if any.</param>
    public void Setting(bool isattack, Json? watched = null)
    {
        replayType = isattack ? Attacks : Defences;
        isReceivingData = true;
        loadingImage.Active = listforSort.Count == 0;
        (isattack ? attackButton : defenseButton).IsOn = true;
        if (LeftMenu.instance is { } menu)
            menu.replayLogNum.Count(0);
        // Without an answer the window closes: an empty list would mean that there were no attacks
        WWWHelper.Post2GameServer(
            "/Report/Recent",
            new(),
            answer =>
            {
                isReceivingData = false;
                Init(answer.data);
                if (watched is not null && Shown.FindIndex(report => report.ReplayId == watched.ReplayId) is >= 0 and var row)
                    scrollContent.View.Offset = scrollContent.OffsetToShow(row);
                // The server forgets old reports
                if (listforSort is [.., var oldest])
                    this.CallAt(oldest["reg_date"].Double + RaidRules.ReportSeconds, () => Setting(replayType == Attacks));
            },
            _ => Object.Destroy(),
            this
        );
    }

    public void Init(Json data)
    {
        recentReplay = data;
        listforSort = [.. data.Reports.OrderByDescending(report => report["reg_date"].Double)];
        atkList = listforSort.FindAll(report => report.Side.Contains('A'));
        defList = listforSort.FindAll(report => !report.Side.Contains('A'));
        loadingImage.Active = false;
        SwapList();
    }

    void Show(string type)
    {
        replayType = type;
        SwapList();
        scrollContent.View.Offset = Vector2.Zero;
    }

    public void SwapList()
    {
        mines.Active = replayType == Defences && defList.Exists(report => report.Stars == 0 && report["from_mines"].Int == 1);
        scrollContent.View.Fill(right: 21, bottom: mines.Active ? 54 : 0);
        scrollContent.Count = Shown.Count;
        scrollContent.ShowAgain();
        m_emptyGuide.Active = !isReceivingData && Shown.Count == 0;
        firstRaid.Active = m_emptyGuide.Active && replayType == Attacks;
        TFUtil.SetUiText(m_emptyGuideText, Lang.Get(replayType == Attacks ? "ui_pvp_nolog_attack_desc" : "ui_pvp_nolog_defence_desc"));
    }

    /// <summary>Closes the window, but not before the server's answer has arrived.</summary>
    public void Close()
    {
        if (!isReceivingData)
            Object.Destroy();
    }
}
