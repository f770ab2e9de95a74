#pragma warning disable CS8981 // The market is known by this name everywhere
namespace Foothold.Client;

public sealed partial class blackmarketscript
{
    /// <summary>The whole shop, not only the market.</summary>
    public void Close()
    {
        UiShop._instance.OrNone()?.Close();
        Back();
    }
}
