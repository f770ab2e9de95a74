namespace Foothold.Client;

/// <summary>Tells a medic who is near him, and whom of them he should look after.</summary>
public sealed class UnitHealSeeker : Component
{
    const float Whole = 0.99f;

    readonly List<Collider> near = [];
    float reach;

    public void SetRange(float minRadius, float maxRadius) => reach = maxRadius;

    /// <summary>The nearest who is wounded, else anybody.</summary>
    public Health? FindNearest()
    {
        Health? best = null;
        Health? first = null;
        var least = float.MaxValue;
        foreach (var collider in World.Space.InSphere(Object.Position, reach, 1u << Layers.Unit, near))
        {
            if (collider.Object.Get<Health>() is not { hasDestroyed: false } one)
                continue;
            first ??= one;
            var distance = Vector3.DistanceSquared(one.Object.Position, Object.Position);
            if (one.GetHealthPercentage() < Whole && distance < least)
            {
                best = one;
                least = distance;
            }
        }
        return best ?? first;
    }
}
