namespace Foothold.Client;

/// <summary>Offers to buy what is missing with gems.</summary>
public sealed partial class UI_BuyResource : Component
{
    public delegate void BuyCB(bool result);
    public delegate void CancelCB();

    public static UI_BuyResource? instance;
    /// <summary>The price of the last offer; turning a fence sends it once.</summary>
    public static int justCalculatedDiamond;
}
