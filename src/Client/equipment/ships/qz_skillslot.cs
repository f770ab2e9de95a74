namespace Foothold.Client;

/// <summary>
/// One of a ship's four skill slots: with the ship's own skill, with a skill that the player has chosen, empty, or locked
/// until the ship reaches a level, and sometimes until the player pays gems.
/// </summary>
public sealed partial class qz_skillslot : Component
{
    /// <summary>Whether the slot holds one of the ship's own skills, which can't be replaced.</summary>
    public bool isBaseSkill;

    /// <summary>Whether the slot's list is open.</summary>
    public bool isActive;
    public bool isSlotUnlocked;

    /// <summary>Whether the slot can be unlocked now.</summary>
    public bool isSlotCanUnlock;

    /// <summary>Whether gems can unlock the slot before the ship's level does.</summary>
    public bool isDiaslot;

    /// <summary>The slot's position, counted from 0. Requests and records count from 1.</summary>
    public int uiindex;

    /// <summary>The ship's level from which gems can unlock the slot; 0 if they never can.</summary>
    public int diaunlocklevel;

    /// <summary>The ship's level that unlocks the slot for free; 0 if none does.</summary>
    public int freeunlocklevel;

    /// <summary>The gems that it takes to unlock the slot.</summary>
    public int costdia;
    public SpecSkill.Info? skillinfo;
    public SpecShip.Info shipinfo = null!;
    qz_shipspecificdata panel = null!;
    SkillSlot place = null!;

    internal static qz_skillslot Put(Row row, qz_shipspecificdata panel, int index)
    {
        var place = row.SkillSlot(126).Growing().Height(qz_shipspecificdata.SlotsHeight).Named($"Skill{index + 1}");
        var slot = place.Object.Add<qz_skillslot>(slot =>
        {
            slot.place = place;
            slot.panel = panel;
            slot.uiindex = index;
        });
        place.Button.Clicked += slot.Select;
        place.Button.Entered += slot.PopSkillDescription;
        place.Button.Left += () => panel.infoballoon.Release();
        return slot;
    }

    public void SetData(SpecShip.Info ship)
    {
        shipinfo = ship;
        isBaseSkill = ship.skills[uiindex] != SpecSkill.SkillType.NONE;
        RefreshData();
    }

    public void RefreshData()
    {
        var record = UserData.instance!.MyShip(shipinfo.id, TFGrid.IsVisiting);
        var level = record?.Level ?? 0;
        var steps = shipinfo.skillLevels[uiindex];
        skillinfo = UserData.SkillAt(uiindex, shipinfo, record);
        isSlotUnlocked = (isBaseSkill ? record?.BuiltInSlots : record?.OpenSlots) > uiindex;
        diaunlocklevel = isBaseSkill ? 0 : Array.IndexOf(steps, SpecShip.opensForGems) + 1;
        freeunlocklevel = isBaseSkill ? Array.FindIndex(steps, step => step > 0) + 1 : Array.IndexOf(steps, SpecShip.opensForFree) + 1;
        isDiaslot = diaunlocklevel > 0 && (freeunlocklevel == 0 || diaunlocklevel < freeunlocklevel);
        isSlotCanUnlock = !isSlotUnlocked && isDiaslot && steps.At(level - 1) == SpecShip.opensForGems && level > 1;
        costdia = isDiaslot ? shipinfo.SlotPrice(uiindex) : 0;
        Show();
    }

    void Show()
    {
        var gems = isDiaslot && !isSlotUnlocked && !TFGrid.IsVisiting ? TFUtil.NumberFormat(costdia) : "";
        if (skillinfo is null)
            place.Show(
                new(
                    null,
                    Lang.Get(isSlotUnlocked ? "ui_skill_free" : "ui_skill_closed"),
                    Line(),
                    Selected: isActive,
                    Gems: gems,
                    Locked: !isSlotUnlocked
                )
            );
        else
            place.Show(
                new(
                    skillinfo.Icon,
                    Lang.Get(skillinfo.name),
                    Line(),
                    UserData.instance!.GetSkills(TFGrid.IsVisiting)[$"s{skillinfo.id}"].Int,
                    isBaseSkill,
                    isActive,
                    Locked: !isSlotUnlocked
                )
            );
    }

    /// <summary>Says what unlocks the slot, or what a press on it does. Guests can only look.</summary>
    string Line()
    {
        if (!isSlotUnlocked)
            return isSlotCanUnlock ? "" : OpensAt();
        if (isBaseSkill)
            return Lang.Get("ui_skill_fixed");
        return TFGrid.IsVisiting ? "" : Lang.Get(skillinfo is null ? "ui_equip_choose" : "ui_skill_other");
    }

    string OpensAt() => Lang.Get("ui_skill_slot_open_condition", TFUtil.NumberFormat(isDiaslot ? diaunlocklevel : freeunlocklevel));

    /// <summary>
    /// Opens the list for this slot, or closes it again; a locked slot says what unlocks it, or asks for its gems.
    /// </summary>
    public void Select()
    {
        if (TFGrid.IsVisiting)
            return;
        if (isSlotUnlocked)
            ToggleList();
        else if (isSlotCanUnlock)
            Res.PayGems(Lang.Get("{0} 다이아몬드를 사용하여 슬롯을 오픈하시겠습니까?", TFUtil.NumberFormat(costdia)), costdia, Open);
        // The description says it, too
        else if (!panel.infoballoon.Object.Active)
            lockskillballoon.Show(panel, Object, OpensAt());
    }

    /// <summary>Opens this slot's list in place of another slot's, or closes it if it is already open.</summary>
    void ToggleList()
    {
        if (!Off())
            panel.CloseSkills();
        qz_shipspecificdata.openedSlotNumber = uiindex + 1;
        isActive = panel.ToggleSkills(isBaseSkill ? skillinfo!.id : -1);
        // A slow double click mustn't close the list again
        World.Interface.TurnPage();
        Show();
    }

    void Open()
    {
        // The list may still belong to another slot, where a skill that is meant for the new one would replace the old one
        panel.CloseSkills();
        WWWHelper.Post2GameServer("/ShipV2/SkillSlotOpen", new() { ShipType = shipinfo.id, ["slot"] = uiindex + 1 });
    }

    /// <summary>Closes the slot's list.</summary>
    /// <returns>Whether the list was open.</returns>
    public bool Off()
    {
        if (!isActive)
            return false;
        isActive = false;
        Show();
        return true;
    }

    /// <summary>Describes the skill while the pointer rests on it.</summary>
    void PopSkillDescription()
    {
        if (skillinfo is null)
            return;
        // A closed slot's note would lie on the description
        lockskillballoon.Hide(panel);
        panel.infoballoon.SetData(skillinfo, isSlotUnlocked ? "" : OpensAt(), Object);
    }
}
