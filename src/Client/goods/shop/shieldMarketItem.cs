namespace Foothold.Client;

/// <summary>A shield for sale, or how long until it is available again.</summary>
public sealed partial class shieldMarketItem : Component
{
    public string productcode = "";
    public StoreRow originalData = null!;
    public float price;
    public float timeCooltime;
    Label title = null!;
    Label time = null!;
    Label desc = null!;
    Label timeleft = null!;
    SceneObject locker = null!;
    SceneObject buttons = null!;
    shieldMarketLayer parent = null!;

    internal void Build(string name)
    {
        Object.Require<Button>().Clicked += BuyShield;
        var picture = this.Surface(Recipes.Scene(qz_imagepreloader.GetSprite(GoodsParts.PictureOf(name)), zoom: .98f), "Picture")
            .AtTop(12, 330, 12, 12);
        picture.IsUpright = true;
        var tag = picture.Surface(Recipes.Tag(), "Time").AnchorAt(1, 0, 0, 60, -9, 9);
        tag.AsRow(9, new(15, 0));
        tag.Picture("clock", 42);
        time = tag.Text("", Theme.OnDark(Theme.Heading, Weight.Heavy));
        title = this.Text("", Theme.OnPaper(Theme.Heading, Weight.Heavy), Align.Center).AtTop(354, 48, 18, 18);
        desc = this.Text("", Theme.Quiet(Theme.Body), Align.Center, Wrap.Words).AtTop(405, 72, 24, 24);
        buttons = this.Group("Buttons").AtBottom(15, 102, 15, 15).Object;
        var plate = this.Well(name: "Locker").AtBottom(15, 102, 15, 15);
        plate.AsRow(12, along: Align.Center);
        plate.Picture("lock", 48);
        timeleft = plate.Text("", Theme.OnPaper(Theme.Strong, Weight.Heavy));
        locker = plate.Object;
    }

    public void SetData(StoreRow productdata, string productcode, shieldMarketLayer parent)
    {
        originalData = productdata;
        this.productcode = productcode;
        this.parent = parent;
        price = productdata.price;
        timeCooltime = productdata.cooltime;
        TFUtil.SetUiText(title, Lang.Get(productdata.name));
        TFUtil.SetUiText(desc, Lang.Get("ui_shop_rests", TFUtil.ShownTime(timeCooltime)));
        TFUtil.SetUiText(time, TFUtil.ShownTime(productdata.shield_sec));
        TFUtil.DestroyChildren(buttons);
        buttons.BuyButton(Lang.Get("ui_btn_buy"), productdata, BuyShield).Fill();
    }

    /// <param name="dat">The time of the last purchase of this shield.</param>
    public void SetTimedata(Json? dat)
    {
        var left = dat is { Exists: true } ? dat.Double + timeCooltime - UserData.ServerTime() : 0;
        if (left <= 0)
        {
            MakeBuyable();
            return;
        }
        locker.Active = true;
        buttons.Active = Object.Require<Button>().Interactable = false;
        TFUtil.SetUiText(timeleft, Lang.Get("ui_shop_again_in", TFUtil.ShownTime(left)));
    }

    public void MakeBuyable()
    {
        locker.Active = false;
        buttons.Active = Object.Require<Button>().Interactable = true;
    }

    public void BuyShield() => GoodsParts.Ask(originalData, parent.ReadLastPurchases);
}
