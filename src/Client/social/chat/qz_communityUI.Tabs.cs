namespace Foothold.Client;

/// <summary>What its tabs show.</summary>
public sealed partial class qz_communityUI
{
    const string BoardLines = "20";

    /// <summary>News and talk of the clan, by their time.</summary>
    readonly List<qz_ChatObject> clanQueue = [];
    bool boardFetched;

    public SceneObject friendList = null!;
    public SceneObject clanHead = null!;
    public Surface clanMark = null!;
    public Label clanName = null!;
    public Label numbers = null!;
    Row friends = null!;

    static Json FriendList => UserData.StaticGetData("friends")!["friend_list"];

    /// <summary>Friends stand in a row: who has written is seen at once, and one press opens the talk.</summary>
    void BuildFriends(Box page)
    {
        var well = page.Well(name: "Friends").AtTop(15, Friends, 21, 21);
        friendList = well.Object;
        var view = well.Scroll(vertical: false).Fill(6, 0, 6, 0);
        friends = view.Object[0].Row(6, new(6, 9)).Fill();
        friends.Across = Align.Start;
    }

    void BuildClan(Box page)
    {
        var head = page.Surface(Recipes.Card(15), "Clan").AtTop(18, ClanHead, 24, 24);
        clanHead = head.Object;
        clanMark = head.ClanMark("", 84).Hang(0, .5f, 84, 84, 18);
        clanName = head.Text("", Look.OnPaper(Look.Strong, Weight.Heavy)).At(120, 18, 400, 39);
        numbers = head.Text("", Look.Quiet(Look.Small)).At(120, 60, 400, 33);
        applicants = head.Key(Lang.Get("ui_friend_requests"), Look.Steel, ToggleApplicants, "people", Look.Body).Hang(1, .5f, 267, 81, -18);
        waitingCount = applicants.Badge();
    }

    public void ShowTab(int index)
    {
        if (index < 0 || index >= tabs.Count || index == openedTab)
            return;
        openedTab = index;
        tabs.Selected = index;
        DropDownMenuUser.Close();
        friendList.Active = false;
        clanHead.Active = false;
        applicantWindow.Active = false;
        writing.Active = true;
        Explain("");
        switch (index)
        {
            case Public:
                OpenPublicChatWindow();
                break;
            case Private:
                OpenPrivateChatWindow();
                break;
            case Board:
                OpenClanBoardWindow();
                if (!clanHead.Active)
                    AskForClan();
                break;
            default:
                OpenRequestSupportWindow();
                break;
        }
        // There is no alert for a clan's lines, so there is nothing to switch off
        chatOnOff.Object.Active = currentChatMode != ChatMode.CLAN;
        var user = UserData.instance!;
        silent.Active = (currentChatMode == ChatMode.FRIEND ? user.GetChatAlramFriend() : user.GetChatAlramAll()) == 0;
    }

    public void OpenPublicChatWindow()
    {
        currentChatMode = ChatMode.PUBLIC;
        Show(Chat.channelChats, 12);
        if (Chat.channelChats.Count == 0)
            Explain(Lang.Get("ui_chat_connecting"));
    }

    public void OpenPrivateChatWindow()
    {
        currentChatMode = ChatMode.FRIEND;
        Show([], Friends + 30);
        OpenFriendsInPrivate();
        // Somebody may have become a friend since the last look
        Chat.FriendRefresh();
    }

    /// <summary>Whoever has written stands first, and the talk with him is opened, if none is.</summary>
    public void OpenFriendsInPrivate()
    {
        foreach (var old in friends.Object.Children.ToArray())
            old.DestroyNow();
        var hasFriends = FriendList.Count > 0;
        friendList.Active = hasFriends;
        writing.Active = hasFriends;
        if (!hasFriends)
        {
            Show([], 12);
            Explain(Lang.Get("ui_no_friends"), OnAddFriend);
            return;
        }
        Explain("");
        var talksTo = Chat.talkToFriendAccount;
        foreach (var entry in FriendList.OrderByDescending(HasWritten))
            qz_chatuserlistitem.Template.Make<qz_chatuserlistitem>(friends.Object).SetData(entry, this);
        var all = friends.Object.GetInChildren<qz_chatuserlistitem>().ToArray();
        (all.FirstOrDefault(one => one.account_idx == talksTo) ?? all[0]).OnSelect();
    }

    static bool HasWritten(Json friend) => UserData.instance!.GetAlertMsgFriendIdxCount(friend["account_idx"].Int) > 0;

