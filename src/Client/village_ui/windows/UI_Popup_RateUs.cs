namespace Foothold.Client;

/// <summary>Asks a player for a good word in the store.</summary>
public sealed class UI_Popup_RateUs : Component
{
    public static readonly Template Template = new(
        "UI New/Popup_RateUs",
        root => root.OnCanvas(Screens.Popups).Add<UI_Popup_RateUs>().Build()
    );

    void Build()
    {
        this.Dim();
        var window = this.Case(Case.Small, Lang.Get("ui_rate_title"));
        window.Closing += Close;
        window.Page.Stars(5, 5, 72, 12).Hang(.5f, 1, 408, 72, 0, -33);
        window.Page.Text(Lang.Get("ui_rate_desc"), Look.OnPaper(Look.Strong), Align.Center, Wrap.Words).Fill(45, 114, 45, 126);
        window.Page.Key(Lang.Get("ui_rate_btn"), Look.Amber, PopupRateWebview).Hang(.5f, 0, 369, 90, 0, 27);
    }

    public static void ShowPopupRateUs()
    {
        var parent = UI_Manager.inst.OrNone()?.popup ?? LoginMng.inst.OrNone()?.canvas;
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
            UI_VillageMenu.SayOverWindows(Lang.Get("ui_rate_no_store"));
    }

    public void Close() => Object.Destroy();
}
