namespace Foothold.Workshop.Art.Fields;

/// <summary>The ground as the game's camera sees it: from the game's x and z to pixels of a picture, and back.</summary>
public readonly record struct View(float Left, float Top, int Width, int Height, float Scale)
{
    static readonly float flat = MathF.Sin(Light.Camera.PitchDegrees * MathF.PI / 180);

    /// <summary>Converts a place on the ground to the screen, in units: x to the right, y down.</summary>
    public static Vector2 ToScreen(Vector2 at) => new((at.X - at.Y) * 0.70711f, -(at.X + at.Y) * 0.70711f * flat);

    public static Vector2 ToGround(Vector2 screen)
    {
        float across = screen.X * 1.41421f;
        float up = -screen.Y / flat * 1.41421f;
        return new Vector2(up + across, up - across) / 2;
    }

    public Vector2 Pixel(Vector2 at) => (ToScreen(at) - new Vector2(Left, Top)) * Scale;

    public Vector2 Ground(float x, float y) => ToGround(new Vector2(x, y) / Scale + new Vector2(Left, Top));
}
