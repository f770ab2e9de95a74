namespace Foothold.Client;

/// <summary>Prices as windows show them: what the wallet lacks is told beside.</summary>
static class Prices
{
    public static void Show(this Cost cost, int price, int resource)
    {
        var missing = price - (int)MathF.Floor(Res.resource[resource]);
        cost.Show(TFUtil.NumberFormat(price), missing > 0 ? Lang.Get("ui_cost_missing", TFUtil.NumberFormat(missing)) : "");
    }

    /// <summary>On a key, which still answers if the wallet doesn't hold it: red letters have to be pale there.</summary>
    public static void ShowPrice(this Label costs, int price, int resource)
    {
        costs.Text = TFUtil.NumberFormat(price);
        costs.Style = costs.Style.In(Res.resource[resource] < price ? Look.BadPale : Look.White);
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
