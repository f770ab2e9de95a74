using SkiaSharp;

namespace Foothold.Client;

/// <summary>The shop: a market street by the harbour, with a page behind each stall.</summary>
public sealed partial class UiShop : BackBtnControl, IPooled
{
    /// <summary>The pages in the order of their tabs.</summary>
    enum Page
    {
        Street,
        Boxes,
        Shields,
        Builders,
        Gems,
    }

    // The numbers with which callers choose a page. The market is a window of its own
    const int Street = 0;
    const int Gems = 1;
    const int Shields = 2;
    const int Market = 5;
    internal const int Boxes = 6;
    internal const int Builders = 7;

    public static readonly Template Template = new("UI_2/Ui_Shop", root => root.Add<UiShop>().Build())
    {
        Sample = root => root.Require<UiShop>().Init(Street, ""),
    };

    public static UiShop? _instance => World.The<UiShop>();

    public SceneObject layer_main = null!;
    public SceneObject layer_dia = null!;
    public SceneObject layer_walker = null!;
    public SceneObject layer_shield = null!;
    public SceneObject layer_arnory = null!;
    public Label scvCountText = null!;
    public int maxScv = 5;
    SceneObject[] layerList = [];
    SceneObject stalls = null!;
    Tabs tabs = null!;
    Label purse = null!;
    Label marketLeft = null!;
    Label shieldLeft = null!;
    Label savedAmount = null!;
    Bar savingsBar = null!;
    Image savingsIcon = null!;

    void Build()
    {
        blackmarketscript.OpenSpec();
        Object.OnCanvas(Screens.Popups);
        var window = this.Window(Window.Full, Lang.Get("ui_btn_shop"), Close, strip: Window.TabStrip);
        layer_main = window.Page.Group("Street").Fill(15, 15, 15, 15).Object;
        layer_dia = window.Page.Group("Gems").Fill(24, 24, 24, 24).Object;
        layer_walker = window.Page.Group("Builders").Fill(24, 24, 24, 24).Object;
        layer_shield = window.Page.Group("Shields").Fill(24, 24, 24, 24).Object;
        layer_arnory = window.Page.Group("Boxes").Fill(24, 24, 24, 24).Object;
        layerList = [layer_main, layer_arnory, layer_shield, layer_walker, layer_dia];
        BuildStreet();
        BuildWalker();
        BuildGems();
        layer_shield.Add<shieldMarketLayer>().Build();
        layer_arnory.Add<pell.LayerArnory>().Build();
        tabs = window.Strip.Tabs(
            page => ShowPage((Page)page),
            285,
            (Lang.Get("ui_btn_shop"), "shop"),
            (Lang.Get("ui_bmshop_ctg_pkg_title"), "crate"),
            (Lang.Get("ui_shop_shields"), "shield"),
            (Lang.Get("ui_shop_builders"), "hammer"),
            (Lang.Get("ui_gems"), "gem")
        );
        purse = window.Strip.Gems();
    }

    void BuildStreet()
    {
        layer_main.Surface(GoodsSurfaces.Quay(), "Quay");
        var row = layer_main.Row(24, along: Align.Center, name: "Stalls").Fill(27, 90, 27, 30);
        stalls = row.Object;
        marketLeft = Stall(row, "market", "ui_shop_market", BlackMarket).Fact("clock", Lang.Get("ui_chshop_dailyshop_guide_desc"));
        var cheapest = blackmarketscript.marketItemListSpec["unit"].Min(box => blackmarketscript.marketItemSpec[box].price);
        Stall(row, "boxes", "ui_bmshop_ctg_pkg_title", Arnory).Fact("gem", Lang.Get("ui_shop_from", TFUtil.NumberFormat(cheapest)));
        shieldLeft = Stall(row, "shields", "ui_shop_shields", Shield).Fact("shield", "");
        var goal = Stall(row, "builders", "ui_shop_builders", Walker);
        savingsBar = goal.Progress(0, Theme.Gem).Fill(9, 9, 117, 9);
        savedAmount = savingsBar.Text("", Theme.OnField(Theme.Body), Align.Center).Fill(51, 0, 9, 0);
        savingsIcon = savingsBar.Picture("gem", 36).AnchorAt(0, .5f, 36, 36, 9);
        var count = goal.Row(6, along: Align.Center, name: "Count").AtEnd(6, 108);
        count.Picture("hammer", 33);
        scvCountText = count.Text("", Theme.OnDark(Theme.Body));
    }

