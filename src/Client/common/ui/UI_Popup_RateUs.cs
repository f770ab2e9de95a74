namespace Foothold.Client;

/// <summary>Asks a player who has just won for a good word in the store.</summary>
public sealed class UI_Popup_RateUs : Component
{
    public static readonly Template Template = new("UI New/Popup_RateUs", root => root.Add<UI_Popup_RateUs>().Build());

    void Build()
    {
        this.Dim();
        var window = this.Case(Case.Small, Lang.Get("ui_rate_title"));
        window.Closing += Close;
        var page = window.Page.Column(24, new(45, 30), Align.Center).Fill();
        page.Stars(5, 5, 72, 12);
        page.Text(Lang.Get("ui_rate_desc"), Look.OnPaper(Look.Body), Align.Center, Wrap.Words).Sized(690, 0);
        page.Key(Lang.Get("ui_rate_btn"), Look.Amber, PopupRateWebview, "star").Sized(369, 90);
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
        World.Device.Open(Talvo.ServerConfigure.Link.File[Talvo.ServerConfigure.s_isMenaMarket ? "regionalStorePage" : "storePage"].Text);
    }

    public void Close() => Object.Destroy();
}
