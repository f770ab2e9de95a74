namespace Foothold.Stage;

/// <summary>Keeps its part of the interface over something in the world, in every frame and whatever the camera does.</summary>
public sealed class Marker : Component
{
    /// <summary>Without an object the offset itself is the place.</summary>
    public SceneObject? To { get; set; }

    /// <summary>From the object's place, in units of the world.</summary>
    public Vector3 Offset { get; set; }

    protected override void OnEnabled() => World.Interface.Add(this);

    protected override void OnDisabled() => World.Interface.Remove(this);

    Camera? Eye => World.Gallery.Cameras is [var first, ..] ? first : null;

    /// <summary>Where on the screen it belongs, if anybody can see the place.</summary>
    internal Vector2? Seen =>
        To is { IsDestroyed: true } || Object.Parent is null ? null : Eye?.ToScreen((To?.Position ?? default) + Offset);

    /// <param name="at">The place, seen from the parent's box.</param>
    internal void Put(Vector2 at)
    {
        var box = World.Interface.BoxOf(Object);
        box.AnchorLow = box.AnchorHigh = new(0, 1);
        box.Position = new(at.X, -at.Y);
    }
}
