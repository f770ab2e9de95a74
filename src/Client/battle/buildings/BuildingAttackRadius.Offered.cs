namespace Foothold.Client;

/// <summary>Looks for targets as a building's gun does, but within a range that the scene sets.</summary>
public sealed class BuildingAttackRadius : Component
{
    float min;
    float max;

    public void SetRange(float minRadius, float maxRadius)
    {
        min = minRadius;
        max = maxRadius;
    }

    public Health? ReTarget() => GunTargeting.First(Object.Position, Object.GetInParents<Health>()!, min, max);
}
