namespace Foothold.Client;

/// <summary>Functions for developers. None of their changes are sent to the server.</summary>
public sealed partial class UI_VillageMenu
{
    const string Title = "개발자 기능";

    static void Ask(string text, UI_ConfirmDial.ConfirmCB? ok) => VillageMain.uiCommon!.ShowDial(Title, text, ok, null);

    public void CopyToEnemyVillage() =>
        Ask("현재 마을(Village_MyVillage.json)을\n적 마을(Village_Stage1-1.json)로\n복사하시겠습니까?", OkCopyCB);

    void OkCopyCB() => BuildingEditMode.WriteVillageToDocument("Stage1-1", BuildingEditMode.GetCurrentVillageAsJson(out _).ToString());

    public void Max() => Ask("모든 유닛을 언락하시겠습니까?\n(주의! 개발 중인 유닛은 완료해야함)", OkMaxTech);

    void OkMaxTech()
    {
        foreach (var unit in UserData.instance!.MyTechUnit())
            unit.TechLevel = Math.Max(1, unit.TechLevel);
    }

    public void MaxLevelBuilding()
    {
        if (Building.selectedBuilding.OrNull() is not { } selected)
            Ask("먼저 업그레이드할 건물을 선택해주세요.", null);
        else if (selected.Get<Building>() is { pickingType: Building.PickingType.Building, specBldInfo: { } row } building)
            Ask($"[aa6600]{row.name}[-]의 레벨을 [00aa00]+10[-] 업그레이드하시겠습니까?", () => OkBuildingLevelUp(building, row));
    }

    static void OkBuildingLevelUp(Building building, SpecBuilding.Info row)
    {
        if (building.level >= row.levelLimit)
        {
            Ask("이미 최대 레벨입니다.", null);
            return;
        }
        building.level = Math.Min(building.level + 10, row.levelLimit);
        building.ShowMenu();
    }
}
