namespace Foothold.Client;

public sealed partial class shieldMarketItem
{
    public string GetProductCode() => productcode;

    public void Refresh() => parent.Refresh();
}
