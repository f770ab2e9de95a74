namespace Foothold.Client;

/// <summary>Sits beside a garrison: the first attacker who comes near alerts all its guards.</summary>
public sealed class SearchingSphere : Component
{
    public float radius = 8;
    List<SceneObject> yardUnits = [];

    public void Init() => yardUnits = Object.GetInParents<BuildingUnitMake>()?.yardUnits ?? [];

    protected override void OnPhysicsStep()
    {
        if (!UnitBattle.IsAttackerNear(Object.Position, radius))
            return;
        foreach (var guard in yardUnits)
            guard.OrNull()?.Require<UnitBattle>().StartBattle(null);
        Object.Destroy();
    }
}
