namespace Foothold.Client;

/// <summary>Looks for somebody between two distances whom a building could shoot at.</summary>
public sealed class BuildingAttackRadius : Component
{
    readonly List<Collider> near = [];
    Health? health;
    float least;
    float most;

    public void SetRange(float minRadius, float maxRadius)
    {
        least = minRadius;
        most = maxRadius;
        health = Object.GetInParents<Health>();
        if (Object.GetInParents<BuildingBattle>() is null)
            Log.Error($"BuildingBattle component is missing in Parent: {Object.Name}");
    }

    public Health? ReTarget()
    {
        foreach (var collider in World.Space.InSphere(Object.Position, most, Layers.Fighting, near))
            if (
                collider.Object.Get<Health>() is { etcType: not Health.EtcType.InSmoke } one
                && health is not null
                && one.IsTargetOf(health.team)
                && Vector3.Distance(one.Object.Position, Object.Position) is var distance
                && distance > least
                && distance <= most
            )
                return one;
        return null;
    }
}
