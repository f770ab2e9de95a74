namespace Foothold.Client;

/// <summary>
/// Whatever takes time is ordered at the same kind of desk: the chosen thing with its price and its keys at the start, everything that can be ordered
/// beside it, and above that the order which is running.
/// </summary>
sealed class OrderDesk : Component
{
    const float Wide = 600, KeysHigh = 93;
    const int MostCosts = 5;

    /// <summary>What is told about the chosen thing.</summary>
    public Column Facts { get; private set; } = null!;
    public Button Order { get; private set; } = null!;
    public Button? AtOnce { get; private set; }
    public RunningOrder Running { get; private set; } = null!;
    /// <summary>Where everything stands that can be ordered.</summary>
    public Box Choice { get; private set; } = null!;

    readonly (Surface Well, Image Icon, Label Amount)[] costs = new (Surface, Image, Label)[MostCosts];
    Image picture = null!;
    Label name = null!, line = null!, next = null!, reason = null!;
    SceneObject arrow = null!;

    public static OrderDesk Put(Box page, bool atSea, string order, Action ordered, Action? atOnce)
    {
        var desk = page.Object.Add<OrderDesk>();
        var side = page.Group("Order").Fill(15, 15, Case.Full.X - 36 - 15 - Wide, 15);
        desk.BuildStage(side.Group("Stage").Fill(bottom: 420), atSea);
        desk.Facts = side.Column(3, name: "Facts").AtBottom(204, 204, 9, 9);
        var row = side.Row(12, name: "Costs").AtBottom(111, 78, 3, 3);
        for (var i = 0; i < MostCosts; i++)
        {
            var well = row.Well(name: "Cost").Growing().High(78);
            well.Object.Add<Row>(words => (words.Spacing, words.Along) = (9, Align.Center));
            desk.costs[i] = (well, well.Picture("gold", 48), well.Text("", Look.OnPaper(Look.Strong, Weight.Heavy)));
        }
        desk.reason = side.Text("", Look.Quiet(Look.Strong) with { Weight = Weight.Bold }, Align.Center, Wrap.Words).Named("Reason").AtBottom(3, KeysHigh, 24, 24);
        var keys = side.Row(12, name: "Keys").AtBottom(3, KeysHigh, 3, 3);
        if (atOnce is not null) desk.AtOnce = keys.SmallPriceKey(Lang.Get("ui_build_at_once"), "", atOnce).Sized(186, KeysHigh);
        desk.Order = keys.PriceKey(order, "", ordered, "clock", Look.Amber).Growing().High(KeysHigh);
        desk.Choice = page.Group("Choice");
        desk.Running = RunningOrder.Put(page.Group("Running").AtTop(18, 105, Wide + 42, 27), isShown => desk.Choice.Fill(Wide + 39, isShown ? 138 : 6, 24, 0));
        return desk;
    }

    void BuildStage(Box stage, bool atSea)
    {
        stage.Surface(atSea ? Recipes.Harbour() : Recipes.Beach(), "Ground");
        var size = atSea ? 390 : 300;
        picture = stage.Picture("star", size).Hang(.5f, 0, size, size, 0, atSea ? 24 : 75);
        var plate = stage.Plate("Name").AtBottom(12, 78, 12, 12);
        name = plate.Text("", Look.OnDark(Look.Strong, Weight.Heavy), Align.Center).AtTop(6, 36, 15, 15);
        var words = plate.Row(12, along: Align.Center, name: "Line").AtBottom(6, 30, 15, 15);
        line = words.Text("", Look.OnDark(Look.Body));
        arrow = words.Picture("next", 27).Object;
        next = words.Text("", Look.OnDark(Look.Body, Weight.Heavy).In(Look.GoodOnDark));
    }

    /// <param name="words">How good it is, or how many there are; later is what the order makes of that.</param>
    public void Show(string picture, string? name, string words, string later = "")
    {
        this.picture.Picture = picture;
        TFUtil.SetUiText(this.name, Lang.Get(name), true, false);
        TFUtil.SetUiText(line, words, true, false);
        arrow.Active = next.Object.Active = later.Length > 0;
        TFUtil.SetUiText(next, later, true, false);
        TFUtil.DestroyChildren(Facts.Object);
    }

    public void ShowCosts(IReadOnlyList<Price> prices)
    {
        for (var i = 0; i < MostCosts; i++)
        {
            costs[i].Well.Object.Active = i < prices.Count;
            if (i >= prices.Count) continue;
            var (icon, amount, isShort) = prices[i];
            costs[i].Well.Recipe = Recipes.Well(isShort ? Look.BadPale : null);
            (costs[i].Icon.Picture, costs[i].Amount.Text, costs[i].Amount.Style) = (icon, amount, costs[i].Amount.Style.In(isShort ? Look.Bad : Look.Ink));
        }
    }

    /// <param name="reason">Stands in place of the keys if it can't be ordered.</param>
    public void ShowKeys(string reason, string time, int gems)
    {
        var isOpen = reason.Length == 0;
        TFUtil.SetUiText(this.reason, reason, true, false);
        (this.reason.Object.Active, Order.Object.Active, Order.Price) = (!isOpen, isOpen, time);
        if (AtOnce is null) return;
        (AtOnce.Object.Active, AtOnce.Price) = (isOpen && gems > 0, TFUtil.NumberFormat(gems));
    }
}
