namespace Foothold.Stage;

/// <summary>The measurements that layouts request from a box. They are stored until something changes.</summary>
public sealed partial class Box
{
    (int Stamp, float Width) measuredWidth = (-1, 0);
    (int Stamp, float Width, float Height) measuredHeight = (-1, 0, 0);

    /// <summary>The layout version when its children were last arranged.</summary>
    internal int ArrangedAt = -1;

    /// <summary>A temporary value for layouts: its length along its row or column.</summary>
    internal float Length;

    /// <summary>The canvas that starts here, if any. It is independent of the parent.</summary>
    internal Canvas? Canvas;

    /// <summary>Changes whenever something on this object or below it has changed, or the whole interface has.</summary>
    internal int Stamp => Object.ChangeCount + World.Interface.LayoutVersion;

    /// <summary>The box's preferred width.</summary>
    public float PreferredWidth
    {
        get
        {
            if (!FitsWidth)
                return Size.X;
            if (measuredWidth.Stamp != Stamp)
                measuredWidth = (
                    Stamp,
                    Object.Get<IContent>() is { } content ? OnPixel(Math.Max(MinWidth, content.PreferredWidth)) : Size.X
                );
            return measuredWidth.Width;
        }
    }

    /// <summary>The box's preferred height at a given width.</summary>
    public float HeightFor(float width)
    {
        if (!FitsHeight)
            return Size.Y;
        if (measuredHeight.Stamp != Stamp || measuredHeight.Width != width)
            measuredHeight = (Stamp, width, Object.Get<IContent>() is { } content ? OnPixel(content.HeightFor(width)) : Size.Y);
        return measuredHeight.Height;
    }

    /// <summary>Rounds up to a whole pixel, so that a text doesn't lose its last letter.</summary>
    float OnPixel(float length) => MathF.Ceiling(length * World.Interface.Scale - 0.01f) / World.Interface.Scale;

    /// <summary>Places the box by its anchors, within a parent of this size.</summary>
    internal void Follow(Vector2 parent)
    {
        var span = (AnchorMax - AnchorMin) * parent;
        var size = span + Size;
        if (FitsWidth)
            size.X = PreferredWidth;
        if (FitsHeight)
            size.Y = HeightFor(size.X);
        Put(AnchorMin * parent + span * Pivot + Position - size * Pivot, size);
    }

    /// <summary>
    /// Places the box on whole pixels, so that edges stay sharp and identical parts can share their pictures.
    /// </summary>
    internal void Put(Vector2 corner, Vector2 size)
    {
        var scale = World.Interface.Scale;
        var area = new Area(Whole(corner.X + Shift.X), Whole(corner.Y + Shift.Y), Math.Max(0, Whole(size.X)), Math.Max(0, Whole(size.Y)));
        if ((area.Width, area.Height) != (Area.Width, Area.Height))
            ArrangedAt = -1;
        Area = area;

        float Whole(float length) => MathF.Round(length * scale) / scale;
    }

    /// <summary>Stores the place chosen by a layout as its own, so that it stays there without the layout.</summary>
    internal void Keep()
    {
        AnchorMin = AnchorMax = Vector2.Zero;
        Size = new(Area.Width, Area.Height);
        Position = new Vector2(Area.X, Area.Y) + Size * Pivot;
    }
}
