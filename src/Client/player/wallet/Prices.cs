namespace Foothold.Client;

/// <summary>Shows prices, and what the player is short of. They are updated whenever the player has more or less.</summary>
static class Prices
{
    /// <param name="canOrder">Whether nothing but prices can prevent the order. If not, buying what is missing would lead nowhere yet.</param>
    public static void Show(this Cost cost, int price, int resource, bool canOrder = true)
    {
        cost.KeepCurrent(Draw);

        void Draw()
        {
            var missing = price - (int)MathF.Floor(Res.resource[resource]);
            cost.Show(TFUtil.NumberFormat(price), missing > 0 ? Lang.Get("ui_cost_missing", TFUtil.NumberFormat(missing)) : "", canOrder);
        }
    }

    /// <summary>The price for a card, which has no room for the missing amount.</summary>
    public static Price Of(int price, int resource) =>
        new(Res.AllIcons[resource], TFUtil.NumberFormat(price), Res.resource[resource] < price);

    /// <summary>The prices for a card, without the resources that cost nothing.</summary>
    public static IEnumerable<Price> Of(int[] prices) =>
        from price in prices.Index()
        where price.Item > 0
        select Of(price.Item, price.Index);

    /// <summary>Shows a price on a button or on paper, in red if the player can't afford it. The button still responds.</summary>
    public static void ShowPrice(this Label costs, int price, int resource)
    {
        costs.KeepCurrent(Draw);

        void Draw()
        {
            var (_, amount, isShort, _) = Of(price, resource);
            costs.Text = amount;
            if (costs.Object.GetInParents<ButtonFace>() is { } button)
                button.Warning = isShort ? costs : null;
            else
                costs.Style = costs.Style.In(isShort ? Theme.Bad : Theme.Ink);
        }
    }

    /// <summary>Shows a price for each resource, and hides those that are 0.</summary>
    public static void Show(this Cost[] costs, int[] prices)
    {
        for (var i = 0; i < prices.Length; i++)
        {
            costs[i].Object.Active = prices[i] > 0;
            costs[i].Show(prices[i], i);
        }
    }

    static void KeepCurrent(this Component price, Action draw) => price.Object.GetOrAdd<Tag>().Show(draw);

    /// <summary>Redraws a price when the player has more or less than before.</summary>
    sealed class Tag : Component
    {
        Action draw = static () => { };

        protected override void OnCreated() => this.Shows(() => draw(), "user");

        public void Show(Action draw)
        {
            this.draw = draw;
            draw();
        }
    }
}
