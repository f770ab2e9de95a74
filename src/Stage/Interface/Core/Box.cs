namespace Foothold.Stage;

/// <summary>
/// A place on a canvas, in units of 1920 x 1080, up is more. The anchors are two corners on the parent, from 0 to 1; the box
/// keeps its distance to them. Position is where the pivot lies, seen from its place between the anchors; Size is what the
/// box has beyond the span between them. Scale and rotation of the object turn it around its pivot. A layout on the parent
/// takes the size as a wish and does the rest. An object without a box gets one that covers its parent.
/// Whoever places a box with a width or a height of 0 means: as much as its object shows.
/// </summary>
public sealed partial class Box : Component
{
    public Vector2 AnchorLow
    {
        get;
        set => Set(ref field, value);
    } = new(0.5f);
    public Vector2 AnchorHigh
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

    /// <summary>How far it stands beside the place it was given, even in a layout: for things that shake.</summary>
    public Vector2 Shift
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>As wide as what its object shows: a text, a picture, a row of other things.</summary>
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

    /// <summary>What a box that fits its content is at least.</summary>
    public float LeastWidth
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>In a row or a column: its share of the room that the others leave, whatever size it wishes for.</summary>
    public float Grow
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Stands where its anchors say, even if the parent has a layout.</summary>
    public bool IsFree
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Where it is within its parent. It follows at the end of each frame, or at once with Interface.Arrange.</summary>
    public Area Area { get; private set; }

    /// <summary>Covers the parent, but for a margin.</summary>
    public Box Fill(float left = 0, float top = 0, float right = 0, float bottom = 0)
    {
        (AnchorLow, AnchorHigh) = (Vector2.Zero, Vector2.One);
        return Within(left, top, right, bottom);
    }

    /// <summary>A strip along the parent's upper edge.</summary>
    public Box AtTop(float top, float height, float left = 0, float right = 0)
    {
        (AnchorLow, AnchorHigh) = (new(0, 1), Vector2.One);
        return Within(left, top, right, -top - height, height: height, hold: new(.5f, 1));
    }

    /// <summary>A strip along the parent's lower edge.</summary>
    public Box AtBottom(float bottom, float height, float left = 0, float right = 0)
    {
        (AnchorLow, AnchorHigh) = (Vector2.Zero, new(1, 0));
        return Within(left, -bottom - height, right, bottom, height: height, hold: new(.5f, 0));
    }

    /// <summary>A strip along the parent's side where lines of text end.</summary>
    public Box AtEnd(float end, float width, float top = 0, float bottom = 0)
    {
        (AnchorLow, AnchorHigh) = (new(1, 0), Vector2.One);
        return Within(-end - width, top, end, bottom, width: width, hold: new(1, .5f));
    }

    /// <summary>Hangs on one point of the parent, (0, 0) lower left to (1, 1) upper right, by the same point of its own.</summary>
    public Box Hang(float across, float up, float width, float height, float x = 0, float y = 0)
    {
        AnchorLow = AnchorHigh = Pivot = new(across, up);
        Size = new(width, height);
        Position = new(x, y);
        (FitsWidth, FitsHeight) = (width == 0, height == 0);
        return this;
    }

    /// <summary>At a distance from the parent's upper left corner, as drawings give it: down is more.</summary>
    public Box At(float left, float top, float width, float height)
    {
        AnchorLow = AnchorHigh = new(0, 1);
        return Within(left, top, -left - width, -top - height, width, height, new(0, 1));
    }

    /// <summary>Keeps these distances to its anchors. A side that fits its content is held where it is known.</summary>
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
