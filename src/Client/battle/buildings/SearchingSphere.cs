namespace Foothold.Client;

/// <summary>Beside a garrison: the first attacker who comes near calls all of its guards to arms.</summary>
public sealed class SearchingSphere : Component
{
    static readonly List<Collider> near = [];

    public float radius = 8;
    public List<SceneObject> yardUnits = [];

    public void Init() => yardUnits = Object.GetInParents<BuildingUnitMake>()?.yardUnits ?? [];

    protected override void OnPhysicsStep()
    {
        foreach (var collider in World.Space.InSphere(Object.Position, radius, 1u << Layers.Unit, near))
        {
            if (collider.Object.Get<Health>() is not { team: Health.Team.A })
                continue;
            foreach (var guard in yardUnits)
                guard.OrNone()?.Get<UnitBattle>()?.StartBattle(null);
            Object.Destroy();
            return;
        }
    }
}
