namespace Foothold.Client;

/// <summary>The actions of the menu's buttons.</summary>
public sealed partial class DropDownMenuUser
{
    public void OnButtonViewProfile()
    {
        Log.Debug("OnButtonViewProfile()");
        var person = linkedInfoHolder;
        WWWHelper.PostQueue(
            "Friend/GetProfile",
            new()
            {
                ["fr_account_idx"] = person.account_idx,
                ["fr_shard_no"] = person.shard_no,
                ["fr_user_idx"] = person.user_idx,
            },
            answer => ShowProfile(person, answer),
            // This menu closes at once, so the profile belongs to the window behind it
            caller: linkedObj!.GetInParents<Canvas>()
        );
        Close();
    }

    static void ShowProfile(UserInfoHolder person, WWWHelper.Res answer)
    {
        var profile = answer.data["friend_profile"];
        if (!profile.User.Exists)
        {
            answer.Tell(Lang.Get("error_user_not_found"));
            return;
        }
        if (!answer.IsAwaited)
            return;
        person.OverwriteInfo(profile);
        UI_Profile.PopupProfile(person, UI_Profile.Profile, isSub: true);
    }

    public void OnButtonDeleteFriend()
    {
        Log.Debug("OnButtonDeleteFriend()");
        Friendship.End(linkedInfoHolder.account_idx, linkedInfoHolder.user_idx, linkedInfoHolder.shard_no, Close, this);
    }

    public void OnButtonVisit() => ShowUnsupported("OnButtonVisit()");

    public void OnButtonViewClan() => ShowUnsupported("OnButtonViewClan()");

    public void OnButtonClanPromote() => ShowUnsupported("OnButtonClanPromote()");

    public void OnButtonClanDemolition() => ShowUnsupported("OnButtonClanDemolition()");

    public void OnButtonReport()
    {
        Log.Debug("OnButtonReport()");
        qz_generalChatObject.ClickReport();
    }

    public void OnButtonBlock() => ShowUnsupported("OnButtonBlock()");

    static void ShowUnsupported(string what)
    {
        Log.Debug(what);
        PopUp.ShowAlert(Lang.Get("error_not_supported_this_version"));
    }
}
