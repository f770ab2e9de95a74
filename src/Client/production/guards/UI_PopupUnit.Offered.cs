namespace Foothold.Client;

public sealed partial class UI_PopupUnit
{
    /// <summary>The first level from here on that allows one more of a building; -1 if none does.</summary>
    public static int FindNextTechBuildingLevel(SpecBuilding.Info info, int startLevel, int count)
    {
        var place = Array.FindIndex(info.refCount, Math.Clamp(startLevel - 1, 0, info.refCount.Length), allowed => count < allowed);
        return place < 0 ? -1 : place + 1;
    }
}
