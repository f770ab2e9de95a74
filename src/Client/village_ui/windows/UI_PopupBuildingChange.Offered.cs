namespace Foothold.Client;

public sealed partial class UI_PopupBuildingChange
{
    /// <summary>Returns a building's next level; -1 if it has reached its highest.</summary>
    public static int FindNextCommandLevelForUpgrade(SpecBuilding.Info info, int commandLevel, int curLevel) =>
        curLevel < Math.Min(info.levelLimit, info.maxLevel) ? curLevel + 1 : -1;
}
