namespace Foothold.Client;

/// <summary>The eyes of a unit: the first guard who comes into sight becomes its target.</summary>
public sealed class UnitViewArea : Component
{
    static readonly List<Collider> near = [];

    public float radius = 5;
    public UnitBattle? ub;

    public void Init() => ub = Object.Parent?.Get<UnitBattle>();

    protected override void OnPhysicsStep()
    {
        if (ub is null)
            return;
        foreach (var collider in World.Space.InSphere(Object.Position, radius, 1u << Layers.Unit, near))
        {
            if (collider.Object.Get<Health>() is not { team: Health.Team.B } one)
                continue;
            ub.targetTr = one.Object;
            ub.targetHealth = one;
            Object.Active = false;
            return;
        }
    }
}
