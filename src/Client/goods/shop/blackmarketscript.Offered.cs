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
