namespace Foothold.Client;

/// <summary>Looks for targets as a building's gun does, but within a range that the scene sets, and ignores those in smoke.</summary>
public sealed class BuildingAttackRadius : Component
{
    float min;
    float max;

    public void SetRange(float minRadius, float maxRadius)
    {
        min = minRadius;
        max = maxRadius;
    }

    public Health? ReTarget() =>
        World
            .Space.InSphere(Object.Position, max, Layers.Fighting, [])
            .Select(collider => collider.Object.Get<Health>())
            .FirstOrDefault(target =>
                target is { etcType: Health.EtcType.Normal }
                && target.IsGunTargetOf(Object.GetInParents<Health>()!.team)
                && GunTargeting.IsInRange(target, Object.Position, min, max)
            );
}