    public void SetTargetFriend(int friendaccountidx) => RefreshChats(friendaccountidx);

    public void RefreshChats(int target_account_idx) => Show(Chat.TalkWith(target_account_idx), Friends + 30);

    /// <summary>Some clan may have let the player in a moment ago.</summary>
    void AskForClan() =>
        WWWHelper.PostQueue(
            "Clan/MyClanInfo",
            new(),
            _ =>
            {
                if (openedTab == Board && UserData.instance!.MyClan() is not null)
                    OpenClanBoardWindow();
            },
            asker: this
        );

    /// <summary>Somebody has come, gone or asked.</summary>
    void FollowClan()
    {
        if (openedTab != Board)
            return;
        if (applicantWindow.Active)
            OpenApplicant();
        else
            OpenClanBoardWindow();
    }

    public void OpenClanBoardWindow()
    {
        currentChatMode = ChatMode.CLAN;
        var clan = UserData.instance!.MyClan();
        clanHead.Active = clan is not null;
        writing.Active = clan is not null;
        if (clan is null)
        {
            Show([], 12);
            Explain(Lang.Get("ui_no_clan"), () => Leave(UiClan.FindClan));
            return;
        }
        Explain("");
        clanMark.ShowClan(clan["c_mark"].Text);
        clanName.Text = Markup.Escape(clan["c_name"].Text);
        numbers.Text = $"{Lang.Get("ui_clan_members")} {TFUtil.OutOf(clan["c_member_cnt"].Int, clan["c_member_max"].Int)}";
        applicants.Object.Active = clan["member_grade"].Int is > 0 and <= LetsIn;
        waitingCount.Count(clan["c_application_cnt"].Int);
        if (!boardFetched)
            FetchBoard();
        ShowBoard();
    }

    /// <summary>Below the applicants, if they are unfolded.</summary>
    void ShowBoard() => Show(clanQueue.Count, i => clanQueue[i], ClanHead + 33 + (applicantWindow.Active ? applicantsHigh + 6 : 0));

    /// <summary>Once for each window. Talk that was heard already is on the board, too, and is shown once.</summary>
    void FetchBoard()
    {
        boardFetched = true;
        clanQueue.Clear();
        clanQueue.AddRange(Chat.clanChats.Select(line => new qz_ChatObject(line, isClanBoard: false)));
        WWWHelper.PostQueue(
            "Clan/GetBoard",
            new()
            {
                ["clan_idx"] = MyClanNumber,
                ["start_index"] = "0",
                ["page_count"] = BoardLines,
            },
            answer =>
            {
                var board = answer.data["board_list"].Select(entry => new qz_ChatObject(entry, isClanBoard: true));
                var unheard = board.Where(entry => !clanQueue.Exists(entry.Repeats));
                qz_ChatObject[] byTime = [.. unheard.Concat(clanQueue).OrderBy(line => line.receivedTime)];
                clanQueue.Clear();
                clanQueue.AddRange(byTime);
                if (openedTab == Board)
                    ShowBoard();
            },
            asker: this
        );
    }

    static string MyClanNumber => UserData.instance!.MyClan()!["clan_idx"].Text;

    public void OpenRequestSupportWindow()
    {
        currentChatMode = ChatMode.CLAN;
        writing.Active = false;
        Show([], 12);
        Explain(Lang.Get("error_not_supported_this_version"));
    }

    void Show(List<Json> lines, float top) => Show(lines.Count, i => new(lines[i], isClanBoard: false), top);

    void Show(int count, Func<int, qz_ChatObject> line, float top)
    {
        lineAt = line;
        talk.Fill(21, top, 27, writing.Active ? 111 : 12);
        bar.AtEnd(12, 12, top + 6, 120);
        publicChatList.Begin(count);
    }

    /// <summary>Says why there is nothing to read, and leads to where that can be changed.</summary>
    void Explain(string words, Action? leads = null)
    {
        guide.Text = words;
        guide.Object.Active = words.Length > 0;
        lead.Object.Active = leads is not null;
        this.leads = leads;
    }

    public void OnAddFriend()
    {
        UI_Profile.SetFriendTab(UI_Profile.Find);
        Close();
    }

    void Leave(int tab)
    {
        UiClan.s_reservedTab = tab;
        UI_Manager.inst!.Open<UiClan>("UI/Final/Clan Layer")!.Init();
        Close();
    }
}
