namespace Foothold.Client.pell;

/// <summary>Advertises the boxes in the shop, and leads there.</summary>
public sealed class PopupProduct : Component
{
    public static readonly Template Template = new(
        "UI_2/Ui_popup_product",
        root => root.OnCanvas(Screens.Popups).Add<PopupProduct>().Build()
    );

    void Build()
    {
        var window = this.Window(Window.Medium, Lang.Get("ui_bmshop_ctg_pkg_title"), Close);
        window.Page.Scene(PictureNames.Of("*-supply-depot", null, FieldScene.Side), zoom: 1.3f).Fill(45, 45, 45, 258);
        window.Page.Text(Lang.Get("ui_product_desc"), Theme.OnPaper(Theme.Strong), Align.Center, Wrap.Words).AtBottom(135, 96, 60, 60);
        window.Page.Button(Lang.Get("ui_popup_shortage_dia_buy"), Theme.Amber, GoLink, "shop").AnchorAt(.5f, 0, 420, 90, 0, 30);
    }

    public void GoLink()
    {
        Log.Debug("go link");
        TFGrid.instance.OrNull()?.OpenPopupPackageShop(UiShop.Boxes);
        Close();
    }

    public void Close() => Object.Destroy();
}
