namespace Foothold.Client;

/// <summary>A person's profile: who they are, and the soldiers, vehicles and ships they have.</summary>
public sealed partial class UiClan
{
    /// <summary>The record of the person whose profile is shown.</summary>
    public Json profileUser = Json.NewObject();

    /// <summary>Another player's record, as sent by the server.</summary>
    public Json? friendData;
    ProfilePage? profilePage;

    /// <summary>Shows another player's profile, without tabs.</summary>
    /// <param name="data">The server's answer about the player.</param>
    /// <param name="closeAction">Runs when the window closes, however that happens.</param>
    public void GetRankerData(Json data, Action? closeAction)
    {
        this.closeAction = closeAction;
        var profile = data["friend_profile"];
        if (!profile.User.Exists)
        {
            PopUp.ShowAlert(Lang.Get("error_user_not_found"));
            Close();
            return;
        }
        friendData = ProfilePage.Read(profile);
        HideTabs();
        TabClick(Other);
    }

    /// <summary>Removes the tabs, leaving just one page.</summary>
    void HideTabs()
    {
        window.Object.DestroyNow();
        window = this.Window(Window.Full, Lang.Get("ui_profile"), Close);
        uiProfileText = window.Title;
        contents = [window.Page.Group("Person")];
    }

    void ShowOwnProfile()
    {
        ShowProfile(ReadOwn(), isOther: false);
        profilePage!.Follow(ReadOwn);

        Json ReadOwn()
        {
            var own = ProfilePage.ReadOwn();
            if (own.Has("clan") && clan_myinfo is not null)
                own.Clan.MemberRank = clan_myinfo.MemberRank;
            return own;
        }
    }

    void ShowProfile(Json person, bool isOther)
    {
        profileUser = person;
        var isMe = !isOther || UserData.IsMe(person.Account);
        profilePage = new(
            Panel("Profile"),
            StageHeight,
            person,
            isMe ? null : new(this, number => ViewClan(number, "Profile"), Hide, ShowAgain)
        );
        profilePage.SelectionChanged += IllustClick;
        IllustClick(0);
    }

    /// <summary>A person's rank in their clan.</summary>
    public static string GradeTitle(int grade) => grade is >= 1 and <= 4 ? Lang.Get($"ui_clan_grade_{grade}") : "";

    /// <summary>Shows the soldiers (0), the vehicles (1) or the ships (2).</summary>
    public void IllustClick(int kind) => profilePage?.Show(kind);
}
