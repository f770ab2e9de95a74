namespace Foothold.Client;

/// <summary>Looks with the eyes of a building's gun, but as far as a scene wants.</summary>
public sealed class BuildingAttackRadius : Component
{
    float least;
    float most;

    public void SetRange(float minRadius, float maxRadius)
    {
        least = minRadius;
        most = maxRadius;
    }

    public Health? ReTarget() => GunSight.First(Object.Position, Object.GetInParents<Health>()!, least, most);
}
