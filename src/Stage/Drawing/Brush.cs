namespace Foothold.Stage;

/// <summary>How a sprite is drawn: its size relative to its picture, and any changes to it.</summary>
struct Brush()
{
    public Vector2 Size = Vector2.One;
    public SKColor Colour = SKColors.White;
    public int Order;
    public bool Mirrored;

    /// <summary>The rotation around the sprite's anchor, clockwise, in radians.</summary>
    public float Turn;
}
