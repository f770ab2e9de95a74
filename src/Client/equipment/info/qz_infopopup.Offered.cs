namespace Foothold.Client;

public sealed partial class qz_infopopup
{
    public const int MAX_EQUIP_GRADE = EquipmentRules.MaxGrade;
    public const int MAX_EQUIP_PARTS_SLOT = EquipmentRules.Slots;

    public pell.EquipSystem equipSystem => slots.List;

    public void Init(SpecShip.Info info, int curShipLevel)
    {
        ShowValuesOnly(info.nation!);
        infosetter.SetData(info, curShipLevel, false);
    }

    /// <summary>Shows the slots and values of another building of the same type; below 0, of the selected one.</summary>
    public void SetEquip(int uniqueId) => Init(binfo, curBldLevel, uniqueId);

    public void SpawnEquipItemOnSlot(Json item, int slot) => slots.SpawnEquipItemOnSlot(item, slot);

    public void ClearEquipSlot(int toClearSlot) => slots.ClearEquipSlot(toClearSlot);

    public void SetFocusImg(int focusSlot) => slots.SetFocusImg(focusSlot);

    /// <summary>Removes the highlight from the slots.</summary>
    public void EquipClose() => SetFocusImg(-1);

    public void OnClickSlotItem(UIEquipItem item) => OpenEquipPartsList(item.m_equipedSlot);

    /// <summary>Opens the list for a slot; below 0, closes it.</summary>
    public void OpenEquipPartsList(int focusSlot)
    {
        if (focusSlot < 0)
            CloseEquipPartsList();
        else
            slots.OpenEquipPartsList(focusSlot);
    }

    public void CloseEquipPartsList() => slots.CloseEquipPartsList();

    public void OnResponseEquipUpgrade(WWWHelper.Res answer) => equipSystem.equipUpGrade(answer);

    public void OnResponseEquipSynth(WWWHelper.Res answer) => equipSystem.equipSynth(answer);
}
