using SkiaSharp;

namespace Foothold.Client;

/// <summary>
/// The page about a clan, the player's own or another: its emblem over its harbour, its key figures, and its members.
/// </summary>
public sealed partial class UiClan
{
    // The server's numbers for the two lists of members
    const int OtherMembers = 2;
    const int OwnMembers = 3;

    /// <summary>The clan being viewed.</summary>
    public Json viewClanInfo = Json.NewObject();
    public ClanMark clan_mark = null!;

    /// <summary>The light behind the clan's emblem.</summary>
    Surface clanRays = null!;
    Json[] members = [];

    /// <summary>Shows the server's latest answer about the player's own clan on its page.</summary>
    Action<Json>? showNews;

    /// <summary>The panel from which the clan was opened.</summary>
    string viewedFrom = "";

    /// <summary>Shows the player's own clan or, for players without one, the form for founding it.</summary>
    public void MyClan()
    {
        backBtnComplete = null;
        clanEditInit = false;
        if (!myClan)
        {
            ClanEdit();
            return;
        }
        var page = Panel("My clan");
        var stage = OwnStage(page);
        var list = MemberRows(page);
        PutApplicants(page, list);
        var shown = clan!.ToString();
        showNews = ShowNews;
        AskForNews();

        void ShowNews(Json answer)
        {
            if (list.IsDestroyed)
                return;
            ShowMembers(list, answer);
            // The page must not change under the player's hand for nothing
            if (!answer["req_clan"].Exists || answer["req_clan"].ToString() == shown)
                return;
            clan = answer["req_clan"];
            shown = clan.ToString();
            UserData.instance!.data!.Clan = clan;
            stage.Object.Destroy();
            stage = OwnStage(page);
            PutApplicants(page, list);
        }
    }

    /// <summary>Updates the page of the player's own clan. Members may have joined or left since the last answer.</summary>
    void AskForNews()
    {
        if (!IsLeaving)
            AskForMembers(clan!, OwnMembers, showNews!);
    }

    static bool IsLeaving => UserData.IsOrdered("Clan/Secession");

    /// <summary>
    /// Tells members who may accept applicants how many are waiting. The applicants themselves are in the clan's chat.
    /// </summary>
    void PutApplicants(Box page, RowList list)
    {
        if (page.Object.Child("Applicants") is { } old)
            old.DestroyNow();
        var waiting = UserData.instance!.ClanApplicants;
        MarkApplicants();
        var top = waiting > 0 ? 153 : 54;
        list.View.Fill(SideStart - 6, top, 21, 6);
        if (waiting == 0)
            return;
        page.Button(
                Lang.Get("ui_friend_requests"),
                Theme.Green,
                () =>
                {
                    Close();
                    qz_communityUI.ShowApplicants();
                },
                "people",
                Theme.Body
            )
            .At(SideStart, 57, SideWidth - 33, 84)
            .Named("Applicants")
            .Badge()
            .Count(waiting);
    }

    Box OwnStage(Box page)
    {
        var stage = ClanStage(page, clan!);
        if (IsLeaving)
            return stage;
        var buttons = stage.Row(12, name: "Buttons").AtBottom(15, 90, 15, 15);
        buttons.Button(Lang.Get("ui_btn_leave"), Theme.Steel, ClanSecession, "door", Theme.Body).Growing().Height(90);
        if (clan_myinfo!.MemberRank is 1 or 2)
            buttons.Button(Lang.Get("ui_btn_change"), Theme.Amber, ClanEdit, "pencil", Theme.Body).Growing().Height(90);
        return stage;
    }

    /// <summary>Shows a clan without tabs. Going back closes the window.</summary>
    /// <param name="closeAction">Runs when the window closes, however that happens.</param>
    public void ViewOnly(int clan_idx, Action? closeAction)
    {
        this.closeAction = closeAction;
        HideTabs();
        tabType = MyInfo;
        Refresh(() => ViewClan(clan_idx, ""));
    }

    /// <summary>Shows another clan.</summary>
    /// <param name="from">The panel to go back to; empty if there is none.</param>
    public void ViewClan(int clan_idx, string from = "Search")
    {
        var page = PlaceInWindow.Of(this);
        var clan = Json.NewObject();
        clan.ClanId = clan_idx;
        AskForMembers(clan, OtherMembers, Show);

        void Show(Json answer)
        {
            if (page is { IsOpen: false } || !answer["req_clan"].Exists)
                return;
            viewedFrom = from;
            ShowDetails(answer);
        }
    }

    void ShowDetails(Json answer)
    {
        viewClanInfo = answer["req_clan"];
        var page = Panel("Details");
        backBtnComplete = LeaveDetails;
        var stage = ClanStage(page, viewClanInfo);
        var buttons = stage.Row(12, name: "Buttons").AtBottom(15, 90, 15, 15);
        var back = buttons.Button(Lang.Get("ui_btn_back"), Theme.Steel, Back, size: Theme.Body).Height(90);
        if (myClan)
            back.Growing();
        else
        {
            back.Width(186);
            PutJoinButton(buttons, answer["req_clan_application"].Count > 0);
        }
        ShowMembers(MemberRows(page), answer);
    }

    void LeaveDetails()
    {
        backBtnComplete = null;
        if (viewedFrom.Length > 0)
            ReturnTo(viewedFrom);
        else
            Close();
    }

