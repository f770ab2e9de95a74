using EquipSortType = Foothold.Client.UI_PopupEquipListView.EquipSortType;

namespace Foothold.Client;

public sealed partial class qz_unitupgradewithparts
{
    /// <summary>Refreshes the window and the cards behind it, as an answer from the server does.</summary>
    public void RefreshAllUIComponents() => UserData.RaiseMerged("tech_unit", "ship");

    /// <summary>Shows the ship again, as it is in the base being visited.</summary>
    public void RefreshDataVisit() => RefreshStatShip();

    public void CheckStatAndAddStatinfo(string statname, string current, string? next, string? equipVal, string? icon, bool isUpgrade) =>
        AddRow().SetData(statname, current, isUpgrade ? next : null, equipVal, icon);

    public void CheckStatAndAddStatinfo(string statname, int current, int next, string? equipVal, string? icon, bool isUpgrade) =>
        AddRow().SetData(statname, current, isUpgrade ? next : 0, equipVal, icon);

    public void CheckStatAndAddStatinfo(string statname, float current, float next, string? equipVal, string? icon, bool isUpgrade) =>
        AddRow().SetData(statname, current, isUpgrade ? next : 0, equipVal, icon);

    public void ShowLeverageTooltip(int index) => leverage?.ShowLeverageTooltip(index);

    // The equipment of the soldiers shown. Ships have none

    public void SpawnEquipItemOnSlot(Json equipPartsJson, int slot) => slots?.SpawnEquipItemOnSlot(equipPartsJson, slot);

    public void ClearEquipSlot(int toClearSlot) => slots?.ClearEquipSlot(toClearSlot);

    public void OnClickSlotItem(UIEquipItem item) => OpenEquipPartsList(item.m_equipedSlot);

    public void OpenEquipPartsList(int focusSlot) => slots?.OpenEquipPartsList(focusSlot);

    public void CloseEquipPartsList() => slots?.CloseEquipPartsList();

    public void SortByGrade() => slots?.List.SortBy(EquipSortType.GRADE);

    public void SortByLevel() => slots?.List.SortBy(EquipSortType.LEVEL);

    public static void SelectEquipListStatic(UIEquipItem item) => _instance.OrNull()?.SelectEquipList(item);

    public void SelectEquipList(UIEquipItem item) => slots?.List.SelectEquipList(item);

    public void UpdateItemDesc(SpecEquipParts.Info? spec, int equipItemSpecId, int equipLv) =>
        slots?.List.UpdateItemDesc(spec, equipItemSpecId, equipLv);

    public void RefreshActionButtons(bool checkUpg, bool checkSynth) => slots?.List.RefreshActionButtons(checkUpg, checkSynth);

    public void TryEquip() => slots?.List.TryEquip();

    public void TryUnequip() => slots?.List.TryUnequip();

    public void TryEquipUpgrade() => slots?.List.TryEquipUpgrade();

    public void TryEquipSynth() => slots?.List.TryEquipSynth();

    public void EquipParts(int equipPartsIdx, int equipSlot) => slots?.List.EquipParts(equipPartsIdx, equipSlot);

    public void UnequipParts(int equipPartsIdx) => slots?.List.UnequipParts(equipPartsIdx);

    public void OnResponseEquipUpgrade(WWWHelper.Res answer) => slots?.List.equipUpGrade(answer);

    public void OnResponseEquipSynth(WWWHelper.Res answer) => slots?.List.equipSynth(answer);

    public EquipCheck? CheckEquipItemActionCondition(
        int equip_parts_idx,
        bool checkUpg,
        bool checkSynth,
        bool checkEquip,
        bool checkUnequip
    ) => slots?.List.CheckEquipItemActionCondition(equip_parts_idx, checkUpg, checkSynth, checkEquip, checkUnequip);
}
