using SkiaSharp;

namespace Foothold.Client;

/// <summary>
/// Another kind of board: events and notices one after the other. What the player doesn't want to see again today is remembered.
/// </summary>
public sealed partial class qz_noticeBoard
{
    public sealed record NoticeItem(string webLink, SKImage? webTexture, string contents);

    const string RecordsKey = "SHOWN_URLS";

    public List<NoticeItem> notiList = [];
    public int noticeIndex;
    public Json shownUrls = Json.NewArray();
    public Image imageTarget = null!;
    public Label textTarget = null!;
    public Toggle donshowchecker = null!;
    public SceneObject dontshowtodaychecker = null!;
    public SceneObject showdetailbutton = null!;
    public SceneObject onscreenLinkbutton = null!;

    static string completeNoticeUrl => Service("/API/GetNoticeList.aspx");

    public void ForceOpen()
    {
        isForceOpen = true;
        CheckNotice();
    }

    public bool HandleBackbutton()
    {
        if (!isNoticeBoardOn)
            return false;
        ForceClose();
        return true;
    }

    public void Backbutton() => webview.OrNone()?.GoBack();

    public void Request()
    {
        isForceOpen = true;
        BuildEvents(webviewTransform.Object.Parent!);
        ReadRecords();
        AskForEvents();
    }

    void AskForEvents() => Run(Ask(completeNoticeUrl, "ERR-GAT3", AskForEvents, answer => Run(Collect(answer))));

    void BuildEvents(SceneObject page)
    {
        imageTarget = page.Picture("shop").Fill(24, 24, 24, 117);
        textTarget = page.Text("", Look.OnPaper(Look.Strong), wrap: Wrap.Words).Fill(45, 45, 45, 117);
        var foot = page.Row(18, along: Align.End).AtBottom(18, 84, 24, 24);
        var today = foot.Row(15);
        donshowchecker = today.Switch(false);
        today.Text(Lang.Get("ui_dont_show_today"), Look.OnPaper(Look.Body));
        dontshowtodaychecker = today.Object;
        showdetailbutton = foot.Key(Lang.Get("ui_btn_details"), Look.Steel, OpenItem).Sized(240, 84).Object;
        onscreenLinkbutton = foot.Key(Lang.Get("ui_btn_go"), Look.Steel, OpenItem).Sized(240, 84).Object;
        foot.Key(Lang.Get("ui_btn_next"), Look.Amber, ShowNext).Sized(240, 84);
        foreach (var part in (Component[])[imageTarget, textTarget, foot])
            part.Object.Active = false;
    }

    void OpenItem() => OpenLink(notiList[noticeIndex - 1].webLink, null, 1);

    void ReadRecords()
    {
        shownUrls = Json.TryParse(World.Settings.GetText(RecordsKey, "[]")) ?? Json.NewArray();
        foreach (var record in shownUrls)
            record["event_on"] = false;
    }

    IEnumerator<Wait> Collect(Json answer)
    {
        var now = Math.Floor(TFUtil.Time());
        for (var i = 0; i < answer["Event"]["Count"].Int; i++)
        {
            var one = answer["Event"]["List"][i];
            var link = one["Link"].Text;
            var picture = World.Transfers.Get(one["URL"].Text, WWWHelper.REQ_TIMEOUT_LONG);
            yield return Wait.For(picture);
            var record = shownUrls.FirstOrDefault(record => record["URL"].Text == link);
            var isWanted = record is null || now > record["donshowuntil"].Double;
            if (record is null)
            {
                record = Json.NewObject();
                record["URL"] = link;
                record["donshowuntil"] = now - 1;
                shownUrls.Add(record);
            }
            record["event_on"] = true;
            if (isWanted)
                notiList.Add(new(link, picture is { Error: null, Status: 200 } ? SKImage.FromEncodedData(picture.Body) : null, "EVENT"));
        }
        for (var i = 0; i < answer["Notice"]["Count"].Int; i++)
        {
            var one = answer["Notice"]["List"][i];
            notiList.Add(new(one["Link"].Text, null, one["URL"].Text));
        }
        ShowNext();
        noticeLoading.Active = false;
    }

    public void ShowNext()
    {
        if (noticeIndex > 0 && donshowchecker.IsOn)
            foreach (var record in shownUrls.Where(record => record["URL"].Text == notiList[noticeIndex - 1].webLink))
            {
                record["event_on"] = true;
                record["donshowuntil"] = Math.Floor(TFUtil.Time()) + TFUtil.daybase;
            }
        if (noticeIndex >= notiList.Count)
        {
            isNoticeBoardOn = false;
            World.Settings.SetText(RecordsKey, shownUrls.ToString());
            Object.Destroy();
            Log.Debug("notiboard - off");
            qz_tutorialmanager.instance.OrNone()?.CheckTutorial("1", false);
            return;
        }
        var item = notiList[noticeIndex++];
        var isEvent = item.webTexture is not null;
        webviewButton.Active = true;
        donshowchecker.Object.Parent!.Parent!.Active = true;
        imageTarget.Pixels = item.webTexture;
        donshowchecker.IsOn = false;
        imageTarget.Object.Active = isEvent;
        dontshowtodaychecker.Active = isEvent;
        onscreenLinkbutton.Active = isEvent;
        textTarget.Object.Active = !isEvent;
        showdetailbutton.Active = !isEvent;
        if (!isEvent)
            textTarget.Text = item.contents;
    }
}
