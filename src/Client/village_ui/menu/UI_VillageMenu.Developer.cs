namespace Foothold.Client;

/// <summary>Functions for developers. None of their changes are sent to the server.</summary>
public sealed partial class UI_VillageMenu
{
    static void Ask(string text, UI_ConfirmDial.ConfirmCB? ok) => VillageMain.uiCommon!.ShowDial(Lang.Get("dev_title"), text, ok, null);

    public void CopyToEnemyVillage() => Ask(Lang.Get("dev_ask_save_village"), OkCopyCB);

    void OkCopyCB() => BuildingEditMode.WriteVillageToDocument("Stage1-1", BuildingEditMode.GetCurrentVillageAsJson(out _).ToString());

    public void Max() => Ask(Lang.Get("dev_ask_unlock_units"), OkMaxTech);

    void OkMaxTech()
    {
        foreach (var unit in UserData.instance!.MyTechUnit())
            unit.TechLevel = Math.Max(1, unit.TechLevel);
    }

    public void MaxLevelBuilding()
    {
        if (Building.selectedBuilding.OrNull() is not { } selected)
            Ask(Lang.Get("dev_select_building"), null);
        else if (selected.Get<Building>() is { pickingType: Building.PickingType.Building, specBldInfo: { } row } building)
            Ask(Lang.Get("dev_ask_upgrade", Lang.Get(row.name)), () => OkBuildingLevelUp(building, row));
    }

    static void OkBuildingLevelUp(Building building, SpecBuilding.Info row)
    {
        if (building.level >= row.levelLimit)
        {
            Ask(Lang.Get("ui_already_max_level"), null);
            return;
        }
        building.level = Math.Min(building.level + 10, row.levelLimit);
        building.ShowMenu();
    }
}
