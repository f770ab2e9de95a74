namespace Foothold.Client;

/// <summary>The list of all equipment, while it is open.</summary>
public sealed partial class UI_PopupEquipListView : BackBtnControl
{
    public static UI_PopupEquipListView? s_instance;

    public void OpenUI() { }
}
