namespace Foothold.Client;

/// <summary>Calls up whoever is missing in the squads, all at once.</summary>
public sealed partial class qz_popupAssembly : Component
{
    public static readonly Template Template = new("UI New/PopupAssembly_t", root => root.OnCanvas(Screens.Popups).Add<qz_popupAssembly>())
    {
        Sample = root => root.Need<qz_popupAssembly>().Init(null),
    };

    Action? done;

    public void Init(Action? completion)
    {
        done = completion;
        this.Dim();
        var window = this.Case(Case.Small, Lang.Get("ui_result_refill")).PoppingIn();
        window.Closing += Object.Destroy;
        window.Page.Text(Lang.Get("ui_assembly_desc"), Look.OnPaper(Look.Strong), Align.Center, Wrap.Words).Fill(45, 30, 45, 130);
        window.Page.PriceKey(Lang.Get("ui_assembly_all"), World.Language.Number(VillageMain.instance.OrNone()?.CheckReStore() ?? 0), Refill, "gold", Look.Amber).AtBottom(24, 96, 150, 150);
    }

    void Refill() => VillageMain.instance!.UnitReword(() =>
    {
        done?.Invoke();
        if (Object.Exists()) Object.Destroy();
    });
}
