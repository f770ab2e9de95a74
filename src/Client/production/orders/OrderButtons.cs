namespace Foothold.Client;

/// <summary>The price of an order, and the buttons that place it; or what prevents it.</summary>
sealed class OrderButtons : Component
{
    public const float Height = 201;
    const float ButtonHeight = 93;
    const int MaxCosts = 5;

    public Button Order { get; private set; } = null!;
    public Button? AtOnce { get; private set; }

    /// <summary>The row of prices. A button that helps with paying can be added at its end.</summary>
    public Row Costs { get; private set; } = null!;

    readonly CostWell[] costs = new CostWell[MaxCosts];
    Label reason = null!;

    /// <param name="place">The area for the prices and the buttons, as high as <see cref="Height"/>.</param>
    public static OrderButtons Put(Box place, string order, Action ordered, Action? atOnce = null)
    {
        var orders = place.Object.Add<OrderButtons>();
        orders.Costs = place.Row(12, name: "Costs").AtBottom(111, 78, 3, 3);
        for (var i = 0; i < MaxCosts; i++)
            orders.costs[i] = new(orders.Costs, Theme.Strong, 9);
        orders.reason = place
            .Text("", Theme.Quiet(Theme.Strong) with { Weight = Weight.Bold }, Align.Center, Wrap.Words)
            .Named("Reason")
            .AtBottom(3, ButtonHeight, 24, 24);
        var buttons = place.Row(12, name: "Buttons").AtBottom(3, ButtonHeight, 3, 3);
        if (atOnce is not null)
            orders.AtOnce = buttons.SmallPriceButton(Lang.Get("ui_build_at_once"), atOnce).Sized(186, ButtonHeight);
        orders.Order = buttons.PriceButton(order, ordered, "clock", Theme.Amber).Growing().Height(ButtonHeight);
        return orders;
    }

    /// <param name="needs">The price in gold, iron, gas and titanium.</param>
    /// <param name="others">Anything else that the order costs, such as parts.</param>
    public void ShowCosts(int[] needs, IEnumerable<Price>? others = null)
    {
        Price[] prices = [.. Prices.Of(needs), .. others ?? []];
        for (var i = 0; i < MaxCosts; i++)
            costs[i].Show(i < prices.Length ? prices[i] : null);
    }

    /// <param name="reason">Why nothing can be ordered, shown in place of the buttons; empty if it can.</param>
    public void ShowButtons(string reason, string time, int gems = 0)
    {
        var isOpen = reason.Length == 0;
        TFUtil.SetUiText(this.reason, reason);
        this.reason.Object.Active = !isOpen;
        Order.Object.Active = isOpen;
        Order.Price = time;
        if (AtOnce is null)
            return;
        AtOnce.Object.Active = isOpen && gems > 0;
        AtOnce.PriceLabel.ShowPrice(gems, Goods.Gems);
    }

    /// <summary>Lets the buttons look disabled if a press on them only says what is missing.</summary>
    public void ShowRefusal(bool refuses)
    {
        Order.ShownAs = refuses ? State.Disabled : null;
        if (AtOnce is not null)
            AtOnce.ShownAs = Order.ShownAs;
    }
}