    void PutJoinButton(Row buttons, bool hasApplied)
    {
        var isClosed = viewClanInfo.JoinType == ClanRules.Closed;
        var words =
            hasApplied ? "ui_clan_applied"
            : isClosed ? "ui_clan_closed"
            : "ui_btn_join";
        // It can be pressed all the same, and then says why not
        var isReady = viewClanInfo.MemberCount < viewClanInfo.MaxMembers && !LacksMedals(viewClanInfo);
        var join = buttons
            .Button(Lang.Get(words), isReady ? Theme.Green : Theme.Steel, ClanJoin, size: hasApplied ? Theme.Body : Theme.Strong)
            .Growing()
            .Height(90);
        join.Interactable = !hasApplied && !isClosed;
    }

    /// <param name="type">OwnMembers or OtherMembers.</param>
    void AskForMembers(Json clan, int type, Action<Json> show) =>
        WWWHelper.PostQueue(
            "Clan/MemberList",
            new()
            {
                OnlyAsks = true,
                ["target_clan_idx"] = clan.ClanId,
                ["req_type"] = type,
            },
            answer => show(answer.data),
            caller: this
        );

    RowList MemberRows(Box page)
    {
        members = [];
        page.Heading(Lang.Get("ui_clan_members")).At(SideStart, 15, SideWidth - 33, 30);
        var list = page.List(
            UiClanMemberLayer.Template,
            (row, i) => row.Require<UiClanMemberLayer>().Init(members[i], ViewMember),
            UiClanMemberLayer.Height,
            spacing: 12,
            padding: new(6, 9, 30, 12)
        );
        list.View.Fill(SideStart - 6, 54, 21, 6);
        page.ScrollBar(list.View).AtEnd(15, 15, 63, 18);
        return list;
    }

    void ShowMembers(RowList list, Json answer)
    {
        members = [.. answer["req_clan_member"]];
        list.Count = members.Length;
        list.ShowAgain();
    }

    void ViewMember(Json member)
    {
        // Without tabs, the player's own profile opens like any other
        if (UserData.IsMe(member.Account) && tabButtons.Exists())
        {
            TabClick(MyInfo);
            return;
        }
        f_account_idx = member.Account;
        f_user_idx = member.UserId;
        f_shard_no = member.Shard;
        GetFriendData();
    }

    Box ClanStage(Box page, Json clan)
    {
        var stage = page.Group("Clan stage").At(15, 15, StageWidth, StageHeight);
        stage.Painting("strait", .5f).Fill();
        clanRays = stage.Rays(690, 126);
        clan_mark = stage.ClanMark(clan.ClanEmblem, 213).AnchorAt(.5f, 1, 213, 213, 0, -18).Object.Require<ClanMark>();
        stage.Badge(TFUtil.NumberFormat(clan.ClanLevel), Theme.Level).Object.Require<Box>().AnchorAt(.5f, 1, 0, 36, 96, -207);
        stage.Text(Markup.Escape(clan.ClanName), Theme.OnField(Theme.Title), Align.Center).AtTop(237, 60, 15, 15);
        var words = clan.Introduction;
        stage
            .Text(
                Markup.Escape(words),
                Theme.OnField(words.Length > ClanRules.MaxMottoLength / 2 ? Theme.Small : Theme.Body, Weight.Bold).In(Theme.Cream),
                Align.Center,
                Wrap.Words
            )
            .AtTop(297, 105, 24, 24);
        PutFacts(stage, clan);
        return stage;
    }

    void PutFacts(Box stage, Json clan)
    {
        var facts = stage.Plate("Facts", 18).AtTop(408, 264, 15, 15);
        var grid = facts.Grid(267, 72, 9, 2).Fill(15, 15, 15, 15);
        Fact("people", "ui_clan_members", TFUtil.OutOf(clan.MemberCount, clan.MaxMembers));
        Fact("medal", "ui_mode_pvp_brd_medaldesc", TFUtil.NumberFormat(clan.ClanMedals));
        Fact("door", "ui_clan_who_may_join", JoinType(clan.JoinType));

        var needed = $"{TFUtil.NumberFormat(clan.MedalsNeeded)}+";
        Fact("trophy", "ui_clan_min_medals", needed, !myClan && LacksMedals(clan) ? Theme.BadOnDark : Theme.White);

        var wins = TFUtil.NumberFormat(clan.ClanWins);
        var inRow = clan.WinStreak;
        Fact("star", "ui_clan_wins", inRow > 1 ? Lang.Get("ui_clan_wins_in_row", wins, TFUtil.NumberFormat(inRow)) : wins);
        Fact("info", "ui_clan_code", clan.ClanCode);

        void Fact(string icon, string what, string value, SKColor? colour = null)
        {
            var fact = grid.Group(what);
            fact.Picture(icon, 48).AnchorAt(0, .5f, 48, 48, 6);
            fact.Text(Lang.Get(what), Theme.OnDark(Theme.Tiny).In(Theme.Cream)).AtTop(6, 27, 66);
            fact.Text(value, Theme.OnDark(Theme.Body, Weight.Heavy).In(colour ?? Theme.White)).AtTop(33, 33, 66);
        }
    }
}
