namespace Foothold.Stage;

/// <summary>
/// A place on a canvas, in units of 1920 x 1080, up is more. The anchors are two corners on the parent, from 0 to 1; the box
/// keeps its distance to them. Position is where the pivot lies, seen from its place between the anchors; Size is what the
/// box has beyond the span between them. Scale and rotation of the object turn it around its pivot.
/// </summary>
public sealed class Box : Component
{
    public Vector2 AnchorLow { get; set; } = new(0.5f);
    public Vector2 AnchorHigh { get; set; } = new(0.5f);
    public Vector2 Pivot { get; set; } = new(0.5f);
    public Vector2 Position { get; set; }
    public Vector2 Size { get; set; } = new(100);

    /// <summary>Where it is within its parent, once arranged. A row, a column or a grid sets it for its children.</summary>
    public Area Area { get; internal set; }

    /// <summary>Set by hand or by a layout: the anchors don't count.</summary>
    public bool IsPlaced { get; set; }

    /// <summary>Covers the parent, but for a margin.</summary>
    public Box Fill(float left = 0, float top = 0, float right = 0, float bottom = 0)
    {
        (AnchorLow, AnchorHigh) = (Vector2.Zero, Vector2.One);
        Size = new(-left - right, -top - bottom);
        Position = new Vector2(left - right, bottom - top) / 2 + Size * (Pivot - new Vector2(0.5f));
        return this;
    }

    /// <summary>Hangs on one point of the parent, (0, 0) lower left to (1, 1) upper right, by the same point of its own.</summary>
    public Box Hang(float across, float up, float width, float height, float x = 0, float y = 0)
    {
        AnchorLow = AnchorHigh = Pivot = new(across, up);
        (Size, Position) = (new(width, height), new(x, y));
        return this;
    }

    /// <summary>At a distance from the parent's upper left corner, as drawings give it: down is more.</summary>
    public Box At(float left, float top, float width, float height)
    {
        AnchorLow = AnchorHigh = new(0, 1);
        Size = new(width, height);
        Position = new Vector2(left, -top - height) + Size * Pivot;
        return this;
    }

    internal void Arrange(Vector2 parent)
    {
        if (IsPlaced) return;
        var low = AnchorLow * parent;
        var span = (AnchorHigh - AnchorLow) * parent;
        var size = span + Size;
        var corner = low + span * Pivot + Position - size * Pivot;
        Area = new(corner.X, corner.Y, size.X, size.Y);
    }
}
