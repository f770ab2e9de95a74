namespace Foothold.Client;

public sealed partial class UnitCreate
{
    /// <summary>Whether some of the player's troops aren't on the field yet.</summary>
    public static bool remainUnit => VillageUnitStats.HasUnitsToDrop();

    public void DestroyParent() => Object.Destroy();
}
