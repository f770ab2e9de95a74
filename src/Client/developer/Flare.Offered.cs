namespace Foothold.Client;

/// <summary>For developers: logs every unit that walks into its light.</summary>
public sealed class Flare : Component
{
    static List<Collider> near => World.Current.Of<SearchResults<Flare>>();

    readonly HashSet<SceneObject> seen = [];
    public float radius = 5;

    protected override void OnPhysicsStep()
    {
        foreach (var collider in World.Space.InSphere(Object.Position, radius, 1u << Layers.Unit, near))
            if (collider.Object.Tag == "Unit" && seen.Add(collider.Object))
                Log.Info(collider.Object.Name);
    }
}
