namespace Foothold.Client;

/// <summary>The contents of the chat window's tabs.</summary>
public sealed partial class qz_communityUI
{
    const string BoardLines = "20";

    /// <summary>The clan's news and messages, in chronological order.</summary>
    readonly List<qz_ChatObject> clanQueue = [];

    /// <summary>Identifies the chat whose messages are listed.</summary>
    object? shownChat;

    /// <summary>The clan whose board is shown.</summary>
    int shownClan;

    /// <summary>Whether the clan's board has arrived from the server.</summary>
    bool hasBoard;

    /// <summary>Identifies the clan's chat.</summary>
    object ClanBoard => (clanQueue, shownClan, hasBoard);

    public SceneObject friendList = null!;
    public SceneObject clanHead = null!;
    public Surface clanMark = null!;
    public Label clanName = null!;
    public Label numbers = null!;
    Label friendNumbers = null!;
    Row friends = null!;

    static Json FriendList => UserData.StaticGetData("friends")!["friend_list"];

    /// <summary>
    /// Builds the tab with friends. They are lined up in a row that shows who has written, and one press opens the chat.
    /// </summary>
    void BuildFriends(Box page)
    {
        var well = page.Well(name: "Friends").AtTop(15, FriendsHeight, 21, 21);
        friendList = well.Object;
        var count = well.Row(6, along: Align.End, name: "Count").AtBottom(-30, 27, 6, 12);
        count.Text(Lang.Get("ui_num_friends"), Theme.Quiet(Theme.Small));
        friendNumbers = count.Text("", Theme.Quiet(Theme.Small));
        friends = FriendFace.PutRow(well);
    }

    void BuildClan(Box page)
    {
        var head = page.Surface(Recipes.Card(15), "Clan").AtTop(18, ClanHeadHeight, 24, 24);
        clanHead = head.Object;
        clanMark = head.ClanMark("", 84).AnchorAt(0, .5f, 84, 84, 18);
        clanName = head.Text("", Theme.OnPaper(Theme.Strong, Weight.Heavy)).At(120, 18, 400, 39);
        numbers = head.Text("", Theme.Quiet(Theme.Small)).At(120, 60, 400, 33);
        applicants = head.Button(Lang.Get("ui_friend_requests"), Theme.Steel, ToggleApplicants, "people", Theme.Body)
            .AnchorAt(1, .5f, 267, 81, -18);
        waitingCount = applicants.Badge();
    }

    public void ShowTab(int index)
    {
        if (index < 0 || index >= tabs.Count || index == openedTab)
            return;
        openedTab = index;
        // Nothing can be written in the last tab
        s_reservedTab = index <= Board ? index : Public;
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
        // There are no alerts for clan messages, so there is nothing to switch off
        chatOnOff.Object.Active = currentChatMode != ChatMode.CLAN;
        var user = UserData.instance!;
        silent.Active = (currentChatMode == ChatMode.FRIEND ? user.GetChatAlramFriend() : user.GetChatAlramAll()) == 0;
        input.FocusForMouse();
    }

    public void OpenPublicChatWindow()
    {
        currentChatMode = ChatMode.PUBLIC;
        Show(Chat.channelChats, 12);
    }

    public void OpenPrivateChatWindow()
    {
        currentChatMode = ChatMode.FRIEND;
        Show([], FriendsHeight + 51);
        OpenFriendsInPrivate();
        FriendFace.ScrollRow(friends);
        // There may be new friends since the window was last open
        Chat.FriendRefresh();
    }

    /// <summary>
    /// Puts friends who have written first, and opens the first chat if none is open. Friends who are already in the row keep their
    /// places: otherwise players would write to the wrong one.
    /// </summary>
    public void OpenFriendsInPrivate()
    {
        var known = friends.Object.GetInChildren<qz_chatuserlistitem>(alsoInactive: true).Select(one => one.account_idx).ToList();
        TFUtil.DestroyChildrenNow(friends.Object);
        var hasFriends = FriendList.Count > 0;
        friendList.Active = hasFriends;
        writing.Active = hasFriends;
        if (!hasFriends)
        {
            Show([], 12);
            Explain(Lang.Get("ui_no_friends"), OnAddFriend);
            return;
        }
        friendNumbers.Text = TFUtil.OutOf(FriendList.Count, FriendRules.MaxFriends);
        var talksTo = Chat.talkToFriendAccount;
        foreach (var entry in FriendList.OrderBy(Place).ThenByDescending(HasWritten))
            qz_chatuserlistitem.Template.Make<qz_chatuserlistitem>(friends.Object).SetData(entry, this);
        var all = friends.Object.GetInChildren<qz_chatuserlistitem>().ToArray();
        (all.FirstOrDefault(one => one.account_idx == talksTo) ?? all[0]).OnSelect();

        int Place(Json friend) => known.Contains(friend.Account) ? known.IndexOf(friend.Account) : known.Count;
    }

    static bool HasWritten(Json friend) => UserData.instance!.GetAlertMsgFriendIdxCount(friend.Account) > 0;

    public void SetTargetFriend(int friendaccountidx) => RefreshChats(friendaccountidx);

