namespace Foothold.Client;

/// <summary>Asks the player for a good review in the store.</summary>
public sealed class UI_Popup_RateUs : Component
{
    public static readonly Template Template = new(
        "UI New/Popup_RateUs",
        root => root.OnCanvas(Screens.Popups).Add<UI_Popup_RateUs>().Build()
    );

    void Build()
    {
        var window = this.Window(Window.Small, Lang.Get("ui_rate_title"), Close);
        window.Page.Stars(5, 5, 72, 12).AnchorAt(.5f, 1, 408, 72, 0, -33);
        window.Page.Text(Lang.Get("ui_rate_desc"), Theme.OnPaper(Theme.Strong), Align.Center, Wrap.Words).Fill(45, 114, 45, 126);
        window.Page.Button(Lang.Get("ui_rate_btn"), Theme.Amber, PopupRateWebview).AnchorAt(.5f, 0, 369, 90, 0, 27);
    }

    public static void ShowPopupRateUs()
    {
        var parent = UI_Manager.inst.OrNull()?.popup ?? LoginMng.inst.OrNull()?.canvas;
        qz_bundlemanager.GetSafePrefab(Template.Path)!.Make(parent);
        World.Current.Settings.SetInt("ShownPopupRateUs", 1);
    }

    public void PopupRateWebview()
    {
        if (Talvo.ServerConfigure.s_isMenaMarket && Talvo.ServerConfigure.s_isIranGooglePlay)
        {
            RegionalStore.StoreUtil.RateUsAction();
            return;
        }
        Close();
        if (
            Talvo.ServerConfigure.Link.File[Talvo.ServerConfigure.s_isMenaMarket ? "regionalStorePage" : "storePage"].Text is
            { Length: > 0 } page
        )
            World.Device.Open(page);
        else
            UI_VillageMenu.ShowToast(Lang.Get("ui_rate_no_store"));
    }

    public void Close() => Object.Destroy();
}
