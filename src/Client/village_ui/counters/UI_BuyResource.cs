namespace Foothold.Client;

/// <summary>Offers to buy the missing resources for gems.</summary>
public sealed partial class UI_BuyResource : Component
{
    sealed class SessionState
    {
        public int justCalculatedDiamond;
    }

    public delegate void BuyCB(bool result);
    public delegate void CancelCB();

    const int Resources = 4;

    public static readonly Template Template = new(
        "UI New/BuyResource_t",
        root => root.OnCanvas(Screens.Popups + 1).Add<UI_BuyResource>().Build()
    )
    {
        Sample = root => root.Require<UI_BuyResource>().Setup(new int[4], [12_500, 0, 3_400, 0]),
    };

    public static UI_BuyResource? instance => World.The<UI_BuyResource>();

    /// <summary>The price of the last offer. The request that rotates wire sends it along, once.</summary>
    public static ref int justCalculatedDiamond => ref Session.Now.Of<SessionState>().justCalculatedDiamond;

    public readonly SceneObject[] notEnoughLabelGroup = new SceneObject[Resources];
    public readonly Label[] notEnoughLabel = new Label[Resources];
    public Label costDiamondLabel = null!;
    public BuyCB? buyCallback;
    public CancelCB? cancelCallback;
    public CancelCB? preOpenShopCallback;
    public int[] minusResouce = [];
    public int costDm;
    public int costDiamond = 9999999;
    Control? tapped;
    Button button = null!;
    bool waits;

    void Build()
    {
        tapped = World.Interface.TappedControl;
        var window = this.Window(Window.Small, Lang.Get("ui_popup_resbuy_brd_title"), Cancel);
        var page = window.Page;
        page.Text(Lang.Get("ui_resbuy_desc"), Theme.OnPaper(Theme.Strong), Align.Center, Wrap.Words).AtTop(24, 78, 45, 45);
        var rows = page.Row(18, along: Align.Center).AtTop(120, 90, 24, 24);
        for (var i = 0; i < Resources; i++)
        {
            var well = rows.Well(name: Res.Icons[i]).Sized(180, 78);
            well.AsRow(9, new(12, 0), Align.Center);
            well.Picture(Res.Icons[i], 45);
            notEnoughLabel[i] = well.Text("", Theme.OnPaper(Theme.Body, Weight.Heavy).In(Theme.Bad));
            notEnoughLabelGroup[i] = well.Object;
        }
        button = page.PriceButton(Lang.Get("ui_btn_buy"), UseDiamond).AtBottom(24, 90, 150, 150);
        costDiamondLabel = button.PriceLabel;
    }

    /// <summary>
    /// Disables the button while orders are unanswered, because they may use resources and so change the price.
    /// </summary>
    protected override void OnFrame()
    {
        if (waits == UserData.HasOrders)
            return;
        waits = !waits;
        if (waits)
            button.BeginBusy();
        else
            button.EndBusy();
    }

    public void SetBuyCallback(BuyCB? callback) => buyCallback = callback;

    public void SetCancelCallback(CancelCB? callback) => cancelCallback = callback;

    /// <param name="minus">The resources that the player pays from the stores.</param>
    /// <param name="notEnough">The missing amount of each resource.</param>
    public void Setup(int[] minus, int[] notEnough)
    {
        minusResouce = minus;
        costDiamond = 0;
        for (var i = 0; i < Resources; i++)
        {
            var missing = i < notEnough.Length && notEnough[i] > 0;
            if (!missing && i < notEnough.Length)
                notEnough[i] = 0;
            notEnoughLabelGroup[i].Active = missing;
            if (missing)
                notEnoughLabel[i].Text = TFUtil.NumberFormat(notEnough[i]);
        }
        justCalculatedDiamond = costDiamond = costDm = TFUtil.GetRubyRes(notEnough);
        if (costDm <= 0)
        {
            Log.Error("An offer without a price was closed");
            Close();
            return;
        }
        costDiamondLabel.ShowPrice(costDm, Goods.Gems);
    }

    public void UseDiamond()
    {
        Res.PayGems(
            costDiamond,
            Buy,
            () =>
            {
                Close();
                preOpenShopCallback?.Invoke();
            }
        );
    }

    void Buy()
    {
        if (buyCallback is not { } buy)
            return;
        var price = new int[5];
        minusResouce.AsSpan(0, Math.Min(price.Length, minusResouce.Length)).CopyTo(price);
        price[Goods.Gems] += costDm;
        buyCallback = null;
        cancelCallback = null;
        Close();
        World.Interface.OnBehalfOf(tapped, () => buy(VillageMain.res.OrNull()?.MinusRes(price, UserData.instance) ?? true));
    }

    /// <summary>Closes the offer without buying anything, and notifies the caller.</summary>
    public void Cancel()
    {
        OnClose();
        Close();
    }

    public void OnClose() => cancelCallback?.Invoke();

    public void Close() => Object.Destroy();
}
