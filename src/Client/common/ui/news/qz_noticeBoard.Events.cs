using SkiaSharp;

namespace Foothold.Client;

/// <summary>
/// Shows the news items one after another: events, which have a picture, and notices. An event can be hidden until tomorrow.
/// </summary>
public sealed partial class qz_noticeBoard
{
    public sealed record NoticeItem(string webLink, SKImage? webTexture, string contents);

    /// <summary>The setting that says until when each event is hidden.</summary>
    const string RecordsKey = "SHOWN_URLS";

    public List<NoticeItem> notiList = [];

    /// <summary>How many news items have been shown.</summary>
    public int noticeIndex;
    public Json shownUrls = Json.NewArray();
    public Image imageTarget = null!;
    public Label textTarget = null!;
    public Toggle donshowchecker = null!;
    public SceneObject dontshowtodaychecker = null!;
    public SceneObject showdetailbutton = null!;
    public SceneObject onscreenLinkbutton = null!;

    static string completeNoticeUrl => ServiceAddress("/API/GetNoticeList.aspx");

    public void Request()
    {
        isForceOpen = true;
        BuildEvents(webviewTransform.Object.Parent!);
        shownUrls = Json.TryParse(World.Settings.GetText(RecordsKey, "[]")) ?? Json.NewArray();
        foreach (var record in shownUrls)
            record["event_on"] = false;
        AskForEvents();
    }

    void AskForEvents() =>
        Run(PublisherService.Ask(completeNoticeUrl, _ => "ERR-GAT3", AskForEvents, answer => Run(Collect(answer ?? Json.NewObject()))));

    void BuildEvents(SceneObject page)
    {
        const float footerHeight = 117;
        webviewTransform.Fill(0, 0, 0, footerHeight);
        imageTarget = page.Picture("shop").Fill(24, 24, 24, footerHeight);
        textTarget = page.Text("", Theme.OnPaper(Theme.Strong), wrap: Wrap.Words).Fill(45, 45, 45, footerHeight);
        textTarget.Markup = false;
        var buttons = page.Row(18, along: Align.End, name: "Buttons").AtBottom(18, 84, 24, 24);
        var today = buttons.Row(15, name: "Today");
        donshowchecker = today.Switch(Lang.Get("ui_dont_show_today"), Theme.OnPaper(Theme.Body));
        dontshowtodaychecker = today.Object;
        showdetailbutton = buttons.Button(Lang.Get("ui_btn_details"), Theme.Steel, OpenItem).Sized(240, 84).Object;
        onscreenLinkbutton = buttons.Button(Lang.Get("ui_btn_go"), Theme.Steel, OpenItem).Sized(240, 84).Object;
        buttons.Button(Lang.Get("ui_btn_next"), Theme.Amber, ShowNext).Sized(240, 84);
    }

    IEnumerator<Wait> Collect(Json answer)
    {
        foreach (var one in answer["Event"]["List"].Take(answer["Event"]["Count"].Int))
        {
            var link = one["Link"].Text;
            var picture = World.Transfers.Get(one["URL"].Text, WWWHelper.REQ_TIMEOUT_LONG);
            yield return Wait.For(picture);
            if (IsDue(link))
                notiList.Add(new(link, picture is { Error: null, Status: 200 } ? SKImage.FromEncodedData(picture.Body) : null, "EVENT"));
        }
        foreach (var one in answer["Notice"]["List"].Take(answer["Notice"]["Count"].Int))
            notiList.Add(new(one["Link"].Text, null, one["URL"].Text));
        ShowNext();
    }

    /// <summary>Whether an event should be shown today. If it is new, it is added to the records.</summary>
    internal bool IsDue(string link)
    {
        var now = Math.Floor(TFUtil.Time());
        var record = shownUrls.FirstOrDefault(record => record["URL"].Text == link);
        if (record is null)
        {
            record = Json.NewObject();
            record["URL"] = link;
            record["donshowuntil"] = now - 1;
            shownUrls.Add(record);
        }
        record["event_on"] = true;
        return now > record["donshowuntil"].Double;
    }

    void Postpone(string link)
    {
        foreach (var record in shownUrls.Where(record => record["URL"].Text == link))
            record["donshowuntil"] = Math.Floor(TFUtil.Time()) + TFUtil.daybase;
    }

    /// <summary>Opens the page that the current item links to, in place of the item.</summary>
    void OpenItem()
    {
        imageTarget.Object.Active = false;
        textTarget.Object.Active = false;
        OpenLink(notiList[noticeIndex - 1].webLink, null, 1);
    }

    public void ShowNext()
    {
        if (noticeIndex > 0 && donshowchecker.IsOn)
            Postpone(notiList[noticeIndex - 1].webLink);
        RemoveWeb();
        noticeLoading.Active = false;
        if (noticeIndex < notiList.Count)
            Show(notiList[noticeIndex++]);
        else
            EndEvents();
    }

    void Show(NoticeItem item)
    {
        var isEvent = item.webTexture is not null;
        webviewButton.Active = true;
        imageTarget.CustomPicture = item.webTexture is null ? null : new TexturePicture(item.webTexture);
        imageTarget.Object.Active = isEvent;
        textTarget.Text = item.contents;
        textTarget.Object.Active = !isEvent;
        donshowchecker.IsOn = false;
        dontshowtodaychecker.Active = isEvent;
        onscreenLinkbutton.Active = isEvent;
        showdetailbutton.Active = !isEvent;
    }

    void EndEvents()
    {
        isNoticeBoardOn = false;
        World.Settings.SetText(RecordsKey, shownUrls.ToString());
        Object.Destroy();
        Log.Debug("notiboard - off");
        qz_tutorialmanager.instance.OrNull()?.CheckTutorial("1", false);
    }
}
