namespace Foothold.Client;

/// <summary>A row of a scene that stands for a squad, and does what the squad's key in the bar does.</summary>
public sealed class UI_ButtonDropUnit() : BouncingKey(1.05f)
{
    public VillageUnitStats.UnitHolder holder = new();

    public static UI_ButtonDropUnit? activated =>
        World.Current.All<UI_ButtonDropUnit>().FirstOrDefault(row => row.holder == BattleCourse.Now.Hand.Squad?.holder);

    public void SetUnitIcon(VillageUnitStats.UnitHolder squad) => holder = squad;

    public void SetUnitIcon(int count, int specId) =>
        holder = DropUnitButton.allUnitList.Find(squad => squad.unitCount == count && squad.holder.unitSpecId == specId)?.holder ?? new();

    public void ActivateDropButton() => DropUnitButton.allUnitList.Find(squad => squad.holder == holder)?.ActivateDropButton();

    public static void DeactivateDropButton() => DropUnitButton.DeactivateDropButton();

    public void DestroyButton() => Object.Destroy();
}
