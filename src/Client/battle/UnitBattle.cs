namespace Foothold.Client;

/// <summary>A soldier or a vehicle.</summary>
public sealed partial class UnitBattle : Component
{
    /// <summary>Everybody who fights.</summary>
    public static readonly List<UnitBattle> unitList = [];
    /// <summary>0 while a battle's result was not shown yet.</summary>
    public static int resultPopupState;

    /// <summary>The room that a figure takes on parade, and where its row begins.</summary>
    public float villageRadius = 0.4f, yardOffsetX, yardOffsetZ;

    public static void ResetContainner() => unitList.Clear();
    public void SetMoveSpeed(double seconds, float part) { }
    public void AddDamagePer(float part) { }
}
