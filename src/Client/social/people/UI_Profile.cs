namespace Foothold.Client;

/// <summary>
/// A person's profile, opened from one of their messages or from a list. There is only one such window: the next person replaces
/// its page, and going back shows the previous one.
/// </summary>
public sealed partial class UI_Profile : Component, ILeavable
{
    sealed class SessionState
    {
        public int curCollectionTabIndex = -1;
    }

    public static readonly Template Template = new("UI New/PopupProfile", root => root.OnCanvas(Screens.Popups).Add<UI_Profile>().Build())
    {
        Sample = root => root.Require<UI_Profile>().ShowSample(),
    };

    public const int Profile = 0;
    public const int Clan = 1;
    public const int FindClan = 2;
    public const int Friends = 3;

    /// <summary>The page of the friends tab with the search for players.</summary>
    public const int Find = UiClan.FriendFind;
    const float Height = 870;

    public static UI_Profile? instance => World.The<UI_Profile>();

    /// <summary>Which collection is shown: soldiers, vehicles or ships. The choice is kept for the next person.</summary>
    public static ref int curCollectionTabIndex => ref Session.Now.Of<SessionState>().curCollectionTabIndex;

    public UserInfoHolder? othersProfileInfo;

    /// <summary>Whether another person's profile is shown on top of the player's own.</summary>
    public bool othersProfile;
    public int curTabIndex = -1;

    Box page = null!;
    ProfilePage? profile;

    void Build()
    {
        var window = this.Window(Window.Full, Lang.Get("ui_profile"), Close);
        page = window.Page.Group("Person");
    }

    protected override void OnDestroyed() => ClearDropDownMenu();

    /// <param name="infoHolder">The person to show; null, or the player's own record, for the player.</param>
    /// <param name="isSub">Whether to keep the current page, so that the player can go back to it.</param>
    public static void PopupProfile(UserInfoHolder? infoHolder, int tabIndex, bool isSub)
    {
        Log.Debug($"PopupProfile() tabIndex: {tabIndex}, isSub: {isSub}");
        if (UserData.StaticGetData() is not { } tree)
        {
            Log.Error("ViewProfile() UserData.instance is null");
            return;
        }
        ClearDropDownMenu();
        if (tabIndex == Friends)
        {
            SetFriendTab(tree["friends"]["friend_list"].Count == 0 ? Find : 0);
            return;
        }
        var window = instance.OrNull() ?? UI_Manager.inst!.Open<UI_Profile>("UI New/PopupProfile")!;
        if (infoHolder is not null && !UserData.IsMe(infoHolder.account_idx))
            window.othersProfileInfo = infoHolder;
        window.SetTab(tabIndex, isSub);
    }

    public void SetTab(int index) => SetTab(index, isSub: false);

    public void SetTab(int index, bool isSub)
    {
        Log.Debug($"SetTab() Tab Index: {index}, isSub: {isSub}");
        ClearDropDownMenu();
        if (index is Clan or FindClan)
        {
            PopUp.ShowAlert(Lang.Get("error_not_supported_this_version"));
            return;
        }
        if (index == curTabIndex && !isSub && !othersProfile)
            return;
        if (!isSub)
            curTabIndex = index;
        TFUtil.DestroyChildrenNow(page.Object);
        othersProfile = isSub && othersProfileInfo is not null;
        ShowProfile();
    }

    /// <summary>Opens the friends tab of the other window, the only place that lists friends.</summary>
    /// <param name="index">0 for friends, 1 for pending requests, 2 for the search.</param>
    public static void SetFriendTab(int index)
    {
        ClearDropDownMenu();
        UI_Community.instance.OrNull()?.Close();
        instance.OrNull()?.Close();
        UiClan.s_friendTab = index;
        UiClan.s_reservedTab = UiClan.Friends;
        UI_Manager.inst!.Open<UiClan>("UI/Final/Clan Layer")!.Init();
    }

    void ShowProfile()
    {
        if (othersProfile)
        {
            var person = ProfilePage.Read(othersProfileInfo!.userData!);
            person["player_code"] = othersProfileInfo.player_code;
            person["pvp_record"] = othersProfileInfo.userData!["pvp_record"];
            profile = new(page, Height, person, new(this, _ => ButtonViewClan(), () => SetShown(false), () => SetShown(true)));
        }
        else
        {
            profile = new(page, Height, ReadOwn(), actions: null);
            profile.Follow(ReadOwn);
        }
        profile.SelectionChanged += ShowCollectionTab;
        ShowCollectionTab(curCollectionTabIndex);

        static Json ReadOwn()
        {
            var own = ProfilePage.ReadOwn();
            own["pvp_record"] = UserData.StaticGetData("pvp_record")!;
            return own;
        }
    }

    public void ShowCollectionTab(int index)
    {
        ClearDropDownMenu();
        curCollectionTabIndex = Math.Max(0, index);
        profile!.Show(curCollectionTabIndex);
    }

    /// <summary>
    /// Opens the person's clan in a separate window. This one waits behind it. The person may have left the clan since the profile
    /// was created.
    /// </summary>
    public void ButtonViewClan()
    {
        ClearDropDownMenu();
        var person = othersProfileInfo!;
        WWWHelper.PostQueue(
            "Clan/GetInfo",
            Friendship.To(person.account_idx, person.user_idx, person.shard_no),
            answer =>
            {
                if (answer.data["req_clan"] is not { Exists: true } clan)
                {
                    answer.Tell(Lang.Get("ui_no_clan"));
                    return;
                }
                if (!answer.IsAwaited)
                    return;
                SetShown(false);
                UI_Manager.inst!.Open<UiClan>("UI/Final/Clan Layer")!.ViewOnly(clan.ClanId, () => SetShown(true));
            },
            caller: this
        );
    }

    void SetShown(bool shown)
    {
        if (!IsDestroyed)
            Object.Active = shown;
    }

    /// <summary>Returns to the previous page, or closes the window if there is none.</summary>
    public void ProfileBackButton()
    {
        ClearDropDownMenu();
        if (othersProfile && curTabIndex >= 0)
            SetTab(curTabIndex);
        else
            Close();
    }

    void ILeavable.Leave() => ProfileBackButton();

    public static void ClearDropDownMenu() => DropDownMenuUser.Close();

    public void Close() => Object.Destroy();

    void ShowSample() => SetTab(Profile);
}
