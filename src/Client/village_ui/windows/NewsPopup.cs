namespace Foothold.Client.pell;

/// <summary>
/// Advice for the first few days, page by page, and tips after that. The window turns its pages by itself.
/// </summary>
public sealed class NewsPopup : Component
{
    public static readonly Template Template = new("UI/Final/News_popup", root => root.OnCanvas(Screens.Popups).Add<NewsPopup>().Build());

    /// <summary>The command centre's highest level at which players still get the advice for newcomers.</summary>
    const int NewcomersCentre = 4;

    const string SeenSetting = "newsSeen";

    public SceneObject[] news = [];
    public Toggle[] toggles = [];
    public float changeSec = 5;
    double timer;
    int currntNum;

    void Build()
    {
        var window = this.Window(Window.Medium, Lang.Get("ui_option_news"), Close, strip: Window.TabStrip);
        var tabs = window.Strip.Tabs(
            ClickkNew,
            360,
            (Lang.Get("ui_news_base"), "hammer"),
            (Lang.Get("ui_news_front"), "battle"),
            (Lang.Get("ui_news_army"), "helmet")
        );
        toggles = [tabs[0], tabs[1], tabs[2]];
        news =
        [
            Page(
                "ui_news_base_desc",
                "ui_loading_manage_tip_12",
                place => place.Scene(PictureNames.Of(IsNewcomer ? "*-command-centre" : "*-watchtower", null, FieldScene.Side), zoom: 1.3f)
            ),
            Page("ui_news_front_desc", "ui_loading_manage_tip_20", place => place.Painting(Nations.Attack("landing"))),
            Page("ui_news_army_desc", "ui_loading_manage_tip_10", place => place.Painting(Nations.Attack("faces-boat"))),
        ];

        SceneObject Page(string atFirst, string later, Func<Box, Surface> picture)
        {
            var page = window.Page.Group(atFirst);
            picture(page.Group("Picture").Fill(45, 45, 45, 180)).Fill();
            page.Text(Advice(atFirst, later), Theme.OnPaper(Theme.Strong), Align.Center, Wrap.Words).AtBottom(30, 126, 60, 60);
            return page.Object;
        }
    }

    /// <summary>Whether the news has changed since the player last saw it.</summary>
    public static bool IsNew => World.Current.Settings.GetText(SeenSetting) != Edition;

    static string Edition => IsNewcomer ? "newcomers" : "tips";

    static bool IsNewcomer => UserData.instance!.commandLv <= NewcomersCentre;

    static string Advice(string atFirst, string later) => Lang.Get(IsNewcomer ? atFirst : later);

    protected override void OnCreated()
    {
        World.Settings.SetText(SeenSetting, Edition);
        ClickkNew(0);
    }

    public void ClickkNew(int i)
    {
        for (var page = 0; page < news.Length; page++)
            news[page].Active = page == i;
        currntNum = i;
        timer = Clock.Time + changeSec;
    }

    protected override void OnFrame()
    {
        // The player has gone into a battle before reading the news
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
