namespace Foothold.Client;

/// <summary>A second pair of eyes for a unit: the first enemy who comes so near becomes its target, whatever it does.</summary>
public sealed class UnitViewArea : Component
{
    public float radius = 5;
    UnitBattle? ub;

    public void Init() => ub = Object.Parent!.Need<UnitBattle>();

    protected override void OnPhysicsStep()
    {
        if (ub?.TakeNearest(radius) == true)
            Object.Active = false;
    }
}
