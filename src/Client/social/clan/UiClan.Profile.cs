namespace Foothold.Client;

/// <summary>Somebody's profile: who he is, and the soldiers, vehicles and ships that he has.</summary>
public sealed partial class UiClan
{
    /// <summary>Who is shown.</summary>
    public Json profileUser = Json.NewObject();

    /// <summary>Somebody else's record, as the server has sent it.</summary>
    public Json? friendData;
    ProfilePage? profilePage;

    /// <summary>Shows somebody else, without tabs.</summary>
    /// <param name="data">The answer to the question who he is.</param>
    /// <param name="closeAction">Runs when the window goes, however it does.</param>
    public void GetRankerData(Json data, Action? closeAction)
    {
        this.closeAction = closeAction;
        var profile = data["friend_profile"];
        if (!profile["user"].Exists)
        {
            PopUp.ShowAlert(Lang.Get("error_user_not_found"));
            Close();
            return;
        }
        friendData = ProfilePage.Read(profile);
        TakeTabsAway();
        TabClick(Other);
    }

    /// <summary>One page, and nothing else to choose.</summary>
    void TakeTabsAway()
    {
        window.Object.DestroyNow();
        window = this.Case(Case.Full, Lang.Get("ui_profile"));
        window.Closing += Close;
        uiProfileText = window.Title;
        contents = [window.Page.Group("Person")];
    }

    void ShowOwnProfile()
    {
        var own = ProfilePage.ReadOwn();
        if (clan is not null)
            own["clan"]["member_grade"] = clan_myinfo!["member_grade"];
        ShowProfile(own, isOther: false);
    }

    void ShowProfile(Json who, bool isOther)
    {
        profileUser = who;
        var isMe = !isOther || UserData.IsMe(who["account_idx"].Int);
        profilePage = new(Panel("Profile"), StageHigh, who, isMe ? null : new(this, his => ViewClan(his, "Profile"), Hide, ShowAgain));
        profilePage.Chosen += IllustClick;
        IllustClick(0);
    }

    /// <summary>What somebody is in his clan.</summary>
    public static string GradeTitle(int grade) => grade is >= 1 and <= 4 ? Lang.Get($"ui_clan_grade_{grade}") : "";

    /// <summary>0 shows the soldiers, 1 the vehicles, 2 the ships.</summary>
    public void IllustClick(int kind) => profilePage?.Show(kind);
}
