namespace Foothold.Stage;

/// <summary>What a ray meets first, and how far away.</summary>
public readonly record struct Hit(Collider Collider, Vector3 Place, float Distance)
{
    public SceneObject Object => Collider.Object;
}
