using System.Collections.Frozen;

namespace Foothold.Client;

/// <summary>Begins and ends friendships, for all windows that have buttons for it.</summary>
static class Friendship
{
    static readonly FrozenDictionary<int, string> signals = new Dictionary<int, string>
    {
        [FriendRules.HasAsked] = "friend invite",
        [FriendRules.HasAccepted] = "friend accept",
        [FriendRules.HasRefused] = "friend onreject",
        [FriendRules.HasEnded] = "friend delete",
    }.ToFrozenDictionary();

    /// <summary>The name of the change when somebody has refused the player's friend request.</summary>
    public const string Refused = "friend_refusal";

    /// <summary>Sends a friend request.</summary>
    /// <param name="person">Any record with the person's three numbers.</param>
    /// <param name="done">
    /// Called when the request is on its way, or accepted at once because the other player had asked, too.
    /// </param>
    public static void Ask(Json person, Action done, Component caller)
    {
        PopUp.ShowPopUp(
            1,
            Lang.Get("ui_popup_friend_request_desc", Markup.Escape(person.Nick)),
            () => WWWHelper.PostQueue("Friend/Invite_v1", To(person), Sent)
        );

        void Sent(WWWHelper.Res answer)
        {
            var isAccepted = answer.data["added_friend"].Exists;
            Notify(isAccepted ? FriendRules.HasAccepted : FriendRules.HasAsked, person.Account, person.UserId, person.Shard);
            if (!isAccepted)
                answer.Tell(Lang.Get("ui_friend_request_sent"));
            if (!caller.IsDestroyed)
                done();
        }
    }

    public static void CancelRequest(Json person, Action done, Component caller)
    {
        var box = PopUp.ShowPopUp(
            1,
            Lang.Get("ui_popup_friendreq_cancel_desc", Markup.Escape(person.Nick)),
            () => WWWHelper.PostQueue("Friend/CancelInvitation", To(person), _ => done(), _ => done(), caller)
        );
        // "Cancel" might mean the request
        PopUp.SetStrings(box!, Lang.Get("ui_btn_take_back"), Lang.Get("ui_friend_keep_request"), "");
    }

    public static void End(int account, int user, int shard, Action done, Component caller)
    {
        PopUp.Warn(
            Lang.Get("ui_ask_delete_friend"),
            () => WWWHelper.PostQueue("Friend/DeleteFriend", To(account, user, shard), _ => Ended())
        );

        void Ended()
        {
            UserData.instance.OrNull()?.DeleteFriend(account);
            Notify(FriendRules.HasEnded, account, user, shard);
            ChatManager.instance.OrNull()?.FriendRefresh();
            if (!caller.IsDestroyed)
                done();
        }
    }

    /// <summary>Tells another player's game at once that a friendship was requested, accepted, refused or ended.</summary>
    /// <param name="signal">One of <see cref="FriendRules"/>.</param>
    public static void Notify(int signal, int account, int user, int shard) =>
        ChatManager.instance.OrNull()?.EmitMail(signal, signals[signal], account, user, shard);

    /// <summary>The fields that identify a person in a request.</summary>
    public static WWWHelper.Form To(Json person) => To(person.Account, person.UserId, person.Shard);

    public static WWWHelper.Form To(int account, int user, int shard) =>
        new()
        {
            ["to_account_idx"] = account,
            ["to_user_idx"] = user,
            ["to_shard_no"] = shard,
        };
}
