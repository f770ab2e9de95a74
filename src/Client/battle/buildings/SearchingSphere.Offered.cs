namespace Foothold.Client;

/// <summary>Beside a garrison: the first attacker who comes near calls all of its guards to arms.</summary>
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
            guard.OrNone()?.Need<UnitBattle>().StartBattle(null);
        Object.Destroy();
    }
}
