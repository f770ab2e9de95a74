namespace Foothold.Stage;

/// <summary>The first thing hit by a ray, and its distance.</summary>
public readonly record struct Hit(Collider Collider, Vector3 Position, float Distance)
{
    public SceneObject Object => Collider.Object;
}
