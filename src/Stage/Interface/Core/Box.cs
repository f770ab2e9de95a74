namespace Foothold.Stage;

/// <summary>
/// A rectangle on a canvas of 1920 x 1080 units, with y pointing up. The anchors are two corners on the parent, from 0 to 1;
/// the box keeps its distance from them. Position is the pivot's offset from its place between the anchors; Size is added to
/// the distance between them. The object is scaled and rotated around its pivot. A layout on the parent treats the size as a
/// preference and decides the rest. An object without a box gets one that covers its parent. A width or a height of 0 means:
/// as large as the content.
/// </summary>
public sealed partial class Box : Component
{
    public Vector2 AnchorMin
    {
        get;
        set => Set(ref field, value);
    } = new(0.5f);
    public Vector2 AnchorMax
    {
        get;
        set => Set(ref field, value);
    } = new(0.5f);
    public Vector2 Pivot
    {
        get;
        set => Set(ref field, value);
    } = new(0.5f);
    public Vector2 Position
    {
        get;
        set => Set(ref field, value);
    }
    public Vector2 Size
    {
        get;
        set => Set(ref field, value);
    } = new(100);

    /// <summary>An offset from its assigned position, even in a layout: for shaking.</summary>
    public Vector2 Shift
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Whether the box is as wide as its content: a text, a picture, a row of other things.</summary>
    public bool FitsWidth
    {
        get;
        set => Set(ref field, value);
    }
    public bool FitsHeight
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>The minimum width of a box that fits its content.</summary>
    public float MinWidth
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>The box's share of the remaining space in a row or a column, whatever its preferred size.</summary>
    public float Grow
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Whether the box is placed by its anchors, even if the parent has a layout.</summary>
    public bool IsFree
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>
    /// The box's rectangle within its parent, updated at the end of each frame, or at once by Interface.Arrange.
    /// </summary>
    public Area Area { get; private set; }

    /// <summary>Covers the parent, except for a margin.</summary>
    public Box Fill(float left = 0, float top = 0, float right = 0, float bottom = 0)
    {
        (AnchorMin, AnchorMax) = (Vector2.Zero, Vector2.One);
        return Within(left, top, right, bottom);
    }

    /// <summary>A strip along the parent's upper edge.</summary>
    public Box AtTop(float top, float height, float left = 0, float right = 0)
    {
        (AnchorMin, AnchorMax) = (new(0, 1), Vector2.One);
        return Within(left, top, right, -top - height, height: height, hold: new(.5f, 1));
    }

    /// <summary>A strip along the parent's lower edge.</summary>
    public Box AtBottom(float bottom, float height, float left = 0, float right = 0)
    {
        (AnchorMin, AnchorMax) = (Vector2.Zero, new(1, 0));
        return Within(left, -bottom - height, right, bottom, height: height, hold: new(.5f, 0));
    }

    /// <summary>A strip along the side of the parent where lines of text end.</summary>
    public Box AtEnd(float end, float width, float top = 0, float bottom = 0)
    {
        (AnchorMin, AnchorMax) = (new(1, 0), Vector2.One);
        return Within(-end - width, top, end, bottom, width: width, hold: new(1, .5f));
    }

    /// <summary>
    /// Attaches the same point of this box to a point of the parent, from (0, 0) lower left to (1, 1) upper right.
    /// </summary>
    public Box AnchorAt(float across, float up, float width, float height, float x = 0, float y = 0)
    {
        AnchorMin = AnchorMax = Pivot = new(across, up);
        Size = new(width, height);
        Position = new(x, y);
        (FitsWidth, FitsHeight) = (width == 0, height == 0);
        return this;
    }

    /// <summary>Places the box relative to the parent's upper left corner, as in design drawings; y points down.</summary>
    public Box At(float left, float top, float width, float height)
    {
        AnchorMin = AnchorMax = new(0, 1);
        return Within(left, top, -left - width, -top - height, width, height, new(0, 1));
    }

    /// <summary>
    /// Keeps these distances from its anchors. A dimension that fits its content only keeps the one on the side given by hold.
    /// </summary>
    Box Within(float left, float top, float right, float bottom, float width = 1, float height = 1, Vector2 hold = default)
    {
        (FitsWidth, FitsHeight) = (width == 0, height == 0);
        Pivot = new(FitsWidth ? hold.X : Pivot.X, FitsHeight ? hold.Y : Pivot.Y);
        Size = new(-left - right, -top - bottom);
        Position = new Vector2(left - right, bottom - top) / 2 + Size * (Pivot - new Vector2(0.5f));
        return this;
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Object.Change();
    }
}
