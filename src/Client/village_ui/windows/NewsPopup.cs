namespace Foothold.Client.pell;

/// <summary>
/// What there is to do in the first days, page by page, and tips for whoever is past them. It turns its pages by itself.
/// </summary>
public sealed class NewsPopup : Component
{
    public static readonly Template Template = new("UI/Final/News_popup", root => root.OnCanvas(Screens.Popups).Add<NewsPopup>().Build());

    /// <summary>Whoever has a better command centre knows already what newcomers are told.</summary>
    const int NewcomersCentre = 4;

    public SceneObject[] news = [];
    public Toggle[] toggles = [];
    public float changeSec = 5;
    double timer;
    int currntNum;

    void Build()
    {
        this.Dim();
        var window = this.Case(Case.Medium, Lang.Get("ui_option_news"), strip: Case.TabStrip);
        window.Closing += Close;
        (string Words, string Icon, Action<Box> Show, string Text)[] pages =
        [
            (
                Lang.Get("ui_news_base"),
                "hammer",
                place => place.Scene(Looks.Of("*-command-centre", null, FieldScene.Side), zoom: 1.3f).Fill(),
                Advice("ui_news_base_desc", "ui_loading_manage_tip_12")
            ),
            (
                Lang.Get("ui_news_front"),
                "battle",
                place => place.Painting("landing").Fill(),
                Advice("ui_news_front_desc", "ui_loading_manage_tip_20")
            ),
            (
                Lang.Get("ui_news_army"),
                "helmet",
                place => place.Painting("faces-boat").Fill(),
                Advice("ui_news_army_desc", "ui_loading_manage_tip_10")
            ),
        ];
        var tabs = window.Strip.Tabs(ClickkNew, 360, [.. pages.Select(page => (page.Words, page.Icon))]);
        toggles = [.. pages.Select((_, i) => tabs[i])];
        news =
        [
            .. pages.Select(page =>
            {
                var sheet = window.Page.Group(page.Words);
                page.Show(sheet.Group("Picture").Fill(45, 45, 45, 180));
                sheet.Text(page.Text, Look.OnPaper(Look.Strong), Align.Center, Wrap.Words).AtBottom(30, 126, 60, 60);
                return sheet.Object;
            }),
        ];
    }

    static string Advice(string atFirst, string later) => Lang.Get(UserData.instance!.commandLv <= NewcomersCentre ? atFirst : later);

    protected override void OnCreated() => ClickkNew(0);

    public void ClickkNew(int i)
    {
        for (var page = 0; page < news.Length; page++)
            news[page].Active = page == i;
        currntNum = i;
        timer = Clock.Time + changeSec;
    }

    protected override void OnFrame()
    {
        // Somebody found the way to a battle before he had read it
        if (TFGrid.instance.Exists() && !TFGrid.gridMyVill)
        {
            Close();
            return;
        }
        if (Clock.Time <= timer)
            return;
        toggles[(currntNum + 1) % news.Length].IsOn = true;
        timer = Clock.Time + changeSec;
    }

    public void Close() => Object.Destroy();
}
