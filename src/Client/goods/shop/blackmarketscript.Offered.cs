namespace Foothold.Client;

public sealed partial class blackmarketscript
{
    /// <summary>Closes the whole shop, not only the market.</summary>
    public void Close()
    {
        UiShop._instance.OrNull()?.Close();
        Back();
    }
}
