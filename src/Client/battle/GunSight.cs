namespace Foothold.Client;

/// <summary>What guns see: those of buildings, and the small turrets of tanks. They don't choose, the first that came near will do.</summary>
static class GunSight
{
    static List<Collider> near => World.Current.Of<Near<Weapon>>();

    /// <param name="own">Who looks from there.</param>
    /// <param name="least">Nearer than this it can't aim.</param>
    public static Health? First(Vector3 place, Health own, float least, float most)
    {
        if (own.IsBlind)
            return null;
        foreach (var collider in World.Current.Space.InSphere(place, most, Layers.Fighting, near))
            if (collider.Object.Get<Health>() is { } one && one.IsGunTargetOf(own.team) && IsInRange(one, place, least, most))
                return one;
        return null;
    }

    public static bool IsInRange(Health one, Vector3 place, float least, float most) =>
        Vector3.DistanceSquared(one.Object.Position, place) is var distance && distance >= least * least && distance <= most * most;
}
