namespace Foothold.Client;

public sealed partial class UIEquipItem
{
    /// <summary>The wearer's slot that the tile represents.</summary>
    public int m_equipedSlot = -1;

    public int m_spec_id => specEquip?.id ?? -1;
    public int m_grade => shown.Grade;
    public int m_lv => shown.Level;
    public Json? itemInfo => UserData.GetUserEquipParts(m_equip_parts_idx);

    /// <summary>Shows a piece that the player owns.</summary>
    public void UpdateUI(
        int equip_parts_idx,
        bool enableState = true,
        bool showEquipIcon = false,
        bool showOtherEquipIcon = false,
        TypeIcon typeIcon = TypeIcon.AUTO
    )
    {
        if (UserData.GetUserEquipParts(equip_parts_idx) is { } info)
            UpdateUI(info, enableState, showEquipIcon, showOtherEquipIcon, typeIcon);
    }

    public void SetScore(int n) => m_ss = n;
}
