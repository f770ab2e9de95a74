namespace Foothold.Client;

/// <summary>Lies flat on the ground and turns with another object.</summary>
public sealed class LookatY : Component
{
    const float Flat = 90;

    public SceneObject? lookAt;

    protected override void OnLateFrame()
    {
        if (lookAt.OrNull() is { } leader)
            Object.Rotation = Angles.Turn(new(Flat, leader.LocalAngles.Y, 0));
    }
}
