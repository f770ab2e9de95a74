namespace Foothold.Client;

/// <summary>
/// Tells players with hundreds of pieces of equipment that they could sort them out before the next raid.
/// </summary>
public sealed class EquipmentReminder : Component
{
    public static readonly Template Template = new(
        "UI New/ui_popup_warn_equip_num_guide",
        root => root.OnCanvas(Screens.Popups).Add<EquipmentReminder>().Build()
    );

    public Action? proceed;

    void Build()
    {
        var window = this.Window(Window.Small, Lang.Get("ui_btn_equipment"), Object.Destroy);
        var held = UserData.instance!.data!.Equipment.Count;
        window
            .Page.Text(
                Lang.Get("ui_battle_store_warning", TFUtil.NumberFormat(held)),
                Theme.OnPaper(Theme.Strong),
                Align.Center,
                Wrap.Words
            )
            .Fill(45, 30, 45, 129);
        var buttons = window.Page.Row(18, along: Align.Center).AtBottom(24, 90, 24, 24);
        buttons.Button(Lang.Get("ui_btn_equipment"), Theme.Steel, SortOut, "crate").Sized(369, 90);
        buttons.Button(Lang.Get("ui_battle_search"), Theme.Red, Proceed, "battle").Sized(369, 90);
    }

    void SortOut()
    {
        Object.Destroy();
        UI_PopupBattle.instance.OrNull()?.Close();
        UI_Manager.inst!.PopupEquipListView();
    }

    void Proceed()
    {
        Object.Destroy();
        proceed?.Invoke();
    }
}
