using System.Runtime.Intrinsics;

namespace Foothold.Stage;

/// <summary>
/// Spatial queries. They test volumes in all three dimensions, and return results in the order in which the colliders became
/// active. A field has a few hundred of them: one pass over their bounds takes well under a microsecond, so there is no need
/// for a grid.
/// </summary>
public sealed class Space
{
    readonly List<Collider> colliders = [];
    readonly List<Collider> moved = [];
    Vector128<float>[] lows = new Vector128<float>[64];
    Vector128<float>[] highs = new Vector128<float>[64];

    /// <summary>Queries take a mask with one bit for each of the 32 object layers.</summary>
    public const uint AllLayers = uint.MaxValue;

    /// <summary>The nearest collider hit by a ray, whose direction must have length 1.</summary>
    public Hit? Ray(Ray ray, float maxDistance = float.MaxValue, uint layers = AllLayers)
    {
        Hit? nearest = null;
        foreach (var collider in colliders)
        {
            if (
                !Matches(collider, layers)
                || collider.Volume.Meets(ray) is not { } distance
                || distance > maxDistance
                || distance >= nearest?.Distance
            )
                continue;
            nearest = new(collider, ray.From + ray.Direction * distance, distance);
        }
        return nearest;
    }

    /// <summary>Clears, fills and returns the list. Pass a list of your own if it has to stay unchanged.</summary>
    public List<Collider> InSphere(Vector3 centre, float radius, uint layers, List<Collider> into) =>
        Find(Volume.Ball(centre, radius), layers, into);

    /// <param name="half">Half the size of the box.</param>
    public List<Collider> InBox(Vector3 centre, Vector3 half, uint layers, List<Collider> into) =>
        InBox(centre, half, Quaternion.Identity, layers, into);

    public List<Collider> InBox(Vector3 centre, Vector3 half, Quaternion turned, uint layers, List<Collider> into) =>
        Find(Volume.Box(centre, half, turned), layers, into);

    internal void Add(Collider collider)
    {
        collider.Index = colliders.Count;
        colliders.Add(collider);
        if (colliders.Count > lows.Length)
        {
            Array.Resize(ref lows, 2 * lows.Length);
            Array.Resize(ref highs, 2 * highs.Length);
        }
        MarkOutdated(collider);
    }

    internal void Remove(Collider collider)
    {
        if (collider.IsOutdated)
            moved.Remove(collider);
        var at = collider.Index;
        colliders.RemoveAt(at);
        for (var i = at; i < colliders.Count; i++)
        {
            colliders[i].Index = i;
            (lows[i], highs[i]) = (lows[i + 1], highs[i + 1]);
        }
        collider.Index = -1;
        collider.IsOutdated = false;
    }

    /// <summary>Marks a collider's bounds as outdated.</summary>
    internal void MarkOutdated(Collider collider)
    {
        if (collider.IsOutdated)
            return;
        collider.IsOutdated = true;
        moved.Add(collider);
    }

    List<Collider> Find(Volume volume, uint layers, List<Collider> into)
    {
        into.Clear();
        foreach (var collider in moved)
        {
            (lows[collider.Index], highs[collider.Index]) = Corners(collider.Bounds);
            collider.IsOutdated = false;
        }
        moved.Clear();
        var (low, high) = Corners(volume.Bounds);
        for (var i = 0; i < colliders.Count; i++)
            if (
                Vector128.LessThanOrEqualAll(lows[i], high)
                && Vector128.GreaterThanOrEqualAll(highs[i], low)
                && Matches(colliders[i], layers)
                && volume.Touches(colliders[i].Volume)
            )
                into.Add(colliders[i]);
        return into;
    }

    static (Vector128<float> Low, Vector128<float> High) Corners(Bounds bounds) => (bounds.Min.AsVector128(), bounds.Max.AsVector128());

    static bool Matches(Collider collider, uint layers) => (layers >> collider.Object.Layer & 1) != 0 && collider.IsLive;
}
