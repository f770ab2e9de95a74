namespace Foothold.Workshop.Art.Light;

/// <summary>
/// The game's orthographic camera, rotated into the coordinate system of a model with a given heading. On the screen, +x
/// points down and right, +y up and right.
/// </summary>
public sealed class Camera
{
    public const float PitchDegrees = 48;

    /// <summary>People are drawn from a slightly lower angle, otherwise only their helmets would be visible.</summary>
    public const float PeoplePitch = 38;

    public readonly Vector3 Right;
    public readonly Vector3 Up;

    /// <summary>The direction towards the viewer.</summary>
    public readonly Vector3 Back;
    readonly Vector3 groundRight;
    readonly Vector3 groundAway;

    public Camera(float modelYaw = 0, float pitch = PitchDegrees)
    {
        var (sin, cos) = MathF.SinCos(pitch * MathF.PI / 180);
        var (s, c) = MathF.SinCos((45 - modelYaw) * MathF.PI / 180);
        groundRight = Right = new(c, s, 0);
        groundAway = new(-s, c, 0);
        Back = -groundAway * cos + Vector3.UnitZ * sin;
        Up = groundAway * sin + Vector3.UnitZ * cos;
    }

    /// <summary>The yaw of a model that heads one of 16 ways: 0 is up on the screen, 4 is right, 8 is down.</summary>
    public static float YawOfHeading(int heading) => 135 - 22.5f * heading;

    /// <summary>The direction of a light, given as in <see cref="LightRig"/>.</summary>
    public Vector3 LightDirection(float bearing, float height)
    {
        var (sinB, cosB) = MathF.SinCos(bearing * MathF.PI / 180);
        var (sinH, cosH) = MathF.SinCos(height * MathF.PI / 180);
        return (groundAway * sinB - groundRight * cosB) * cosH + Vector3.UnitZ * sinH;
    }

    /// <summary>Where a point is on the screen, in units: x to the right, y down.</summary>
    public Vector2 Project(Vector3 point) => new(Vector3.Dot(point, Right), -Vector3.Dot(point, Up));
}
