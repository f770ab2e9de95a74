namespace Foothold.Stage;

/// <summary>
/// Where the player listens from: above the middle of the picture, as high as the picture reaches to its edge. Who looks from
/// afar hears everything softer, who looks closely hears what lies aside from the side.
/// </summary>
readonly struct Ear
{
    /// <summary>A camera of the usual size hears what lies in its middle as loud as it was made.</summary>
    const float Near = 15;
    const float WidestPan = 0.7f;

    readonly Vector3 middle;
    readonly Vector3 right;
    readonly float height;

    public Ear(Camera camera)
    {
        middle = camera.GroundAt(camera.Pixels.Middle) ?? camera.Object.Position;
        right = Vector3.Transform(Vector3.UnitX, camera.Object.Rotation);
        height = camera.Pixels.Height / 2 / camera.PixelsPerUnit(middle);
    }

    public (float Left, float Right) Hear(Vector3 place)
    {
        var way = place - middle;
        var distance = MathF.Sqrt(way.LengthSquared() + height * height);
        var (toRight, toLeft) = MathF.SinCos((1 + WidestPan * Vector3.Dot(way, right) / distance) * MathF.PI / 4);
        var level = MathF.Min(1, Near / distance) * MathF.Sqrt(2);
        return (toLeft * level, toRight * level);
    }
}
