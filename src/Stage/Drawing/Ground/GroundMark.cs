namespace Foothold.Stage;

/// <summary>
/// A shape on the ground around its object: the range of a gun, the site of a building, a path. It is drawn in ground units,
/// so a circle appears in the correct perspective.
/// </summary>
public sealed class GroundMark : Visual
{
    public GroundMark() => Tier = Tier.Ground;

    /// <summary>The mark's outline, which it owns and disposes. The path's y is the ground's z.</summary>
    public SKPath? Shape { get; set; }

    public SKColor Fill { get; set; }
    public SKColor Line { get; set; }

    /// <summary>The width of the outline, in units.</summary>
    public float Width { get; set; } = 0.08f;

    public static SKPath Circle(float radius) => Shapes.Build(path => path.AddCircle(0, 0, radius));

    public static SKPath Box(float width, float depth) => Shapes.Build(path => path.AddRect(Around(width, depth)));

    /// <summary>Returns the lines of a grid whose cells are one unit wide.</summary>
    public static SKPath Grid(int width, int depth) =>
        Shapes.Build(path =>
        {
            var all = Around(width, depth);
            for (var x = all.Left; x <= all.Right; x++)
            {
                path.MoveTo(x, all.Top);
                path.LineTo(x, all.Bottom);
            }
            for (var z = all.Top; z <= all.Bottom; z++)
            {
                path.MoveTo(all.Left, z);
                path.LineTo(all.Right, z);
            }
        });

    static SKRect Around(float width, float depth) => new(-width / 2, -depth / 2, width / 2, depth / 2);

    internal override void Show(Painting painting)
    {
        if (Shape is null)
            return;
        var bounds = Shape.Bounds;
        var size = Object.WorldScale;
        var far = new Vector2(MathF.Max(-bounds.Left, bounds.Right), MathF.Max(-bounds.Top, bounds.Bottom)).Length() + Width;
        if (painting.Sees(Object.Position, far * MathF.Max(size.X, size.Z)))
            painting.Add(this, Object.Position);
    }

    internal override (SKRect, ulong?) Look(Painting painting)
    {
        var place = Place(painting);
        var reach = Shape!.Bounds;
        reach.Inflate(Width, Width);
        var look = DirtyRegions.Mix(DirtyRegions.Mix((ulong)Shape.GetHashCode(), (ulong)(uint)Fill << 32 | (uint)Line), Width);
        return (painting.Projection.IsFlat ? place.MapRect(reach) : painting.Frame, DirtyRegions.Mix(look, place));
    }

    SKMatrix Place(Painting painting)
    {
        var place = Object.Matrix;
        return painting.Projection.Ground.PreConcat(new(place.M11, place.M31, place.M41, place.M13, place.M33, place.M43, 0, 0, 1));
    }

    internal override void Paint(SKCanvas canvas, Painting painting)
    {
        canvas.Save();
        canvas.Concat(Place(painting));
        if (Fill.Alpha > 0)
            canvas.DrawPath(Shape, painting.Pen(Fill));
        if (Line.Alpha > 0)
            canvas.DrawPath(Shape, painting.Pen(Line, Width));
        canvas.Restore();
    }

    protected override void OnDestroyed() => Shape?.Dispose();
}
