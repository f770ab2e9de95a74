namespace Foothold.Client.pell;

/// <summary>A box for sale: its picture, what is inside, and its price.</summary>
public sealed class LayerArnoryBox : Component
{
    public string fptargetId = "";
    public string fpTargetItemName = "";
    public string marketItem = "";
    public Action? action;

    public void Init(string store_item, Action action)
    {
        fptargetId = store_item;
        this.action = action;
        Object.Require<Button>().Clicked += BuyPackage;
        var record = blackmarketscript.marketItemSpec[fptargetId];
        fpTargetItemName = record.item;
        marketItem = record.name;
        this.Text(Lang.Get(marketItem), Theme.OnPaper(Theme.Heading, Weight.Heavy), Align.Center).AtTop(15, 48, 18, 18);
        this.Scene(GoodsParts.BoxPictureOf(fpTargetItemName), zoom: 1.12f).AtTop(72, 294, 12, 12);
        var inside = this.Grid(168, 105, 9, 2, name: "Inside").AtTop(384, 222, 18, 18);
        foreach (var goods in blackmarketscript.marketPackageSpec[fpTargetItemName])
        {
            var item = new PopupIntelActive.SpyRewardItem(goods.Code);
            var well = inside.Well(name: item.Name);
            well.EquipmentTile(item.Tile(goods.Count) with { Count = "" }, 87).AnchorAt(0, .5f, 87, 87, 9);
            well.Text($"×{TFUtil.NumberFormat(goods.Count)}", Theme.OnPaper(Theme.Strong, Weight.Heavy)).Fill(102, 0, 3, 0);
        }
        this.BuyButton(Lang.Get("ui_btn_buy"), record, BuyPackage).AtBottom(15, 96, 15, 15);
    }

    public void BuyPackage() => qz_ConfirmPackageBuy.Ask(fpTargetItemName, fptargetId, _ => action?.Invoke());
}
