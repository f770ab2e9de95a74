using Foothold.Workshop.Art.Light;

namespace Foothold.Workshop.Art.Paintings;

/// <summary>The position and direction of the viewer, and the width of the view in degrees.</summary>
public sealed class Eye
{
    public readonly Vector3 At;
    public readonly Vector3 Forward;
    public readonly Vector3 Right;
    public readonly Vector3 Up;
    public readonly float FieldOfView;

    public Eye(Vector3 at, Vector3 towards, float fieldOfView)
    {
        At = at;
        FieldOfView = fieldOfView;
        Forward = Vector3.Normalize(towards - at);
        Right = Vector3.Normalize(Vector3.Cross(Forward, Vector3.UnitZ));
        Up = Vector3.Cross(Right, Forward);
    }

    /// <summary>How many pixels one unit takes up at a distance of one.</summary>
    public float Scale(int width) => width / 2f / MathF.Tan(FieldOfView * MathF.PI / 360);

    /// <summary>
    /// The direction to a position on the picture, which is measured from the centre to the right and down, in units at a distance
    /// of one.
    /// </summary>
    public Vector3 DirectionAt(Vector2 place) => Vector3.Normalize(Forward + Right * place.X - Up * place.Y);

    /// <summary>The position of a point on the picture, and its distance, which is negative behind the viewer.</summary>
    public (Vector2 Position, float Distance) Project(Vector3 point)
    {
        var off = point - At;
        var ahead = Vector3.Dot(off, Forward);
        return (new Vector2(Vector3.Dot(off, Right), -Vector3.Dot(off, Up)) / ahead, ahead);
    }

    /// <summary>A camera looking in the same direction, and how far it is rotated relative to the centre of this view.</summary>
    public (Camera Camera, float Rotation) CameraTowards(Vector3 direction) =>
        (new(135 - Bearing(direction), Lower(direction)), Normalize(Bearing(direction) - Bearing(Forward)));

    static float Bearing(Vector3 direction) => MathF.Atan2(direction.Y, direction.X) * 180 / MathF.PI;

    static float Lower(Vector3 direction) => MathF.Asin(Math.Clamp(-direction.Z, -1, 1)) * 180 / MathF.PI;

    static float Normalize(float degrees) => MathF.IEEERemainder(degrees, 360);
}
