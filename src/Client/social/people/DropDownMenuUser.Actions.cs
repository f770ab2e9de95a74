namespace Foothold.Client;

/// <summary>The actions of the menu's buttons.</summary>
public sealed partial class DropDownMenuUser
{
    void OnButtonViewProfile()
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

    void OnButtonDeleteFriend()
    {
        Log.Debug("OnButtonDeleteFriend()");
        Friendship.End(linkedInfoHolder.account_idx, linkedInfoHolder.user_idx, linkedInfoHolder.shard_no, Close, this);
    }

    void OnButtonVisit() => ShowUnsupported("OnButtonVisit()");

    void OnButtonViewClan() => ShowUnsupported("OnButtonViewClan()");

    void OnButtonClanPromote() => ShowUnsupported("OnButtonClanPromote()");

    void OnButtonClanDemolition() => ShowUnsupported("OnButtonClanDemolition()");

    void OnButtonReport()
    {
        Log.Debug("OnButtonReport()");
        PopUp.ShowAlert(Lang.Get("ui_msg_report_chat"), null, new(25));
    }

    void OnButtonBlock() => ShowUnsupported("OnButtonBlock()");

    static void ShowUnsupported(string what)
    {
        Log.Debug(what);
        PopUp.ShowAlert(Lang.Get("error_not_supported_this_version"));
    }
}
