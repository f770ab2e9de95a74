namespace Foothold.Client;

/// <summary>What a raid wins may find no room: the player sorts out his equipment first, or goes all the same.</summary>
public sealed class FullStoreWarning : Component
{
    public static readonly Template Template = new(
        "UI New/ui_popup_warn_equip_num_guide",
        root => root.OnCanvas(Screens.Popups).Add<FullStoreWarning>().Build()
    );

    public Action? goOn;

    void Build()
    {
        this.Dim();
        var window = this.Case(Case.Small, Lang.Get("ui_btn_equipment")).PoppingIn();
        window.Closing += Object.Destroy;
        window.Page.Text(Lang.Get("ui_battle_store_warning"), Look.OnPaper(Look.Strong), Align.Center, Wrap.Words).Fill(45, 30, 45, 129);
        var ways = window.Page.Row(18, along: Align.Center).AtBottom(24, 90, 24, 24);
        ways.Key(Lang.Get("ui_btn_equipment"), Look.Steel, SortOut, "crate").Sized(369, 90);
        ways.Key(Lang.Get("ui_battle_search"), Look.Red, GoOn, "battle").Sized(369, 90);
    }

    void SortOut()
    {
        Object.Destroy();
        UI_PopupBattle.instance.OrNone()?.Close();
        UI_Manager.inst!.PopupEquipListView();
    }

    void GoOn()
    {
        Object.Destroy();
        goOn?.Invoke();
    }
}
