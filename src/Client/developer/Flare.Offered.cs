namespace Foothold.Client;

/// <summary>For developers: logs every unit that walks into its light.</summary>
public sealed class Flare : Component
{
    static List<Collider> near => World.Current.Of<SearchResults<Flare>>();

    readonly HashSet<SceneObject> inside = [];
    public float radius = 5;

    protected override void OnPhysicsStep()
    {
        var found = World.Space.InSphere(Object.Position, radius, 1u << Layers.Unit, near).ConvertAll(collider => collider.Object);
        inside.IntersectWith(found);
        foreach (var unit in found.Where(one => one.Tag == "Unit" && inside.Add(one)))
            Log.Info(unit.Name);
    }
}
