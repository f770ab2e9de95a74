namespace Foothold.Client;

public sealed partial class UI_PopupUnit
{
    public void ShowUSA() => ShowNation("U");

    public void ShowGER() => ShowNation("G");

    public void ShowSoldiers() => ShowKind(SpecUnit.TechType.Academy);

    public void ShowTanks() => ShowKind(SpecUnit.TechType.Factory);

    /// <summary>Returns from a unit's own window to the list.</summary>
    public static void BackToProduction() => World.The<qz_infopopup>().OrNull()?.Close();

    /// <summary>Returns the first level, from startLevel on, that allows more than this many of a building; -1 for none.</summary>
    public static int FindNextTechBuildingLevel(SpecBuilding.Info info, int startLevel, int count) =>
        Enumerable.Range(1, info.refCount.Length).FirstOrDefault(level => level >= startLevel && info.refCount[level - 1] > count, -1);
}
