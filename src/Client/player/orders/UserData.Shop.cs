namespace Foothold.Client;

public sealed partial class UserData
{
    /// <summary>
    /// The only way to buy anything. All touches are blocked until the shop has answered, so nobody buys twice.
    /// </summary>
    /// <param name="text">The message after the purchase; "" if the window shows it itself.</param>
    /// <param name="done">Only after a purchase. A refusal has been explained by then, and costs nothing.</param>
    /// <param name="is_cash">1: gems pay for the gold that is missing.</param>
    public void BuyShop(string store_item, string text, dataComplete? done, int is_cash = 0) =>
        WWWHelper.Post2GameServer(
            "/Shop/BuyShopItem_v2",
            new() { ["store_item"] = store_item, ["is_cash"] = is_cash },
            answer =>
            {
                if (text.Length > 0)
                    UI_VillageMenu.ShowToast(text);
                done?.Invoke(answer);
            }
        );
}
