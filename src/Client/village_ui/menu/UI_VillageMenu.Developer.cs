namespace Foothold.Client;

/// <summary>Functions for developers. None of their changes are sent to the server.</summary>
public sealed partial class UI_VillageMenu
{
    static void Ask(string text, UI_ConfirmDial.ConfirmCB? ok) => VillageMain.uiCommon!.ShowDial(Lang.Get("dev_title"), text, ok, null);

    public void CopyToEnemyVillage() => Ask(Lang.Get("dev_ask_save_village"), OkCopyCB);

    void OkCopyCB() => BuildingEditMode.WriteVillageToDocument("Stage1-1", BuildingEditMode.GetCurrentVillageAsJson(out _).ToString());

    public void Max() => Ask(Lang.Get("dev_ask_unlock_units"), OkMaxTech);

    static void OkMaxTech()
    {
        var user = UserData.instance!;
        foreach (var unit in SpecUnit.GetAllSpecs().Where(unit => user.GetUnitTechLevel(unit.id) < 1))
            user.SetChangeData(2, Json.Parse($$"""{ "spec_unit_id": {{unit.id}}, "tech_lv": 1 }"""));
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
        // Unlocks what needs this level, until the next answer
        UserData.instance!.refId[row.ex_type] = building.level;
        building.ShowMenu();
    }
}
