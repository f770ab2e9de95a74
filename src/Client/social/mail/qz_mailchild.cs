namespace Foothold.Client;

/// <summary>A letter in the box. What lies in it or who has sent it is on the stamp, and its key does what it asks for.</summary>
public sealed partial class qz_mailchild : Component
{
    public const float High = 135;
    const string System = "SYSTEM";

    public static readonly Template Template = new("UI/Final/MailObject", row => row.Add<qz_mailchild>().Build());

    public MailObject current = new();
    public Label senderName = null!, mailTitle = null!, previewText = null!, targetTime = null!, targetText = null!;
    public Button receiveButton = null!, acceptButton = null!, rejectButton = null!, detailButton = null!;
    Surface letter = null!, stamp = null!, face = null!, mark = null!;
    Image picture = null!;

    void Build()
    {
        letter = Object.Add<Surface>();
        stamp = this.Surface(PeopleSurfaces.Stamp(Look.SkyLow), "Stamp").Hang(0, .5f, 102, 102, 24);
        picture = stamp.Picture("gold", 69).Hang(.5f, .5f, 69, 69);
        face = stamp.Person(0, 0, 72).Hang(.5f, .5f, 72, 72);
        mark = stamp.Surface(Recipes.Tag(), "Amount").Hang(.5f, 0, 0, 33, 0, -6);
        mark.Object.Add<Row>(row => row.Padding = new(12, 0));
        targetText = mark.Text("", Look.OnDark(Look.Small, Weight.Heavy), Align.Center);
        mailTitle = this.Text("", Look.OnPaper(Look.Strong, Weight.Heavy)).AtTop(18, 39, 150, 450);
        var line = this.Row(9, name: "Sender").AtTop(57, 27, 150, 450);
        senderName = line.Text("", Look.OnPaper(Look.Small, Weight.Heavy).In(Look.Level));
        line.Picture("clock", 24);
        targetTime = line.Text("", Look.Quiet(Look.Tiny));
        previewText = this.Text("", Look.Quiet(Look.Small)).AtTop(87, 33, 150, 450);
        var keys = this.Row(12, along: Align.End, name: "Keys").AtEnd(24, 414);
        rejectButton = keys.Key(Lang.Get("ui_btn_refuse"), Look.Steel, () => { }, size: Look.Body).Sized(186, 81);
        acceptButton = keys.Key(Lang.Get("ui_btn_accept"), Look.Green, () => { }, size: Look.Body).Sized(210, 81);
        receiveButton = keys.Key(Lang.Get("ui_btn_collect"), Look.Green, () => { }, size: Look.Body).Sized(210, 81);
        detailButton = keys.Key(Lang.Get("ui_btn_details"), Look.Steel, () => { }, size: Look.Body).Sized(210, 81);
    }

    public void SetMail(MailObject mail)
    {
        current = mail;
        var (isPerson, hasGoods) = (mail.sender_idx > 0, mail.picture.Length > 0);
        letter.Recipe = PeopleSurfaces.Letter(mail.mailType == "N");
        stamp.Recipe = PeopleSurfaces.Stamp(isPerson ? Look.PaperEdge : mail.picture switch { "gem" => Look.Gem, "gold" => Look.Gold, "" => Look.Olive, _ => Look.FaceLow });
        (face.Object.Active, picture.Object.Active, mark.Object.Active) = (isPerson, !isPerson, hasGoods);
        if (isPerson) face.ShowPerson(mail.sender_idx);
        else picture.Picture = hasGoods ? mail.picture : "officer";
        (mailTitle.Text, previewText.Text, targetText.Text, targetTime.Text) = (mail.mailTitle, Markup.Escape(mail.previewText), mail.amount, mail.deleteTime);
        senderName.Text = mail.senderName == System ? Lang.Get("ui_tutorial_us_adjutant_name") : Markup.Escape(mail.senderName);
        // Two keys need more room than one
        previewText.AtTop(87, 33, 150, mail.Tab == 2 ? 450 : 252);
        (acceptButton.Object.Active, rejectButton.Object.Active) = (mail.Tab == 2, mail.Tab == 2);
        (receiveButton.Object.Active, detailButton.Object.Active) = (mail.Tab == 3, mail.Tab == 1);
    }
}
