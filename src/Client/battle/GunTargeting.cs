namespace Foothold.Client;

/// <summary>
/// How the guns of buildings and the small turrets of tanks find targets. They don't choose: the first enemy found in range
/// will do.
/// </summary>
static class GunTargeting
{
    static List<Collider> near => World.Current.Of<SearchResults<Weapon>>();

    /// <param name="own">The unit or building that is looking for a target.</param>
    /// <param name="min">The minimum range.</param>
    public static Health? First(Vector3 position, Health own, float min, float max)
    {
        if (own.IsBlind)
            return null;
        foreach (var collider in World.Current.Space.InSphere(position, max, Layers.Fighting, near))
            if (
                collider.Object.Get<Health>() is { } target
                && target.IsGunTargetOf(own.team)
                && IsInRange(target, position, min, max)
                && own.CanHarm(target)
            )
                return target;
        return null;
    }

    public static bool IsInRange(Health target, Vector3 position, float min, float max) =>
        Vector3.DistanceSquared(target.Object.Position, position) is var distance && distance >= min * min && distance <= max * max;
}
