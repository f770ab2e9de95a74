namespace Foothold.Client;

public sealed partial class UI_PopupEquipListView
{
    /// <summary>The sort order for a building, which is the same as for a unit.</summary>
    public static void EquipBuildingSort(Json? arr, EquipSortType sortType, int uniqueid) => EquipSort(arr, sortType, uniqueid);
}
