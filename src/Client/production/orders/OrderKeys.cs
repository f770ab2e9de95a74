namespace Foothold.Client;

/// <summary>What an order costs, and the keys that place it; or what stands in its way.</summary>
sealed class OrderKeys : Component
{
    public const float High = 201;
    const float KeysHigh = 93;
    const int MostCosts = 5;

    public Button Order { get; private set; } = null!;
    public Button? AtOnce { get; private set; }

    /// <summary>Whatever helps to pay stands at the end of the prices.</summary>
    public Row Costs { get; private set; } = null!;

    readonly CostWell[] costs = new CostWell[MostCosts];
    Label reason = null!;

    /// <param name="place">As high as <see cref="High"/>.</param>
    public static OrderKeys Put(Box place, string order, Action ordered, Action? atOnce = null)
    {
        var orders = place.Object.Add<OrderKeys>();
        orders.Costs = place.Row(12, name: "Costs").AtBottom(111, 78, 3, 3);
        for (var i = 0; i < MostCosts; i++)
            orders.costs[i] = new(orders.Costs, Look.Strong, 9);
        orders.reason = place
            .Text("", Look.Quiet(Look.Strong) with { Weight = Weight.Bold }, Align.Center, Wrap.Words)
            .Named("Reason")
            .AtBottom(3, KeysHigh, 24, 24);
        var keys = place.Row(12, name: "Keys").AtBottom(3, KeysHigh, 3, 3);
        if (atOnce is not null)
            orders.AtOnce = keys.SmallPriceKey(Lang.Get("ui_build_at_once"), atOnce).Sized(186, KeysHigh);
        orders.Order = keys.PriceKey(order, ordered, "clock", Look.Amber).Growing().High(KeysHigh);
        return orders;
    }

    /// <param name="needs">Gold, iron, gas and titanium.</param>
    /// <param name="others">What else it takes.</param>
    public void ShowCosts(int[] needs, IEnumerable<Price>? others = null)
    {
        Price[] prices = [.. Prices.Of(needs), .. others ?? []];
        for (var i = 0; i < MostCosts; i++)
            costs[i].Show(i < prices.Length ? prices[i] : null);
    }

    /// <param name="reason">Stands in place of the keys if it can't be ordered.</param>
    public void ShowKeys(string reason, string time, int gems = 0)
    {
        var isOpen = reason.Length == 0;
        TFUtil.SetUiText(this.reason, reason);
        this.reason.Object.Active = !isOpen;
        Order.Object.Active = isOpen;
        Order.Price = time;
        if (AtOnce is null)
            return;
        AtOnce.Object.Active = isOpen && gems > 0;
        AtOnce.Costs.ShowPrice(gems, Goods.Gems);
    }
}
