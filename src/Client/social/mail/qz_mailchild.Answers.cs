namespace Foothold.Client;

/// <summary>The actions of a letter's buttons.</summary>
public sealed partial class qz_mailchild
{
    const string Yes = "Y";
    const string No = "N";
    const float HeartSize = 84;
    const float HeartRise = 60;
    const double HeartSeconds = 0.6;

    public void Receive() => Answer(Yes);

    public void Delete() => Answer(No);

    public void Accept() => Answer(Yes);

    public void Reject() => Answer(No);

    /// <summary>Shows the full text if it doesn't fit into its line.</summary>
    public void Detail() => PopUp.ShowAlert(Markup.Escape(current.previewText));

    /// <summary>
    /// Sends the answer to this letter. If the server refuses it, the letter stays, but its buttons no longer do anything, unless only
    /// room was missing.
    /// </summary>
    void Answer(string action)
    {
        var mail = current;
        if (mail.IsAnswered)
            return;
        mail.IsAnswered = true;
        WWWHelper.Post2GameServer(
            "/Gift/GiftAction",
            new() { ["gift_idx"] = mail.mailIndex, ["action_type"] = action },
            answer => Finish(mail, action == Yes, answer.data),
            // Full stores and lists of friends have room again later
            answer => mail.IsAnswered = answer.data.ResultCode is not ((int)ResultCode.ERR_ADD_COUNT or (int)ResultCode.ERR_MAX_OVER_LIMIT)
        );
    }

    /// <summary>Called when the server has accepted the answer, even if the window was closed in the meantime.</summary>
    void Finish(MailObject mail, bool isYes, Json answer)
    {
        var user = UserData.instance!;
        if (!mail.IsNews && !answer.Has("gift_count") && user.answerOrder.IsNews(answer, "gift_count"))
            user.AddGiftCount(-1);
        if (mail.IsRequest)
            Friendship.Notify(isYes ? FriendRules.HasAccepted : FriendRules.HasRefused, mail.sender_idx, mail.sender_idx, 1);
        if (isYes)
            PlaySound(mail);
        if (qz_mailbox.instance.OrNull() is not { } box)
            return;
        // The stores didn't have room for everything. The list reloads, because the answer also has the number of letters
        if (answer.Has("rest_in_mail"))
        {
            mail.IsAnswered = false;
            return;
        }
        if (isYes && !IsDestroyed && current == mail)
            Celebrate(box);
        box.RefreshList(mail);
    }

    static void PlaySound(MailObject mail)
    {
        var inside = mail.Inside;
        if (mail.IsRequest)
            SoundMng.Play("notice");
        else if (inside.Kind == GoodsKind.Resource)
            SoundMng.Play(inside.Number == Goods.Gems ? "gem" : "coin");
        else if (inside.Kind != GoodsKind.Unknown)
            SoundMng.Play("crate");
    }

    /// <summary>Shows the goods from the letter flying to their counters or, for a new friend, a rising heart.</summary>
    void Celebrate(qz_mailbox box)
    {
        if (!current.IsRequest)
        {
            CollectedGoods.Show(stamp.Object, current.Inside);
            return;
        }
        // The heart is attached to the window, because the letter itself is about to disappear
        var from = stamp.Object.MiddleOnScreen() - new Vector2(HeartSize / 2);
        var heart = box.Picture("heart", HeartSize).AnchorAt(0, 0, HeartSize, HeartSize, from.X, from.Y);
        World.Tweens.Shift(heart.Object.Require<Box>()).To(new(0, HeartRise), HeartSeconds).InRealTime();
        World.Tweens.Colour(heart).Alpha.To(0, HeartSeconds, Ease.InQuad).InRealTime().Then(heart.Object.Destroy);
    }
}
