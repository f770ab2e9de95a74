namespace Foothold.Client;

/// <summary>Prices as windows show them: what the wallet lacks is told beside.</summary>
static class Prices
{
    public static void Show(this Cost cost, int price, int resource)
    {
        var missing = price - (int)MathF.Floor(Res.resource[resource]);
        cost.Show(TFUtil.NumberFormat(price), missing > 0 ? Lang.Get("ui_cost_missing", TFUtil.NumberFormat(missing)) : "");
    }

    /// <summary>The same on a card, which has less room.</summary>
    public static Price Of(int price, int resource) =>
        new(Res.AllIcons[resource], TFUtil.NumberFormat(price), Res.resource[resource] < price);

    /// <summary>What something costs, without what it doesn't need.</summary>
    public static IEnumerable<Price> Of(int[] prices) =>
        from price in prices.Index()
        where price.Item > 0
        select Of(price.Item, price.Index);

    /// <summary>On a key or on paper: in red if the wallet doesn't hold it. A key still answers then.</summary>
    public static void ShowPrice(this Label costs, int price, int resource)
    {
        var (_, amount, isShort) = Of(price, resource);
        costs.Text = amount;
        if (costs.Object.GetInParents<KeyFace>() is { } key)
            key.Warning = isShort ? costs : null;
        else
            costs.Style = costs.Style.In(isShort ? Look.Bad : Look.Ink);
    }

    /// <summary>One for each resource. What isn't asked for isn't shown.</summary>
    public static void Show(this Cost[] costs, int[] prices)
    {
        for (var i = 0; i < prices.Length; i++)
        {
            costs[i].Object.Active = prices[i] > 0;
            costs[i].Show(prices[i], i);
        }
    }
}
