namespace Foothold.Client;

/// <summary>How a friendship begins and ends, wherever the player presses for it.</summary>
static class Friendship
{
    static readonly Dictionary<int, string> signals = new()
    {
        [FriendTerms.HasAsked] = "friend invite",
        [FriendTerms.HasAccepted] = "friend accept",
        [FriendTerms.HasRefused] = "friend onreject",
        [FriendTerms.HasEnded] = "friend delete",
    };

    /// <summary>Asks somebody to be the player's friend.</summary>
    /// <param name="who">Any record with his three numbers.</param>
    /// <param name="done">When the question is on its way, or he had asked as well.</param>
    public static void Ask(Json who, Action done, Component asker)
    {
        PopUp.ShowPopUp(
            1,
            Lang.Get("ui_popup_friend_request_desc", Markup.Escape(who["nick"].Text)),
            () => WWWHelper.PostQueue("Friend/Invite_v1", To(who), answer => Sent(answer.data))
        );

        void Sent(Json answer)
        {
            Tell(FriendTerms.HasAsked, who["account_idx"].Int, who["user_idx"].Int, who["shard_no"].Int);
            if (!answer["added_friend"].Exists)
                PopUp.ShowAlert(Lang.Get("ui_friend_request_sent"));
            if (!asker.IsDestroyed)
                done();
        }
    }

    public static void TakeBack(Json who, Action done, Component asker) =>
        PopUp.ShowPopUp(
            1,
            Lang.Get("ui_popup_friendreq_cancel_desc", Markup.Escape(who["nick"].Text)),
            () => WWWHelper.PostQueue("Friend/CancelInvitation", To(who), _ => done(), _ => done(), asker)
        );

    public static void End(int account, int user, int shard, Action done, Component asker)
    {
        PopUp.ShowPopUp(
            1,
            Lang.Get("ui_ask_delete_friend"),
            () => WWWHelper.PostQueue("Friend/DeleteFriend", To(account, user, shard), _ => Ended())
        );

        void Ended()
        {
            UserData.instance.OrNone()?.DeleteFriend(account);
            Tell(FriendTerms.HasEnded, account, user, shard);
            ChatManager.instance.OrNone()?.FriendRefresh();
            if (!asker.IsDestroyed)
                done();
        }
    }

    /// <summary>Lets the other player's game know at once what has happened between the two.</summary>
    /// <param name="signal">One of <see cref="FriendTerms"/>.</param>
    public static void Tell(int signal, int account, int user, int shard) =>
        ChatManager.instance.OrNone()?.EmitMail(signal, signals[signal], account, user, shard);

    /// <summary>The fields that name somebody in a request.</summary>
    public static WWWHelper.Form To(Json who) => To(who["account_idx"].Int, who["user_idx"].Int, who["shard_no"].Int);

    public static WWWHelper.Form To(int account, int user, int shard) =>
        new()
        {
            ["to_account_idx"] = account,
            ["to_user_idx"] = user,
            ["to_shard_no"] = shard,
        };
}
