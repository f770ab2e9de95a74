namespace Foothold.Stage;

/// <summary>
/// The listener's position: above the centre of the picture, at a height equal to half the picture's. Zooming out makes
/// everything quieter; zooming in makes off-centre sounds come from the side.
/// </summary>
readonly struct Listener
{
    /// <summary>The camera's default size, at which sounds in the centre are heard at their original volume.</summary>
    const float DefaultDistance = 15;
    const float WidestPan = 0.7f;

    readonly Vector3 middle;
    readonly Vector3 right;
    readonly float height;

    public Listener(Camera camera)
    {
        middle = camera.GroundAt(camera.Pixels.Middle) ?? camera.Object.Position;
        right = Vector3.Transform(Vector3.UnitX, camera.Object.Rotation);
        height = camera.Pixels.Height / 2 / camera.PixelsPerUnit(middle);
    }

    public (float Left, float Right) Locate(Vector3 position)
    {
        var direction = position - middle;
        var distance = MathF.Sqrt(direction.LengthSquared() + height * height);
        var (toRight, toLeft) = MathF.SinCos((1 + WidestPan * Vector3.Dot(direction, right) / distance) * MathF.PI / 4);
        var level = MathF.Min(1, DefaultDistance / distance) * MathF.Sqrt(2);
        return (toLeft * level, toRight * level);
    }
}