    /// <summary>Lets the stalls pop up one after another.</summary>
    void AnimateStalls()
    {
        foreach (var (i, stall) in stalls.Children.Index())
            World.Tweens.Shift(stall.Require<Box>()).Stop().From(new(0, -24), .3, Ease.OutBack).After(.08 * i).InRealTime();
    }

    /// <summary>
    /// Builds a stall, which opens a page when its goods, its sign or the plate below are pressed. Returns that plate, for the stall's
    /// news.
    /// </summary>
    static Surface Stall(Row street, string name, string words, Action open)
    {
        var all = street.Group(name).Sized(408, 678);
        var stall = all.Put<Button>("Stall").AtTop(-24, 504, -48, -48);
        stall.Clicked += open;
        stall.Entered += () => World.Current.Tweens.Scale(stall.Object).Stop().To(new(1.04f), .1).InRealTime();
        stall.Left += () => World.Current.Tweens.Scale(stall.Object).Stop().To(Vector3.One, .1).InRealTime();
        stall.Picture(GoodsParts.PictureOf($"stall-{name}")).Fill();
        // The picture is wider than its stall, and lets clicks through
        stall.Tint(SKColors.Transparent).Fill(48, 0, 48, 0);
        all.Button(Lang.Get(words), Theme.Field, open, size: Theme.Heading).AtBottom(93, 96, 24, 24);
        var plate = all.Plate("Now", 12).AtBottom(12, 66, 42, 42);
        plate.Object.Add<Button>().Clicked += open;
        return plate;
    }

    /// <summary>Opens a page. Tabs only report changes, so a page that is already open is shown again here.</summary>
    void OpenPage(Page page)
    {
        if (tabs.Selected == (int)page)
            ShowPage(page);
        else
            tabs.Selected = (int)page;
    }

    public void ResetLayer()
    {
        foreach (var layer in layerList)
            layer.Active = false;
    }

    void ShowPage(Page page)
    {
        ResetLayer();
        layerList[(int)page].Active = true;
        if (page == Page.Shields)
            layer_shield.Require<shieldMarketLayer>().Init();
        if (page == Page.Boxes)
            layer_arnory.Require<pell.LayerArnory>().Init();
        GetControl().Clear();
        if (page == Page.Street)
            AnimateStalls();
        else
            GetControl().Push(Back);
        Refresh();
    }

    protected override void OnCreated()
    {
        Back();
        this.Shows(Refresh, "user", "engineer");
        shieldLeft.ShowTime(() => qz_shieldinfo.LeftWords);
        this.CallAt(0, AskMarket);
    }

    void IPooled.Open(int tab, Building? building) => Init(Math.Max(Street, tab), "random");

    /// <param name="parts">The item that the market should show first.</param>
    public void Init(int type, string parts)
    {
        Action? open = type switch
        {
            Street => Back,
            Gems => () => OpenPage(Page.Gems),
            Shields => Shield,
            Builders => Walker,
            Market => () => OpenBlackMarket(parts),
            Boxes => Arnory,
            _ => null,
        };
        if (open is null)
            return;
        var wasOpen = Object.Active;
        Object.Active = true;
        open();
        // If the shop was opened at this page, the back button closes it. Otherwise players return to the street
        if (!wasOpen)
            GetControl().Clear();
    }

    public void Back() => OpenPage(Page.Street);

    public void Walker() => OpenPage(Page.Builders);

    public void Shield() => OpenPage(Page.Shields);

    public void Arnory() => OpenPage(Page.Boxes);

    public void BlackMarket() => OpenBlackMarket("random");

    public void OpenBlackMarket(string partstype) => blackmarketscript.Open(partstype);

    /// <summary>Asks the server when the market will have new offers.</summary>
    void AskMarket()
    {
        // There is no server when the window is shown on its own
        if (!WWWHelper.instance.Exists())
            return;
        WWWHelper.Post2GameServer(
            "/Shop/GetStoreList_v2",
            new(),
            answer =>
            {
                var newOffers = UserData.ServerTime() + answer.data["remain_refreshTime"].Double;
                marketLeft.ShowTimeLeft(newOffers, "ui_shop_new_in");
                this.CallAt(newOffers, AskMarket);
            },
            caller: this
        );
    }

    /// <summary>Updates the news at every stall, and the distance to the next builder.</summary>
    internal void Refresh()
    {
        var user = UserData.instance!;
        purse.Text = TFUtil.NumberFormat(user.MyResource()[Goods.Gems]);
        ShowBuilders(user.data!.Builders);
    }

    public void Close() => Object.Active = false;
}
