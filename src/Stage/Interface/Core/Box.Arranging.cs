namespace Foothold.Stage;

/// <summary>What layouts ask of a box, and what they tell it. Everything is measured once until something changes.</summary>
public sealed partial class Box
{
    (int Stamp, float Width) wide = (-1, 0);
    (int Stamp, float Width, float Height) high = (-1, 0, 0);

    /// <summary>When its children were given their places.</summary>
    internal int ArrangedAt = -1;

    /// <summary>What a layout works out on the way: how long the box becomes along its row or column.</summary>
    internal float Length;

    /// <summary>The canvas that begins here. It stands for itself and not for a part of the parent.</summary>
    internal Canvas? Canvas;

    /// <summary>Another one means that something on this object or below it has changed, or the whole interface has.</summary>
    internal int Stamp => Object.Changes + World.Interface.Upheavals;

    /// <summary>The width that suits it.</summary>
    public float PreferredWidth
    {
        get
        {
            if (!FitsWidth)
                return Size.X;
            if (wide.Stamp != Stamp)
                wide = (Stamp, Object.Get<IContent>() is { } content ? OnPixel(Math.Max(LeastWidth, content.PreferredWidth)) : Size.X);
            return wide.Width;
        }
    }

    /// <summary>The height that suits it at a given width.</summary>
    public float HeightFor(float width)
    {
        if (!FitsHeight)
            return Size.Y;
        if (high.Stamp != Stamp || high.Width != width)
            high = (Stamp, width, Object.Get<IContent>() is { } content ? OnPixel(content.HeightFor(width)) : Size.Y);
        return high.Height;
    }

    /// <summary>Up to the next pixel, so that a text keeps its last letter.</summary>
    float OnPixel(float length) => MathF.Ceiling(length * World.Interface.Scale - 0.01f) / World.Interface.Scale;

    /// <summary>Follows its anchors.</summary>
    internal void Follow(Vector2 parent)
    {
        var span = (AnchorHigh - AnchorLow) * parent;
        var size = span + Size;
        if (FitsWidth)
            size.X = PreferredWidth;
        if (FitsHeight)
            size.Y = HeightFor(size.X);
        Put(AnchorLow * parent + span * Pivot + Position - size * Pivot, size);
    }

    /// <summary>Places and sizes are whole pixels: edges stay sharp, and equal parts can share their pictures.</summary>
    internal void Put(Vector2 corner, Vector2 size)
    {
        var scale = World.Interface.Scale;
        var area = new Area(Whole(corner.X + Shift.X), Whole(corner.Y + Shift.Y), Math.Max(0, Whole(size.X)), Math.Max(0, Whole(size.Y)));
        if ((area.Width, area.Height) != (Area.Width, Area.Height))
            ArrangedAt = -1;
        Area = area;

        float Whole(float length) => MathF.Round(length * scale) / scale;
    }

    /// <summary>Turns the place that a layout chose into one of its own, so that it stays there without the layout.</summary>
    internal void Keep()
    {
        AnchorLow = AnchorHigh = Vector2.Zero;
        Size = new(Area.Width, Area.Height);
        Position = new Vector2(Area.X, Area.Y) + Size * Pivot;
    }
}
