namespace Foothold.Client;

/// <summary>
/// Who somebody is, opened where he has written or stands in a list. There is one such window: whoever is looked at next takes its
/// page, and the way back leads to what it showed before.
/// </summary>
public sealed partial class UI_Profile : Component, ILeavable
{
    public static readonly Template Template = new("UI New/PopupProfile", root => root.OnCanvas(Screens.Popups).Add<UI_Profile>().Build())
    {
        Sample = root => root.Need<UI_Profile>().ShowSample(),
    };

    public const int Profile = 0;
    public const int Clan = 1;
    public const int FindClan = 2;
    public const int Friends = 3;

    /// <summary>The page of the friends' tab on which others are looked for.</summary>
    public const int Find = 2;
    const float High = 870;

    public static UI_Profile? instance => World.The<UI_Profile>();

    /// <summary>Which of his things are shown: soldiers, vehicles or ships. It stays for the next one.</summary>
    public static ref int curCollectionTabIndex => ref Session.Now.cabinetTab;

    public UserInfoHolder? othersProfileInfo;

    /// <summary>Somebody else is shown over the player's own page.</summary>
    public bool othersProfile;
    public int curTabIndex = -1;

    Box page = null!;
    ProfilePage? profile;

    void Build()
    {
        this.Dim();
        var window = this.Case(Case.Full, Lang.Get("ui_profile"));
        window.Closing += Close;
        page = window.Page.Group("Person");
    }

    protected override void OnDestroyed() => ClearDropDownMenu();

    /// <param name="infoHolder">Whoever is looked at. Without one, or with the player's own record, it is he himself.</param>
    /// <param name="isSub">Over the page that the window shows already, with a way back to it.</param>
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
        var window = instance.OrNone() ?? UI_Manager.inst!.Open<UI_Profile>("UI New/PopupProfile")!;
        if (infoHolder is not null && !UserData.IsMe(infoHolder.account_idx))
            window.othersProfileInfo = infoHolder;
        window.SetTab(tabIndex, isSub);
    }

    public void SetTab(int index) => SetTab(index, isSub: false);

    void SetTab(int index, bool isSub)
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
        foreach (var old in page.Object.Children.ToArray())
            old.DestroyNow();
        othersProfile = isSub && othersProfileInfo is not null;
        ShowProfile();
    }

    /// <summary>Friends are listed in one place, with all that can be done about them.</summary>
    /// <param name="index">0 for those who are, 1 for who has been asked, 2 for the search.</param>
    public static void SetFriendTab(int index)
    {
        ClearDropDownMenu();
        UI_Community.instance.OrNone()?.Close();
        instance.OrNone()?.Close();
        UiClan.s_friendTab = index;
        UiClan.s_reservedTab = UiClan.Friends;
        UI_Manager.inst!.Open<UiClan>("UI/Final/Clan Layer")!.Init();
    }

    void ShowProfile()
    {
        if (othersProfile)
        {
            var who = ProfilePage.Read(othersProfileInfo!.userData!);
            who["player_code"] = othersProfileInfo.player_code;
            profile = new(page, High, who, new(this, _ => ButtonViewClan(), () => SetShown(false), () => SetShown(true)));
        }
        else
            profile = new(page, High, ProfilePage.ReadOwn(), deeds: null);
        profile.Chosen += ShowCollectionTab;
        ShowCollectionTab(curCollectionTabIndex);
    }

    public void ShowCollectionTab(int index)
    {
        ClearDropDownMenu();
        curCollectionTabIndex = Math.Max(0, index);
        profile!.Show(curCollectionTabIndex);
    }

    /// <summary>His clan in a window of its own. This one waits behind it. He may have left it since his profile was made.</summary>
    public void ButtonViewClan()
    {
        ClearDropDownMenu();
        var who = othersProfileInfo!;
        WWWHelper.PostQueue(
            "Clan/GetInfo",
            Friendship.To(who.account_idx, who.user_idx, who.shard_no),
            answer =>
            {
                if (answer.data["req_clan"] is not { Exists: true } clan)
                    return;
                SetShown(false);
                UI_Manager.inst!.Open<UiClan>("UI/Final/Clan Layer")!.ViewOnly(clan["clan_idx"].Int, () => SetShown(true));
            },
            asker: this
        );
    }

    void SetShown(bool shown)
    {
        if (!IsDestroyed)
            Object.Active = shown;
    }

    /// <summary>Back to the page that was there before, or out.</summary>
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
