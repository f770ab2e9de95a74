namespace Foothold.Client;

/// <summary>Asking somebody to be a friend, and taking that back.</summary>
static class Friendship
{
    const int Asked = 0;

    /// <param name="who">Any record with his three numbers.</param>
    /// <param name="done">When the question is on its way, or he had asked as well.</param>
    public static void Ask(Json who, Action done, Component asker) =>
        PopUp.ShowPopUp(
            1,
            Lang.Get("ui_popup_friend_request_desc", Markup.Escape(who["nick"].Text)),
            () =>
                WWWHelper.PostQueue(
                    "Friend/Invite_v1",
                    To(who),
                    answer =>
                    {
                        ChatManager
                            .instance.OrNone()
                            ?.EmitMail(Asked, "friend invite", who["account_idx"].Int, who["user_idx"].Int, who["shard_no"].Int);
                        if (!answer.data["added_friend"].Exists)
                            PopUp.ShowAlert(Lang.Get("ui_friend_request_sent"));
                        if (!asker.IsDestroyed)
                            done();
                    }
                )
        );

    public static void TakeBack(Json who, Action done, Component asker) =>
        PopUp.ShowPopUp(
            1,
            Lang.Get("ui_popup_friendreq_cancel_desc", Markup.Escape(who["nick"].Text)),
            () => WWWHelper.PostQueue("Friend/CancelInvitation", To(who), _ => done(), _ => done(), asker)
        );

    /// <summary>The fields that name him in a request.</summary>
    public static WWWHelper.Form To(Json who) =>
        new()
        {
            ["to_account_idx"] = who["account_idx"],
            ["to_user_idx"] = who["user_idx"],
            ["to_shard_no"] = who["shard_no"],
        };
}
