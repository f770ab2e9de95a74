namespace Foothold.Client.pell;

public sealed partial class EquipSystem
{
    public const int MAX_EQUIP_GRADE = EquipmentRules.MaxGrade;
    public const int MAX_EQUIP_PARTS_SLOT = EquipmentRules.Slots;

    public EQUIPTYPE equipType =>
        Enum.GetValues<EQUIPTYPE>().First(type => string.Equals(BaseOf(type), wearer.Kind, StringComparison.OrdinalIgnoreCase));

    /// <summary>The number of the building whose equipment is listed; -1 for soldiers.</summary>
    public int uniqueId => wearer is BuildingWearer ? wearer.Id : -1;
    public Json? buildingNodeData => UserData.instance!.GetBuildingByIdx(uniqueId);
    public SpecBuilding.Info? binfo => buildingNodeData is { } building ? SpecBuilding.GetSpec(building.BuildingType) : null;
    public int curBldLV => buildingNodeData?.Level ?? 0;

    /// <summary>Lists the equipment for a slot of one of the player's buildings.</summary>
    /// <param name="forceSelectItemIdx">The number of the piece to select, unless the slot is empty.</param>
    public void Init(int focusSlot, int _uniqueId, int forceSelectItemIdx)
    {
        if (UserData.instance!.GetBuildingByIdx(_uniqueId) is not { } building)
            return;
        SetWearer(new BuildingWearer(SpecBuilding.GetSpec(building.BuildingType), _uniqueId));
        Init(focusSlot);
        if (wearer.At(focusSlot) <= 0 || !items.Exists(item => item.ItemId == forceSelectItemIdx))
            return;
        m_listSelectionIdx = forceSelectItemIdx;
        Refresh();
    }

    /// <summary>Empties the list until it is drawn again.</summary>
    public void ItemClear()
    {
        items.Clear();
        list.Count = 0;
    }

    public void ItemContentClear() => words.Hide();

    /// <summary>Describes a kind of equipment at a level.</summary>
    public void UpdateItemDesc(SpecEquipParts.Info? spec, int equipItemSpecId, int equipLv) =>
        words.Show(spec ?? SpecEquipParts.GetSpecWithId(equipItemSpecId), equipLv);

    public void equipSynth(WWWHelper.Res answer) => equipSynth(answer, words => UI_VillageMenu.ShowToast(words));

    /// <summary>Sorts the parts of the panel by their names.</summary>
    public void SortTransForm()
    {
        foreach (var (index, part) in Object.Children.OrderBy(part => part.Name, StringComparer.Ordinal).ToArray().Index())
            part.Index = index;
    }
}
