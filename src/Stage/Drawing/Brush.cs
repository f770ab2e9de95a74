namespace Foothold.Stage;

/// <summary>How a sprite is put down: its size beside that of its picture, and what is done to it.</summary>
struct Brush()
{
    public Vector2 Size = Vector2.One;
    public SKColor Colour = SKColors.White;
    public int Order;
    public bool Mirrored;

    /// <summary>Around the place where it stands, clockwise, in radians.</summary>
    public float Turn;
}
