namespace Foothold.Client;

/// <summary>One placed building, ship or obstacle of a field.</summary>
public sealed partial class Building : Component
{
    public static List<Building>? bldList;
    /// <summary>Taps on buildings count only while it is true.</summary>
    public static bool inputEnable;

    /// <summary>The record in the player's tree itself, so that merged answers are seen at once.</summary>
    public Json? infoJson;
    public SpecBuilding.Info? specBldInfo;
    public int gridPosX, gridPosZ, level;
    /// <summary>The record of a tree or another obstacle.</summary>
    public Json? treeOnlyData;
}
