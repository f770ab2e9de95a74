namespace Foothold.Client;

public sealed partial class UI_PopupEquipListView
{
    /// <summary>The sort order for a building, which is the same as for a unit.</summary>
    public static void EquipBuildingSort(Json? arr, EquipSortType sortType, int uniqueid) => EquipSort(arr, sortType, uniqueid);

    public static void SetSortBuildingScore(Json json, string key1, string key2, string key3, int tuneValue, int uniqueid) =>
        SetSortScore(json, key1, key2, key3, tuneValue, uniqueid);

    /// <summary>Selects a piece in the open store room.</summary>
    public static void SelectEquipListStatic(UIEquipItem item) => s_instance?.SelectEquipList(item);

    /// <summary>Describes a kind of equipment at a level.</summary>
    public void UpdateItemDesc(SpecEquipParts.Info? spec, int equipItemSpecId, int equipLv)
    {
        words.Show(spec ?? SpecEquipParts.GetSpecWithId(equipItemSpecId), equipLv);
        MakeRoom(-1);
    }

    /// <summary>Closes the explanation that is open, if there is one.</summary>
    public void BtnCloseExplan()
    {
        if (GetControl().TryPeek(out var close))
            close();
    }

    public void BtnCloseExplanAnyMore()
    {
        World.Settings.SetInt(explan_popup_playerprefab, 1);
        BtnCloseExplan();
    }

    public void BtnCloseCancelExplan() => BtnCloseExplan();

    public void BtnCloseCancelExplanAnyMore()
    {
        World.Settings.SetInt(explan_popup_cancel_playerprefab, 1);
        BtnCloseExplan();
    }
}
