namespace Foothold.Client;

public sealed partial class UI_PopupUnit
{
    public void ShowUSA() => ShowNation("U");

    public void ShowGER() => ShowNation("G");

    public void ShowSoldiers() => ShowKind(SpecUnit.TechType.Academy);

    public void ShowTanks() => ShowKind(SpecUnit.TechType.Factory);

    /// <summary>The level from which one more of a building is allowed.</summary>
    public static int FindNextTechBuildingLevel(SpecBuilding.Info info, int startLevel, int count) =>
        UiBuildingDetail.FindNextCommandLevelForBuild(info, startLevel - 1, count);
}
