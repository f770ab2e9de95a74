namespace Foothold.Client;

/// <summary>What happens when the player can't afford something.</summary>
public sealed partial class Res
{
    public SceneObject? popup;

    /// <summary>
    /// True if the player can afford the costs. Otherwise offers the rest for gems, and continues in the callback. The array
    /// then holds only what the wallet itself pays: pass a copy if you need the costs again.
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
        int[] whole = [.. costs];
        for (var i = 0; i < costs.Length; i++)
            costs[i] -= Math.Max(0, missing[i]);
        offer.Shows(Reckon, "user");
        offer.SetBuyCallback(buyCallback);
        offer.SetCancelCallback(cancelCallback);
        offer.preOpenShopCallback = preOpenShop;
        offer.Setup(costs, missing);
        return false;

        void Reckon()
        {
            var now = UserData.instance!.MyResource();
            int[] lacks = [.. whole.Select((cost, i) => Math.Max(0, cost - (int)now[i]))];
            if (lacks.Sum() == 0)
                offer.Cancel();
            else
                offer.Setup([.. whole.Zip(lacks, (cost, lack) => cost - lack)], lacks);
        }
    }

    /// <summary>Places an order as soon as it can be paid.</summary>
    /// <param name="order">Called with what the server wants to know: 1 if gems paid for part of it, otherwise 0.</param>
    /// <param name="closeTop">Whether the window in front closes for the offer.</param>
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

    /// <summary>Buys something for gems, or tells where there are more of them.</summary>
    /// <param name="leave">Called when the player goes there.</param>
    public static void PayGems(int gems, Action buy, Action? leave = null)
    {
        if (CheckDia(gems))
            buy();
        else
            PopUp.ShowDiaPopup("", () => leave?.Invoke());
    }

    /// <summary>The same, after a question.</summary>
    public static void PayGems(string question, int gems, Action buy) => PopUp.ShowPopUp(1, question, () => PayGems(gems, buy));

    /// <summary>Sends an order for gold as soon as the player has enough.</summary>
    /// <param name="payment">The field that says whether gems paid for part of it.</param>
    /// <param name="done">Only if the server agrees.</param>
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
