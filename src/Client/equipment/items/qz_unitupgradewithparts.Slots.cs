using EquipSortType = Foothold.Client.UI_PopupEquipListView.EquipSortType;

namespace Foothold.Client;

/// <summary>What every soldier of this kind wears, in three places. A press on a place slides in what there is for it.</summary>
public sealed partial class qz_unitupgradewithparts
{
    /// <summary>The order of the lists of units.</summary>
    public static EquipSortType savedEquipSortType = EquipSortType.GRADE;

    readonly KitPlace[] m_equipSlotArr = new KitPlace[Fitting.Slots];
    pell.EquipSystem? equipment;
    Wearer? wearer;
    /// <summary>What the list lies over.</summary>
    Box covered = null!;

    void BuildSlots(Box side)
    {
        side.Heading(Lang.Get("ui_btn_equipment")).AtTop(0, 30);
        var kit = side.Row(18, name: "Kit").AtTop(45, 228);
        for (var i = 0; i < m_equipSlotArr.Length; i++)
        {
            var slot = i;
            m_equipSlotArr[i] = kit.KitPlace().Growing().High(228).Named($"Place{slot + 1}");
            m_equipSlotArr[i].Button.Clicked += () => OpenEquipPartsList(slot);
        }
        equipment = side.Group("Equipment").Fill(0, 291).Object.Add<pell.EquipSystem>().Build();
        equipment.Changed = () =>
        {
            var slot = equipment._focusEquipSlot;
            RefreshData();
            if (slot >= 0 && wearer!.At(slot) > 0) KitFlash.Over(m_equipSlotArr[slot].Tile, "kit-fitted");
        };
        equipment.CloseAction = () =>
        {
            covered.Object.Active = true;
            ShowSlots();
        };
    }

    void ShowSlots()
    {
        wearer ??= new UnitWearer(openedDataSpec!);
        for (var slot = 0; slot < m_equipSlotArr.Length; slot++)
        {
            var isChosen = equipment!._focusEquipSlot == slot;
            if (wearer.ItemAt(slot) is { } item) m_equipSlotArr[slot].Show(KitWords.Tile(item), KitWords.NameOf(item), KitWords.EffectOf(item), isChosen);
            else m_equipSlotArr[slot].Show(null, Lang.Get("ui_skill_free"), Lang.Get("ui_equip_choose"), isChosen);
        }
    }

    /// <summary>A second press on the same place closes the list again.</summary>
    public void OpenEquipPartsList(int focusSlot)
    {
        UI_Manager.SetEquipUpdateMark(false);
        if (UserData.instance!.GetUnitTechLevel(openedDataSpec!.id) <= 0) ShowMessage(Lang.Get("ui_msg_equip_error_nonunlock"));
        else if (equipment!.slideOpened && equipment._focusEquipSlot == focusSlot) CloseEquipPartsList();
        else
        {
            covered.Object.Active = false;
            equipment.Init(wearer!, focusSlot);
            ShowSlots();
        }
    }

    public void CloseEquipPartsList() => equipment!.ShowHide(0);
}
