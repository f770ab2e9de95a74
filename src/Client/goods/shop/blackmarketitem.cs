namespace Foothold.Client;

/// <summary>One item on a shelf of the market.</summary>
public sealed partial class blackmarketitem : Component
{
    internal const float Width = 180;
    internal const float Height = 282;

    /// <summary>The height of an offer of the day, which also shows its old price.</summary>
    internal const float OfferHeight = Height + 30;

    public string targetid = "";
    public string targetPackage = "";
    public bool isBpItem;
    public bool isPackage;
    public int price;
    Button? buyButton;
    Label? oldPrice;
    StoreRow? record;
    UserData.dataComplete? bought;

    /// <summary>Shows an item. One that isn't in the tables leaves its place empty.</summary>
    public blackmarketitem SetData(Json listdata, UserData.dataComplete bought)
    {
        targetid = listdata["store_item"].Text;
        this.bought = bought;
        if (!blackmarketscript.marketItemSpec.TryGetValue(targetid, out record))
            return this;
        isBpItem = record.IsOffer;
        isPackage = record.IsPackage;
        price = record.price;
        if (isPackage)
        {
            targetPackage = record.item;
            this.Scene(GoodsParts.BoxPictureOf(targetPackage), zoom: 1.1f).AtTop(9, 123, 9, 9);
        }
        else
            this.EquipmentTile(new PopupIntelActive.SpyRewardItem(record.Goods).Tile(record.count), 117).AnchorAt(.5f, 1, 117, 117, 0, -12);
        this.Text(Lang.Get(record.name), Theme.OnPaper(Theme.Small, Weight.Bold), Align.Center, Wrap.Twice).AtTop(138, 63, 6, 6);
        buyButton = this.Button(TFUtil.NumberFormat(price), GoodsParts.Colours(record), OnBuy, GoodsParts.CurrencyIcon(record), Theme.Body)
            .AtBottom(9, 63, 9, 9);
        Object.Require<Button>().Clicked += OnBuy;
        ShowPrice();
        if (isBpItem)
            ShowDiscount(record);
        return this;
    }

    /// <summary>Shows today's discount, and what the item costs on other days.</summary>
    void ShowDiscount(StoreRow offer)
    {
        var flag = this.Surface(Recipes.Ribbon(), "Sale").AnchorAt(0, 1, 0, 36, -9, -12);
        flag.AsRow(padding: new(9, 0, 21, 0));
        flag.Text(DiscountOf(offer), Theme.OnDark(Theme.Small, Weight.Heavy));
        oldPrice = this.Text(TFUtil.NumberFormat(offer.prev_price), Theme.Struck(Theme.Small), Align.Center).AtBottom(75, 30, 9, 9);
    }

    internal static string DiscountOf(StoreRow offer)
    {
        var percent = (int)MathF.Round(100 - 100f * offer.price / Math.Max(1, offer.prev_price));
        return $"−{percent}{World.Current.Language.PercentSign}";
    }

    internal void ShowPrice()
    {
        if (buyButton?.Object.GetInChildren<Label>().FirstOrDefault() is { } costs)
            costs.ShowPrice(price, GoodsParts.ResourceOf(record!));
    }

    public void OnBuy()
    {
        if (record is not null)
            GoodsParts.Ask(record, bought);
    }

    /// <param name="isNew">Whether the item has only just been sold: the "sold" stamp then comes down.</param>
    public void CloseThisItem(bool isNew = false)
    {
        if (buyButton is not { Object.Active: true })
            return;
        buyButton.Object.Active = Object.Require<Button>().Interactable = false;
        oldPrice?.Object.Active = false;
        this.Tint(Theme.PaperLow.Fade(.62f), 12);
        var stamp = this.Surface(GoodsSurfaces.Stamp(Theme.Bad), "Sold out").AnchorAt(.5f, 0, 165, 60, 0, 12);
        stamp
            .Text(Lang.Get("ui_shop_sold_out"), Theme.OnPaper(Theme.Body, Weight.Heavy).In(Theme.Bad), Align.Center, Wrap.Twice)
            .Fill(12, 6, 12, 6);
        stamp.Object.LocalAngles = new(0, 0, 7);
        if (isNew)
            World.Tweens.Scale(stamp.Object).From(new(1.6f), 0.15, Ease.OutQuad).InRealTime();
    }
}
