namespace Foothold.Client;

/// <summary>Offers gems when the player can't afford something.</summary>
public sealed partial class Res
{
    public SceneObject? popup;

    /// <summary>
    /// Returns true if the player can afford the costs. Otherwise offers the rest for gems, and continues in the callback. The
    /// array then holds only what the wallet itself pays: pass a copy if you need the costs again.
    /// </summary>
    public bool CheckResourceAndPopupAdd(
        int[] costs,
        UI_BuyResource.BuyCB? buyCallback,
        UI_BuyResource.CancelCB? cancelCallback = null,
        bool closeTop = true,
        UI_BuyResource.CancelCB? preOpenShop = null
    )
    {
        var held = UserData.instance!.MyResource();
        if (costs.Length > Goods.Gems && costs[Goods.Gems] >= 1)
        {
            if (held[Goods.Gems] >= costs[Goods.Gems])
                return true;
            PopUp.ShowAlert(Lang.Get("자원모자람.."));
            return false;
        }
        int[] missing = [.. costs.Select((cost, i) => cost - held[i])];
        if (missing.All(amount => amount <= 0))
            return true;
        if (closeTop)
            VillageMain.uiCommon.OrNull()?.CloseTopWindow();
        var offer = qz_bundlemanager.GetSafePrefab("UI New/BuyResource_t")!.Make<UI_BuyResource>();
        popup = offer.Object;
        int[] allCosts = [.. costs];
        for (var i = 0; i < costs.Length; i++)
            costs[i] -= Math.Max(0, missing[i]);
        offer.Shows(UpdateOffer, "user");
        offer.SetBuyCallback(buyCallback);
        offer.SetCancelCallback(cancelCallback);
        offer.preOpenShopCallback = preOpenShop;
        offer.Setup(costs, missing);
        return false;

        void UpdateOffer()
        {
            var now = UserData.instance!.MyResource();
            int[] stillMissing = [.. allCosts.Select((cost, i) => Math.Max(0, cost - now[i]))];
            // The player hasn't said no: the button that asked can be pressed again
            if (stillMissing.Sum() == 0)
                offer.Close();
            else
                offer.Setup([.. allCosts.Zip(stillMissing, (cost, lack) => cost - lack)], stillMissing);
        }
    }

    /// <summary>Places an order as soon as it can be paid.</summary>
    /// <param name="order">Called with 1 if gems pay for part of the order, otherwise with 0. The server wants to know.</param>
    /// <param name="closeTop">Whether the window in front is closed when gems are offered.</param>
    public void Pay(
        int[] costs,
        Action<int> order,
        bool closeTop = true,
        UI_BuyResource.CancelCB? cancelCallback = null,
        UI_BuyResource.CancelCB? preOpenShop = null
    )
    {
        if (CheckResourceAndPopupAdd([.. costs], OrderWithGems, cancelCallback, closeTop, preOpenShop))
            order(0);

        void OrderWithGems(bool bought)
        {
            if (bought)
                order(1);
        }
    }

    /// <summary>Buys something for gems. If there aren't enough, shows how to get more.</summary>
    /// <param name="leave">Called when the player follows that hint.</param>
    public static void PayGems(int gems, Action buy, Action? leave = null)
    {
        if (CheckDia(gems))
            buy();
        else
            PopUp.ShowDiaPopup("", () => leave?.Invoke());
    }

    /// <summary>Buys something for gems after the player has confirmed it.</summary>
    /// <param name="leave">Called when the player has too few, and follows the hint how to get more.</param>
    public static void PayGems(string question, int gems, Action buy, Action? leave = null) =>
        PopUp.ShowPopUp(1, question, () => PayGems(gems, buy, leave))!.Require<MessageBox>().AskForGems();

    /// <summary>Sends an order for gold as soon as the player has enough.</summary>
    /// <param name="payment">The name of the field that says whether gems pay for part of the order.</param>
    /// <param name="done">Called only if the server accepts the order.</param>
    public void Order(int gold, string path, WWWHelper.Form fields, string payment, Action done) =>
        Pay(
            [gold],
            paidWith =>
            {
                fields[payment] = paidWith;
                WWWHelper.PostQueue(path, fields, _ => done());
            }
        );

    public void ClosePopup() => popup.OrNull()?.Destroy();
}
