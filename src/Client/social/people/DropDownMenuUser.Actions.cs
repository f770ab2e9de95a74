namespace Foothold.Client;

/// <summary>What its keys do.</summary>
public sealed partial class DropDownMenuUser
{
    void OnButtonViewProfile()
    {
        Log.Debug("OnButtonViewProfile()");
        var who = linkedInfoHolder;
        WWWHelper.PostQueue(
            "Friend/GetProfile",
            new()
            {
                ["fr_account_idx"] = who.account_idx,
                ["fr_shard_no"] = who.shard_no,
                ["fr_user_idx"] = who.user_idx,
            },
            answer =>
            {
                if (answer.data["friend_profile"] is not { Exists: true } profile || !profile["user"].Exists)
                {
                    PopUp.ShowAlert(Lang.Get("error_user_not_found"));
                    return;
                }
                who.OverwriteInfo(profile);
                UI_Profile.PopupProfile(who, 0, true);
            }
        );
        Close();
    }

    void OnButtonDeleteFriend()
    {
        Log.Debug("OnButtonDeleteFriend()");
        Friendship.End(linkedInfoHolder.account_idx, linkedInfoHolder.user_idx, linkedInfoHolder.shard_no, Close, this);
    }

    void OnButtonVisit() => Decline("OnButtonVisit()");

    void OnButtonViewClan() => Decline("OnButtonViewClan()");

    void OnButtonClanPromote() => Decline("OnButtonClanPromote()");

    void OnButtonClanDemolition() => Decline("OnButtonClanDemolition()");

    /// <summary>Somebody looks at what he has said.</summary>
    void OnButtonReport()
    {
        Log.Debug("OnButtonReport()");
        PopUp.ShowAlert(Lang.Get("ui_msg_report_chat"), null, new(25));
    }

    void OnButtonBlock() => Decline("OnButtonBlock()");

    static void Decline(string what)
    {
        Log.Debug(what);
        PopUp.ShowAlert(Lang.Get("error_not_supported_this_version"));
    }
}
