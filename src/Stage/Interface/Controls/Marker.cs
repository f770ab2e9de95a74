namespace Foothold.Stage;

/// <summary>Keeps its part of the interface above something in the world, updated every frame.</summary>
public sealed class Marker : Component
{
    /// <summary>The object to mark. If it is null, the offset itself is the position.</summary>
    public SceneObject? To { get; set; }

    /// <summary>The marked place, relative to the object's position in world units.</summary>
    public Vector3 Offset { get; set; }

    protected override void OnEnabled() => World.Interface.Add(this);

    protected override void OnDisabled() => World.Interface.Remove(this);

    /// <summary>The marked place in the world, if there is anything to mark.</summary>
    internal Vector3? Place => To is { IsDestroyed: true } || Object.Parent is null ? null : (To?.Position ?? default) + Offset;

    /// <param name="at">The position relative to the parent's box.</param>
    internal void Put(SKPoint at)
    {
        var box = World.Interface.BoxOf(Object);
        box.AnchorMin = box.AnchorMax = new(0, 1);
        box.Position = new(at.X, -at.Y);
    }
}
