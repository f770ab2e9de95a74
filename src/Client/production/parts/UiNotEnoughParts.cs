namespace Foothold.Client;

/// <summary>Says which parts are missing for the research of a vehicle, and where to get more.</summary>
public sealed class UiNotEnoughParts : Component
{
    public static readonly Template Template = new(
        "UI_2/NotEnoughParts",
        root => root.OnCanvas(Screens.Popups + 1).Add<UiNotEnoughParts>().Build()
    )
    {
        Sample = root =>
            root.Require<UiNotEnoughParts>()
                .Init(() => new[] { 0, 1 }.Select(part => (SpecParts.GetSpecWithId(part), UserData.instance!.PartsHeld(part), 300))),
    };

    public Row partsList = null!;

    /// <summary>The part that the links are for.</summary>
    int first;

    /// <summary>How many of that part the research takes.</summary>
    int needed;

    string Wanted => new Goods(GoodsKind.Parts, first).Code;

    void Build()
    {
        var window = this.Window(new(Window.Small.X, 540), Lang.Get("ui_btn_parts"), Close);
        window
            .Page.Text(Lang.Get("ui_toast_shortage_parts_alarm"), Theme.OnPaper(Theme.Body, Weight.Bold), Align.Center, Wrap.Words)
            .AtTop(18, 66, 45, 45);
        partsList = window.Page.Row(18, along: Align.Center, name: "Missing").AtTop(93, 138, 24, 24);
        var ways = window.Page.Row(18, name: "Ways").AtBottom(24, 150, 24, 24);
        ways.Way("hammer", "ui_factory_parts_make_btn", GoFactory);
        ways.Way("ship", "ui_btn_voyage", GoExplore);
        ways.Way("battle", "ui_btn_battle", () => PartSources.Fight(Wanted));
        ways.Way("shop", "ui_shop_market", GoBlackMarket);
    }

    /// <param name="findMissing">Returns the parts that are still missing. More may arrive while the window is open.</param>
    public void Init(Func<IEnumerable<(SpecParts.Info Part, int Held, int Needed)>> findMissing)
    {
        Draw();
        this.Shows(Draw, "parts");

        void Draw()
        {
            TFUtil.DestroyChildrenNow(partsList.Object);
            var missing = findMissing().ToArray();
            if (missing.Length == 0)
            {
                Close();
                return;
            }
            first = missing[0].Part.id;
            needed = missing[0].Needed;
            foreach (var (part, held, needed) in missing)
                qz_needpartsitem.Put(partsList, part.icon_name!, $"×{TFUtil.NumberFormat(needed - held)}", Lang.Get(part.name));
        }
    }

    public void GoFactory() => PartSources.Make(first, Close);

    public void GoExplore() => PartSources.Sail(Close);

    public void GoBlackMarket()
    {
        Close();
        blackmarketscript.Open(Wanted, needed);
    }

    public void Close() => Object.Destroy();
}
