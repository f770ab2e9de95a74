namespace Foothold.Client;

/// <summary>
/// A second field of view for a unit: the first enemy who comes this near becomes its target, whatever the unit is doing.
/// </summary>
public sealed class UnitViewArea : Component
{
    public float radius = 5;
    UnitBattle? ub;

    public void Init() => ub = Object.Parent!.Require<UnitBattle>();

    protected override void OnPhysicsStep()
    {
        if (ub?.TargetNearest(radius) == true)
            Object.Active = false;
    }
}
