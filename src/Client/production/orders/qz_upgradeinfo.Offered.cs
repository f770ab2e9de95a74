namespace Foothold.Client;

public sealed partial class qz_upgradeinfo
{
    /// <summary>Orders the research on display.</summary>
    /// <param name="cost">Ignored: the server knows the price.</param>
    public void DoResearch(int[] cost, bool speed, int isCash)
    {
        if (CanResearch(buildingscript!, info, null))
            DoResearch(buildingscript!, info, speed, isCash);
    }

    /// <summary>Orders the part on display.</summary>
    /// <param name="price">The price by resource. With gems in it, missing materials are bought as well.</param>
    public void PlaceOrder(int[] price, bool speed, int resBought) =>
        PlaceOrder(speed, resBought, speed || price.ElementAtOrDefault(Goods.Gems) > 0);
}
