namespace Foothold.Client;

/// <summary>For developers: corners inside a box, for trying out formulas.</summary>
public sealed class qz_mathtest : Component
{
    public List<Vector2> polypoints = [];
    public BoxCollider? box;

    protected override void OnStarted()
    {
        polypoints = [];
        box = Get<BoxCollider>();
    }
}
