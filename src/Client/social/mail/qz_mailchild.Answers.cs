namespace Foothold.Client;

/// <summary>What the keys of a letter do.</summary>
public sealed partial class qz_mailchild
{
    const string Yes = "Y";
    const string No = "N";
    const float HeartSize = 84;
    const float HeartRises = 60;
    const double HeartSeconds = 0.6;

    public void Receive() => Answer(Yes);

    public void Delete() => Answer(No);

    public void Accept() => Answer(Yes);

    public void Reject() => Answer(No);

    /// <summary>The whole of a text that has no room in its line.</summary>
    public void Detail() => PopUp.ShowAlert(Markup.Escape(current.previewText));

    /// <summary>Sends the answer to this letter. If the server refuses it, the letter stays, but its keys do nothing any more.</summary>
    void Answer(string action)
    {
        var mail = current;
        if (mail.IsAnswered)
            return;
        mail.IsAnswered = true;
        WWWHelper.Post2GameServer(
            "/Gift/GiftAction",
            new() { ["gift_idx"] = mail.mailIndex, ["action_type"] = action },
            answer => Finish(mail, action == Yes, answer.data)
        );
    }

    /// <summary>The server has taken the answer. That counts even if the window was closed meanwhile.</summary>
    void Finish(MailObject mail, bool isYes, Json answer)
    {
        if (!answer.Has("gift_count"))
            UserData.instance!.AddGiftCount(-1);
        if (mail.IsRequest)
            Friendship.Tell(isYes ? FriendTerms.HasAccepted : FriendTerms.HasRefused, mail.sender_idx, mail.sender_idx, 1);
        if (isYes)
            PlaySound(mail);
        if (qz_mailbox.instance.OrNone() is not { } box)
            return;
        // The stores had no room for all of it
        if (answer.Has("rest_in_mail"))
        {
            box.GetMail();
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

    /// <summary>What was in the letter flies to its counter; from a new friend a heart rises.</summary>
    void Celebrate(qz_mailbox box)
    {
        if (!current.IsRequest)
        {
            Takings.Take(stamp.Object, current.Inside);
            return;
        }
        // It belongs to the window: the letter itself is gone in a moment
        var from = stamp.Object.MiddleOnScreen() - new Vector2(HeartSize / 2);
        var heart = box.Picture("heart", HeartSize).Hang(0, 0, HeartSize, HeartSize, from.X, from.Y);
        World.Tweens.Shift(heart.Object.Need<Box>()).To(new(0, HeartRises), HeartSeconds).InRealTime();
        World.Tweens.Colour(heart).Alpha.To(0, HeartSeconds, Ease.InQuad).InRealTime().Then(heart.Object.Destroy);
    }
}
