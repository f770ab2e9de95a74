namespace Foothold.Client;

/// <summary>Offers the missing materials and gold for an order.</summary>
public sealed class qz_partsresourcebuy : Component
{
    public delegate void OnButtonOk();

    public static readonly Template Template = new(
        "UI New/BuyPartsResource_t",
        root => root.OnCanvas(Screens.Popups + 1).Add<qz_partsresourcebuy>().Build()
    )
    {
        Sample = root => root.Require<qz_partsresourcebuy>().Show(Lang.Get("desc_buyusedia"), [new(1, 2), new(4, 1)], 320, 14, () => { }),
    };

    public Row matgrid = null!;
    public Label descriptionText = null!;
    public Button gemText = null!;
    public int needRuby;
    public OnButtonOk? okay;

    // The goods on display
    List<qz_upgradeinfo.NotEnoughMat> missing = [];
    int missingGold;

    void Build()
    {
        var window = this.Window(Window.Small, Lang.Get("ui_popup_resbuy_brd_title"), Close);
        descriptionText = window.Page.Text("", Theme.OnPaper(Theme.Body, Weight.Bold), Align.Center, Wrap.Words).AtTop(18, 66, 45, 45);
        matgrid = window.Page.Row(18, along: Align.Center, name: "Missing").AtTop(93, 138, 24, 24);
        gemText = window.Page.PriceButton(Lang.Get("ui_btn_buy"), Okay).AtBottom(21, 90, 150, 150);
    }

    internal void Show(string words, List<qz_upgradeinfo.NotEnoughMat> materials, int gold, int gems, OnButtonOk okay)
    {
        needRuby = gems;
        this.okay = okay;
        TFUtil.SetUiText(descriptionText, words);
        gemText.PriceLabel.ShowPrice(gems, Goods.Gems);
        if (gold == missingGold && materials.SequenceEqual(missing))
            return;
        missingGold = gold;
        missing = [.. materials];
        TFUtil.DestroyChildrenNow(matgrid.Object);
        foreach (var (id, count) in materials)
        {
            var material = SpecMaterial.GetSpecWithId(id);
            qz_needpartsitem.Put(matgrid, material.icon!, $"×{TFUtil.NumberFormat(count)}", Lang.Get(material.name));
        }
        if (gold > 0)
            qz_needpartsitem.Put(matgrid, "gold", TFUtil.NumberFormat(gold), "");
    }

    public void Okay()
    {
        Res.PayGems(needRuby, () => okay?.Invoke());
        Close();
    }

    public void Close() => Object.Destroy();
}
