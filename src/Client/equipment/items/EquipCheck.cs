namespace Foothold.Client;

/// <summary>Which orders are possible for a piece of equipment, and why the last one checked isn't.</summary>
public sealed class EquipCheck
{
    // Orders that can be placed right away
    public bool upgState;
    public bool synthState;
    public bool equipState;
    public bool unequipState;

    // Orders with a window of their own, which explains what is missing
    public bool showUpgButton;
    public bool showSynthButton;

    /// <summary>Whether the piece is unused, so that the button equips it instead of removing it.</summary>
    public bool showEquipButton = true;

    /// <summary>Why the last order checked isn't possible.</summary>
    public string checkMsg = "";

    /// <param name="slot">The selected slot, or -1.</param>
    internal static EquipCheck CheckEquipItemActionCondition(
        Wearer wearer,
        int slot,
        int equip_parts_idx,
        bool checkUpg = false,
        bool checkSynth = false,
        bool checkEquip = false,
        bool checkUnequip = false
    )
    {
        var check = new EquipCheck();
        if (UserData.GetUserEquipParts(equip_parts_idx) is not { } item)
            return check;
        check.showUpgButton = true;
        check.showEquipButton = item.WearerId < 0;
        if (Array.Find(SpecEquipParts.GetSpec(), row => row.id == item.ItemType) is not { } row)
        {
            Log.Error($"This piece of equipment isn't in any table: {item}");
            return check;
        }
        if (checkUpg)
            check.CheckUpgrade(item, row);
        if (checkSynth)
            check.CheckMerge(item, row);
        if (checkEquip)
            check.CheckEquip(item, row, wearer, slot);
        if (checkUnequip)
            check.CheckUnequip(item, wearer);
        return check;
    }

    void CheckUpgrade(Json item, SpecEquipParts.Info row)
    {
        var level = item.Level;
        if (level >= row.maxlv)
        {
            showUpgButton = false;
            checkMsg = Lang.Get("ui_already_max_level");
            return;
        }
        var (supplies, count, gold) = EquipmentRules.UpgradePrice(row, level);
        var held = UserData.instance!.data!.UpgradeParts;
        if (!held.Has($"id{supplies}"))
            checkMsg = Lang.Get("ERR_NOT_FOUND") + "-EQ-6";
        else if (held[$"id{supplies}"].Int < count)
            checkMsg = Lang.Get("ui_toast_shortage_mat_alarm");
        else if (!Res.Holds([gold]))
            checkMsg = Lang.Get("ERR_NOT_ENOUGH") + "-EQ-5";
        else
            upgState = true;
    }

    /// <summary>
    /// Checks whether a piece can be merged. Copies in use count here, but not in the window for merging, which says how
    /// many are missing.
    /// </summary>
    void CheckMerge(Json item, SpecEquipParts.Info row)
    {
        var level = item.Level;
        var grade = item.Grade;
        if (row.synthable != 1)
            checkMsg = Lang.Get("ui_equip_unable_synth");
        else if (!showEquipButton)
            checkMsg = Lang.Get("ui_equip_unable_synth_equiped");
        else if (level < row.maxlv)
            checkMsg = Lang.Get("ui_equip_synth_lack_lv");
        else if (grade >= qz_unitupgradewithparts.MAX_EQUIP_GRADE)
            checkMsg = Lang.Get("ui_already_max_grade");
        else if (level > row.maxlv)
            checkMsg = Lang.Get("ui_equip_unable_synth");
        else
        {
            showSynthButton = true;
            synthState =
                UserData.instance!.data!.Equipment.Count(other => other.ItemType == row.id && other.Level == level && other.Grade == grade)
                >= row.synth_need_count;
            if (!synthState)
                checkMsg = Lang.Get("ui_toast_shortage_parts_alarm");
        }
    }

    void CheckEquip(Json item, SpecEquipParts.Info row, Wearer wearer, int slot)
    {
        if (!showEquipButton)
            checkMsg = Lang.Get("ui_equip_already");
        else if (slot < 0)
            checkMsg = Lang.Get("ui_equip_select_slot_first");
        else if (!wearer.Exists)
            checkMsg = wearer.NoRecord;
        else if (Slots.Any(place => wearer.At(place) == item.ItemId))
            checkMsg = Lang.Get("ui_equip_already");
        else
            CheckFit(row, wearer, slot);
    }

    void CheckFit(SpecEquipParts.Info row, Wearer wearer, int slot)
    {
        var others = Slots
            .Where(place => place != slot)
            .Select(wearer.ItemAt)
            .OfType<Json>()
            .Select(other => SpecEquipParts.GetSpecWithId(other.ItemType));
        switch (EquipmentRules.Check(row, wearer.Kind, wearer.Row, others))
        {
            case EquipmentRules.Verdict.OtherKind:
                checkMsg = wearer.OtherKind;
                break;
            case EquipmentRules.Verdict.OtherWearer:
                checkMsg = Lang.Get("ui_equip_unable_subbase");
                break;
            case EquipmentRules.Verdict.OneIsEnough:
                checkMsg = Lang.Get("ui_equip_already_same_type");
                break;
            default:
                equipState = true;
                break;
        }
    }

    void CheckUnequip(Json item, Wearer wearer)
    {
        if (showEquipButton)
            checkMsg = Lang.Get("ui_gear_not_equiped");
        else if (item.WearerId != wearer.Id)
            checkMsg = Lang.Get("ui_gear_unable_other_unit_equipment");
        else if (!wearer.Exists)
            checkMsg = wearer.NoRecord;
        else if (Slots.Any(place => wearer.At(place) == item.ItemId))
            unequipState = true;
        else
            checkMsg = Lang.Get("ui_gear_not_equiped");
    }

    static IEnumerable<int> Slots => Enumerable.Range(0, EquipmentRules.Slots);
}
