namespace Foothold.Client;

public sealed partial class UserData
{
    /// <summary>
    /// Buys an item; every shop uses this method. Touches are blocked until the server has answered, so that players don't buy
    /// twice.
    /// </summary>
    /// <param name="done">Called only after a purchase. If the server refuses, the player is told why.</param>
    /// <param name="text">The message after the purchase; "" if the window shows it itself.</param>
    /// <param name="is_cash">1 if gems pay for missing gold.</param>
    public void BuyShop(string store_item, dataComplete? done, string text = "", int is_cash = 0)
    {
        WWWHelper.Post2GameServer(
            "/Shop/BuyShopItem_v2",
            new() { ["store_item"] = store_item, PaymentType = is_cash },
            answer =>
            {
                if (text.Length > 0)
                    UI_VillageMenu.ShowToast(text);
                done?.Invoke(answer);
            },
            _ => blackmarketscript._instance.OrNull()?.ShowNewOffers()
        );
    }
}
