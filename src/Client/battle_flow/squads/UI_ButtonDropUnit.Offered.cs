namespace Foothold.Client;

/// <summary>A row in a scene that stands for a squad, and works like the squad's own button.</summary>
public sealed class UI_ButtonDropUnit() : PulsingButton(1.05f)
{
    public VillageUnitStats.UnitHolder holder = new();

    public static UI_ButtonDropUnit? activated =>
        World.Current.All<UI_ButtonDropUnit>().FirstOrDefault(row => row.holder == BattleState.Now.Selection.Squad?.holder);

    public void SetUnitIcon(VillageUnitStats.UnitHolder squad) => holder = squad;

    public void SetUnitIcon(int count, int specId) =>
        holder =
            DropUnitButton.allUnitList.Find(squad => squad.unitCount == count && squad.holder.unitSpecId == specId)?.holder
            ?? new()
            {
                unitSpecId = specId,
                count = count,
                originalCount = count,
            };

    public void ActivateDropButton() => DropUnitButton.allUnitList.Find(squad => squad.holder == holder)?.ActivateDropButton();

    public static void DeactivateDropButton() => DropUnitButton.DeactivateDropButton();

    public void DestroyButton() => Object.Destroy();
}
