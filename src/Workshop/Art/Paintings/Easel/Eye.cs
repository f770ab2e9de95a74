using Foothold.Workshop.Art.Light;

namespace Foothold.Workshop.Art.Paintings;

/// <summary>Somebody who stands in the scene and looks some way. The view is so many degrees wide.</summary>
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

    /// <summary>How many pixels a thing of one unit has at a distance of one.</summary>
    public float Scale(int width) => width / 2f / MathF.Tan(Degrees * MathF.PI / 360);

    /// <summary>The place runs from the middle of the picture to the right and down, in parts of the scale.</summary>
    public Vector3 Way(Vector2 place) => Vector3.Normalize(Forward + Right * place.X - Up * place.Y);

    /// <summary>The same parts, and the distance along the view; below zero it lies behind.</summary>
    public (Vector2 Place, float Distance) Find(Vector3 point)
    {
        var off = point - At;
        var ahead = Vector3.Dot(off, Forward);
        return (new Vector2(Vector3.Dot(off, Right), -Vector3.Dot(off, Up)) / ahead, ahead);
    }

    /// <summary>The camera that looks the same way, and how far it is turned against the middle of this view.</summary>
    public (Camera Camera, float Turned) Towards(Vector3 way) =>
        (new(135 - Bearing(way), Lower(way)), Turn(Bearing(way) - Bearing(Forward)));

    static float Bearing(Vector3 way) => MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;

    static float Lower(Vector3 way) => MathF.Asin(Math.Clamp(-way.Z, -1, 1)) * 180 / MathF.PI;

    static float Turn(float degrees) => MathF.IEEERemainder(degrees, 360);
}
