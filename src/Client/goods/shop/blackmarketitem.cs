#pragma warning disable CS8981 // The market knows it by this name
namespace Foothold.Client;

/// <summary>One thing on a shelf of the market.</summary>
public sealed class blackmarketitem : Component
{
    internal const float Wide = 180, High = 270;

    public string targetid = "", targetPackage = "", paytype = "";
    public bool isBpItem, isPackage;
    public int price;
    SceneObject buyButton = null!;
    SpecStore.Info record = null!;
    string icon = "crate";

    public blackmarketitem SetData(Json listdata)
    {
        targetid = listdata["store_item"].Text;
        if (blackmarketscript.marketItemSpec.GetValueOrDefault(targetid) is not { } found) return this;
        record = found;
        (isBpItem, isPackage, paytype, price) = (record.IsOffer, record.IsPackage, record.pay_type, record.price);
        if (isPackage)
        {
            targetPackage = record.item;
            this.Scene(icon = GoodsParts.BoxOf(targetPackage), zoom: 1.1f).AtTop(9, 135, 9, 9);
        }
        else
        {
            var item = new PopupIntelActive.SpyRewardItem(record.item);
            icon = item.icon ?? "crate";
            this.KitTile(UI_Explore.Goods(item, record.count, isBack: true), 129).Hang(.5f, 1, 129, 129, 0, -12);
        }
        this.Text(Lang.Get(record.name), Look.OnPaper(Look.Small, Weight.Bold), Align.Center, Wrap.Twice).AtTop(147, 48, 6, 6);
        buyButton = this.Key(TFUtil.NumberFormat(price), GoodsParts.Coat(record), OnBuy, GoodsParts.CurrencyOf(record), Look.Body).AtBottom(9, 63, 9, 9).Object;
        if (isBpItem) Reduced();
        return this;
    }

    /// <summary>How much less it costs today.</summary>
    void Reduced()
    {
        var flag = this.Surface(Recipes.Ribbon(), "Sale").Hang(0, 1, 0, 36, -9, -12);
        flag.Object.Add<Row>(row => row.Padding = new(9, 0, 21, 0));
        flag.Text($"−{World.Language.Number((int)MathF.Round(100 - 100f * price / Math.Max(1, record.prev_price)))} %", Look.OnDark(Look.Small, Weight.Heavy));
    }

    public void OnBuy()
    {
        if (isPackage) qz_ConfirmPackageBuy.Ask(targetPackage, targetid, () => { });
        else qz_confirmshopbuy.Ask(record, icon, () => { });
    }

    public void CloseThisItem()
    {
        buyButton.Active = false;
        this.Tint(Look.PaperLow.Fade(.62f), 12);
        var stamp = this.Surface(GoodsSurfaces.Stamp(Look.Bad), "Sold out").Hang(.5f, 1, 165, 60, 0, -48);
        stamp.Text(Lang.Get("ui_shop_sold_out"), Look.OnPaper(Look.Body, Weight.Heavy).In(Look.Bad), Align.Center, Wrap.Twice).Fill(12, 6, 12, 6);
        stamp.Object.LocalAngles = new(0, 0, 7);
    }
}