    public void RefreshChats(int target_account_idx) => Show(Chat.MessagesWith(target_account_idx), FriendsHeight + 51);

    /// <summary>Asks the server for the player's clan: an application may just have been accepted.</summary>
    void AskForClan() =>
        WWWHelper.PostQueue(
            "Clan/MyClanInfo",
            new() { OnlyAsks = true },
            _ =>
            {
                if (openedTab == Board && UserData.instance!.MyClan() is not null)
                    OpenClanBoardWindow();
            },
            caller: this
        );

    /// <summary>Called when members or applicants of the clan have changed.</summary>
    void UpdateClan()
    {
        if (openedTab != Board)
            return;
        OpenClanBoardWindow();
        if (applicantWindow.Active)
            OpenApplicant();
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
            Explain(Lang.Get("ui_no_clan"), () => OpenClanWindow(UiClan.FindClan));
            return;
        }
        clanMark.ShowClan(clan.ClanEmblem);
        clanName.Text = Markup.Escape(clan.ClanName);
        numbers.Text = $"{Lang.Get("ui_clan_members")} {TFUtil.OutOf(clan.MemberCount, clan.MaxMembers)}";
        applicants.Object.Active = clan.MemberRank is > 0 and <= LowestAcceptingRank;
        waitingCount.Count(clan.ApplicationCount);
        if (shownClan != MyClanNumber)
            FetchBoard();
        ShowBoard();
    }

    /// <summary>Shows the clan's news and messages, below the list of applicants if that is open.</summary>
    void ShowBoard() =>
        Show(
            ClanBoard,
            clanQueue.Count,
            i => clanQueue[i],
            ClanHeadHeight + 33 + (applicantWindow.Active ? applicantsHeight + 6 : 0),
            !hasBoard
        );

    /// <summary>
    /// Loads the board of a clan, once. It also contains messages that have already been received, which aren't shown twice.
    /// </summary>
    void FetchBoard()
    {
        var clan = shownClan = MyClanNumber;
        hasBoard = false;
        clanQueue.Clear();
        clanQueue.AddRange(Chat.clanChats.Select(line => new qz_ChatObject(line, isClanBoard: false)));
        WWWHelper.PostQueue(
            "Clan/GetBoard",
            new()
            {
                OnlyAsks = true,
                ClanId = clan,
                ["start_index"] = "0",
                ["page_count"] = BoardLines,
            },
            answer =>
            {
                if (shownClan != clan)
                    return;
                hasBoard = true;
                var board = answer.data["board_list"].Select(entry => new qz_ChatObject(entry, isClanBoard: true));
                var newEntries = board.Where(entry => !clanQueue.Exists(entry.Repeats));
                qz_ChatObject[] byTime = [.. newEntries.Concat(clanQueue).OrderBy(line => line.receivedTime)];
                clanQueue.Clear();
                clanQueue.AddRange(byTime);
                if (openedTab == Board)
                    ShowBoard();
            },
            caller: this
        );
    }

    static int MyClanNumber => UserData.instance!.MyClan()!.ClanId;

    public void OpenRequestSupportWindow()
    {
        currentChatMode = ChatMode.CLAN;
        writing.Active = false;
        Show([], 12);
        Explain(Lang.Get("error_not_supported_this_version"));
    }

    void Show(List<Json> lines, float top) => Show(lines, lines.Count, i => new(lines[i], isClanBoard: false), top);

    /// <param name="chat">Identifies the chat. Players who are already reading it keep their place.</param>
    /// <param name="isLoading">Whether more lines are on their way.</param>
    void Show(object chat, int count, Func<int, qz_ChatObject> line, float top, bool isLoading = false)
    {
        lineAt = line;
        var view = publicChatList.View;
        var below = view.Range.Y - view.Offset.Y;
        talk.Fill(21, top, 27, writing.Active ? 111 : 12);
        bar.AtEnd(12, 12, top + 6, 120);
        guide.Fill(120, top, 120, 90);
        if (chat.Equals(shownChat))
        {
            // If there is less room now, the last lines stay in sight
            World.Interface.Arrange();
            view.Offset = new(0, Math.Max(0, view.Range.Y - below));
            publicChatList.Count = count;
        }
        else
            publicChatList.Begin(count);
        shownChat = chat;
        input.Text = Chat.DraftIn(openedTab);
        if (writing.Active)
            Explain(count > 0 ? "" : Lang.Get(isLoading ? "ui_chat_connecting" : "ui_chat_quiet"));
    }

    /// <summary>Says why there is nothing to read, and leads to where the player can change that.</summary>
    void Explain(string words, Action? guideAction = null)
    {
        guide.Text = words;
        guide.Object.Active = words.Length > 0;
        guideButton.Object.Active = guideAction is not null;
        this.guideAction = guideAction;
    }

    public void OnAddFriend()
    {
        UI_Profile.SetFriendTab(UI_Profile.Find);
        Close();
    }

    void OpenClanWindow(int tab)
    {
        UiClan.s_reservedTab = tab;
        UI_Manager.inst!.Open<UiClan>("UI/Final/Clan Layer")!.Init();
        Close();
    }
}
