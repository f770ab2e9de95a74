using SkiaSharp;

namespace Foothold.Client;

/// <summary>
/// A letter in the mailbox. Its stamp shows what is inside or who sent it, and its buttons answer it. The list reuses its rows for
/// other letters, so anything waiting for an answer has to remember which letter it was.
/// </summary>
public sealed partial class qz_mailchild : Component
{
    public const float Height = 135;

    public static readonly Template Template = new("UI/Final/MailObject", row => row.Add<qz_mailchild>().Build());

    public MailObject current = null!;
    public Label senderName = null!;
    public Label mailTitle = null!;
    public Label previewText = null!;
    public Label targetTime = null!;
    public Label targetText = null!;
    public Button receiveButton = null!;
    public Button acceptButton = null!;
    public Button rejectButton = null!;
    public Button detailButton = null!;
    public Button deleteButton = null!;
    Surface letter = null!;

    /// <summary>The whole letter, which can be pressed if there is more to read.</summary>
    Button news = null!;
    Image clock = null!;

    // The square at the start of the row, with a picture or a face
    Surface stamp = null!;
    Surface face = null!;
    Image picture = null!;

    /// <summary>The tag with the amount of the goods inside.</summary>
    Surface amountTag = null!;

    void Build()
    {
        letter = Object.Add<Surface>();
        news = Object.Add<Button>();
        news.Clicked += Detail;

        stamp = this.Surface(PeopleSurfaces.Stamp(Theme.SkyLow), "Stamp").AnchorAt(0, .5f, 102, 102, 24);
        picture = stamp.Picture("gold", 69).AnchorAt(.5f, .5f, 69, 69).Hint(() => new PopupIntelActive.SpyRewardItem(current.Inside).Name);
        face = stamp.Person(0, 0, 72).AnchorAt(.5f, .5f, 72, 72);
        amountTag = stamp.Surface(Recipes.Tag(), "Amount").AnchorAt(.5f, 0, 0, 33, 0, -6);
        amountTag.AsRow(padding: new(12, 0));
        targetText = amountTag.Text("", Theme.OnDark(Theme.Small, Weight.Heavy), Align.Center);

        mailTitle = this.Text("", Theme.OnPaper(Theme.Strong, Weight.Heavy)).AtTop(18, 39, 150, 450);
        var line = this.Row(9, name: "Sender").AtTop(57, 27, 150, 450);
        senderName = line.Text("", Theme.OnPaper(Theme.Small, Weight.Heavy).In(Theme.Level));
        clock = line.Picture("clock", 24);
        targetTime = line.Text("", Theme.Quiet(Theme.Tiny));
        previewText = this.Text("", Theme.Quiet(Theme.Small), wrap: Wrap.Twice).AtTop(81, 45, 150, 450);

        var buttons = this.Row(12, along: Align.End, name: "Buttons").AtEnd(24, 414);
        rejectButton = buttons.Button(Lang.Get("ui_btn_refuse"), Theme.Steel, Reject, size: Theme.Body).Sized(186, 81);
        acceptButton = buttons.Button(Lang.Get("ui_btn_accept"), Theme.Green, Accept, size: Theme.Body).Sized(210, 81);
        receiveButton = buttons.Button(Lang.Get("ui_btn_collect"), Theme.Green, Receive, size: Theme.Body).Sized(210, 81);
        receiveButton.CountsQuickClicks = true;
        detailButton = buttons.Button(Lang.Get("ui_btn_details"), Theme.Steel, Detail, size: Theme.Body).Sized(210, 81);
        deleteButton = buttons.Button(Lang.Get("ui_btn_delete"), Theme.Steel, Delete, size: Theme.Body).Sized(186, 81);
    }

    public void SetMail(MailObject mail)
    {
        current = mail;
        letter.Recipe = PeopleSurfaces.Letter(mail.IsNews);
        mailTitle.Text = mail.IsRequest ? Lang.Get("ui_friend_sub_request_friend") : Lang.Get(mail.mailTitle);
        previewText.Text = Markup.Escape(mail.previewText);
        targetTime.ShowTimeLeft(mail.deleteTime);
        clock.Object.Active = targetTime.Object.Active = !mail.IsKept;
        senderName.Text = mail.IsFromSystem ? Nations.AdjutantName : Markup.Escape(mail.senderName);
        ShowStamp(mail);
        ShowButtons(mail);
    }

    /// <summary>Shows what is in the letter or, if it is empty, who wrote it.</summary>
    void ShowStamp(MailObject mail)
    {
        var inside = mail.Inside;
        var hasGoods = inside.Kind != GoodsKind.Unknown;
        var showsFace = !hasGoods && mail.sender_idx > 0 && !mail.IsFromSystem;
        stamp.Recipe = PeopleSurfaces.Stamp(showsFace ? Theme.PaperEdge : ColourOf(inside));
        face.Object.Active = showsFace;
        if (showsFace)
            face.ShowPerson(mail.sender_idx, mail.level);
        picture.Object.Active = !showsFace;
        picture.Picture = hasGoods ? new PopupIntelActive.SpyRewardItem(inside).Picture : Nations.Adjutant;
        amountTag.Object.Active = hasGoods;
        targetText.Text = TFUtil.NumberFormat(mail.rewardAmount);
    }

    static SKColor ColourOf(Goods inside) =>
        inside.Kind switch
        {
            GoodsKind.Unknown => Theme.Olive,
            GoodsKind.Resource => inside.Number == Goods.Gems ? Theme.Gem : Theme.Gold,
            _ => Theme.FaceLow,
        };

    void ShowButtons(MailObject mail)
    {
        acceptButton.Object.Active = mail.IsRequest;
        rejectButton.Object.Active = mail.IsRequest;
        detailButton.Object.Active = news.Interactable = mail.IsNews;
        deleteButton.Object.Active = mail.IsMessage;
        receiveButton.Object.Active = !mail.IsRequest && !mail.IsNews && !mail.IsMessage;
        // Two buttons need more room than one
        previewText.AtTop(81, 45, 150, mail.IsRequest ? 450 : 252);
    }
}
