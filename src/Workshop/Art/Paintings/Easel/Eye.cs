using Foothold.Workshop.Art.Light;

namespace Foothold.Workshop.Art.Paintings;

/// <summary>The position and direction of the viewer. The field of view is given in degrees.</summary>
public sealed class Eye
{
    public readonly Vector3 At;
    public readonly Vector3 Forward;
    public readonly Vector3 Right;
    public readonly Vector3 Up;
    public readonly float Degrees;

    public Eye(Vector3 at, Vector3 towards, float degrees)
    {
        At = at;
        Degrees = degrees;
        Forward = Vector3.Normalize(towards - at);
        Right = Vector3.Normalize(Vector3.Cross(Forward, Vector3.UnitZ));
        Up = Vector3.Cross(Right, Forward);
    }

    /// <summary>How many pixels one unit takes up at a distance of one.</summary>
    public float Scale(int width) => width / 2f / MathF.Tan(Degrees * MathF.PI / 360);

    /// <summary>
    /// The position is measured from the centre of the picture to the right and down, as fractions of the scale.
    /// </summary>
    public Vector3 Way(Vector2 place) => Vector3.Normalize(Forward + Right * place.X - Up * place.Y);

    /// <summary>The same fractions, and the distance along the view; negative if it is behind the viewer.</summary>
    public (Vector2 Position, float Distance) Find(Vector3 point)
    {
        var off = point - At;
        var ahead = Vector3.Dot(off, Forward);
        return (new Vector2(Vector3.Dot(off, Right), -Vector3.Dot(off, Up)) / ahead, ahead);
    }

    /// <summary>A camera looking in the same direction, and how far it is rotated relative to the centre of this view.</summary>
    public (Camera Camera, float Turned) Towards(Vector3 direction) =>
        (new(135 - Bearing(direction), Lower(direction)), Turn(Bearing(direction) - Bearing(Forward)));

    static float Bearing(Vector3 direction) => MathF.Atan2(direction.Y, direction.X) * 180 / MathF.PI;

    static float Lower(Vector3 direction) => MathF.Asin(Math.Clamp(-direction.Z, -1, 1)) * 180 / MathF.PI;

    static float Turn(float degrees) => MathF.IEEERemainder(degrees, 360);
}
