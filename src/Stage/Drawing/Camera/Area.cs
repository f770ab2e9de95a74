namespace Foothold.Stage;

/// <summary>A rectangle with its lower left corner: up is more, as in the world.</summary>
public readonly record struct Area(float X, float Y, float Width, float Height)
{
    public float Right => X + Width;
    public float Top => Y + Height;
    public Vector2 Middle => new(X + Width / 2, Y + Height / 2);

    public bool Contains(Vector2 at) => at.X >= X && at.X <= Right && at.Y >= Y && at.Y <= Top;
}
