namespace Foothold.Client;

/// <summary>The publisher's news: shown after the first login, and whenever the player asks for it.</summary>
public sealed partial class qz_noticeBoard : Component, ILeavable
{
    sealed class SessionState
    {
        public bool isOnToday;
        public bool isNoticeBoardOn;
    }

    public delegate void OnNoticeEnd();

    public static readonly Template Template = new("UI_2/NoticeBoard", root => root.OnCanvas(Screens.Popups).Add<qz_noticeBoard>().Build());

    /// <summary>Whether the news has already been requested in this session.</summary>
    public static ref bool isOnToday => ref Session.Now.Of<SessionState>().isOnToday;

    /// <summary>Whether a notice board is open. Other greetings wait until it is closed.</summary>
    public static ref bool isNoticeBoardOn => ref Session.Now.Of<SessionState>().isNoticeBoardOn;
    public static qz_noticeBoard? instance => World.The<qz_noticeBoard>();

    public bool isNoticeBoard = true;
    public bool isForceOpen;
    public OnNoticeEnd? one;
    public Label title = null!;
    public Box webviewTransform = null!;
    public SceneObject webviewButton = null!;
    public SceneObject noticeLoading = null!;
    WebView? webview;

    static string ServiceAddress(string path) =>
        PublisherService.Address(
            path,
            $"market={GamePlatform.Market}&zone=1&lang={World.Current.Language.Name}&country={LoginMng.Country}"
        );

    static string checknoticeUrl => ServiceAddress("/api/baseinfo");
    static string ournoticeUrl => ServiceAddress("/lobbylist");

    void Build()
    {
        // The frame is part of what is hidden: on most days there is no news, and then nothing may be visible
        webviewButton = this.Group("Board").Object;
        var window = webviewButton.Window(Window.Medium, Lang.Get("ui_option_news"), ForceClose);
        title = window.Title;
        webviewTransform = window.Page.Group("Web");
        noticeLoading = this.Group("Loading").Object;
        noticeLoading.Active = false;
        webviewButton.Active = false;
    }

    protected override void OnStarted()
    {
        if (!isNoticeBoard || isForceOpen)
            return;
        if (isOnToday)
        {
            ForceClose();
            return;
        }
        webviewButton.Active = false;
        isOnToday = true;
        CheckNotice();
    }

    void CheckNotice()
    {
        isNoticeBoardOn = true;
        noticeLoading.Active = true;
        Run(PublisherService.Ask(checknoticeUrl, _ => "ERR-GAT2", CheckNotice, ShowNews));
    }

    /// <summary>Opens the news if there is any. An answer that can't be read counts as no news.</summary>
    void ShowNews(Json? answer)
    {
        noticeLoading.Active = false;
        if (answer?["data"]["lobby"].Bool == true)
            OpenLink(ournoticeUrl, null, 1);
        else
            ForceClose();
    }

    public void ForceOpenNoticeWithType(int opentype) => ForceOpenWithUrl(ournoticeUrl, opentype);

    public void ForceOpenWithUrl(string url, int opentype)
    {
        isForceOpen = true;
        OpenLink(url, null, opentype);
    }

    /// <summary>Closes the board. The login waits for that: its callback is only called here.</summary>
    public void ForceClose()
    {
        isNoticeBoardOn = false;
        Object.Destroy();
        one?.Invoke();
    }

    void ILeavable.Leave() => ForceClose();

    /// <param name="opentype">0 keeps the page hidden until it has loaded.</param>
    public void OpenLink(string url, SceneObject? closeobjectWithThis, int opentype)
    {
        RemoveWeb();
        webview = webviewTransform.Put<WebView>();
        InitWebViewObject(webview);
        if (opentype is < 0 or > 2)
            return;
        if (opentype == 0)
        {
            webview.Object.Active = false;
            webview.Loaded += _ =>
            {
                webview.Object.Active = true;
                noticeLoading.Active = false;
            };
        }
        else
            noticeLoading.Active = false;
        OpenUrl(webview, url);
        webviewButton.Active = true;
    }

    static void InitWebViewObject(WebView view)
    {
        view.Failed += why => Log.Warning($"CallOnError[{why}]");
        view.Loaded += page => Log.Debug($"CallOnLoaded[{page}]");
    }

    void RemoveWeb() => webview.OrNull()?.Object.Destroy();

    static void OpenUrl(WebView view, string url) => view.LoadUrl(url);
}
