namespace Foothold.Stage;

/// <summary>A rectangle given by its lower left corner; y points up, as in the world.</summary>
public readonly record struct Area(float X, float Y, float Width, float Height)
{
    public float Right => X + Width;
    public float Top => Y + Height;
    public Vector2 Middle => new(X + Width / 2, Y + Height / 2);

    public bool Contains(Vector2 at) => at.X >= X && at.X <= Right && at.Y >= Y && at.Y <= Top;

    /// <summary>The point of the area that is closest to a given point.</summary>
    public Vector2 Nearest(Vector2 to) => Vector2.Clamp(to, new(X, Y), new(Right, Top));
}
