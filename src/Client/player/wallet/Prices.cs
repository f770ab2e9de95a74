namespace Foothold.Client;

/// <summary>Prices as windows show them: whatever the player is short of is shown next to them, and is always up to date.</summary>
static class Prices
{
    public static void Show(this Cost cost, int price, int resource)
    {
        cost.Keep(Draw);

        void Draw()
        {
            var missing = price - (int)MathF.Floor(Res.resource[resource]);
            cost.Show(TFUtil.NumberFormat(price), missing > 0 ? Lang.Get("ui_cost_missing", TFUtil.NumberFormat(missing)) : "");
        }
    }

    /// <summary>The same on a card, which has less room.</summary>
    public static Price Of(int price, int resource) =>
        new(Res.AllIcons[resource], TFUtil.NumberFormat(price), Res.resource[resource] < price);

    /// <summary>The price of something, without the resources it doesn't need.</summary>
    public static IEnumerable<Price> Of(int[] prices) =>
        from price in prices.Index()
        where price.Item > 0
        select Of(price.Item, price.Index);

    /// <summary>For a button or for paper: red if the player can't afford it. The button still responds.</summary>
    public static void ShowPrice(this Label costs, int price, int resource)
    {
        costs.Keep(Draw);

        void Draw()
        {
            var (_, amount, isShort) = Of(price, resource);
            costs.Text = amount;
            if (costs.Object.GetInParents<ButtonFace>() is { } button)
                button.Warning = isShort ? costs : null;
            else
                costs.Style = costs.Style.In(isShort ? Theme.Bad : Theme.Ink);
        }
    }

    /// <summary>One for each resource. Zero amounts are hidden.</summary>
    public static void Show(this Cost[] costs, int[] prices)
    {
        for (var i = 0; i < prices.Length; i++)
        {
            costs[i].Object.Active = prices[i] > 0;
            costs[i].Show(prices[i], i);
        }
    }

    static void Keep(this Component price, Action draw) => price.Object.GetOrAdd<Tag>().Show(draw);

    /// <summary>Draws a price again when the player has more or less than before.</summary>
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
