namespace Foothold.Stage;

/// <summary>
/// The ground, with its picture's anchor at the object's position. Where the picture has a hole, a ground of a lower order
/// shows through: the water, a small repeating picture that drifts.
/// </summary>
public sealed class Ground : Visual
{
    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);

    public Ground() => Tier = Tier.Land;

    /// <summary>
    /// The ground's picture, which it owns and disposes. If it isn't loaded yet, it is when the ground first becomes visible.
    /// </summary>
    public Lazy<GroundPicture>? Picture { get; set; }

    public bool Repeats { get; set; }

    /// <summary>How fast the picture drifts to the right and up, in units per second.</summary>
    public Vector2 Drift { get; set; }

    /// <summary>
    /// The scale in pixels per unit from which this ground is visible, fully at twice that. It can add grain where another
    /// ground would look too smooth close up.
    /// </summary>
    public float MinPixelsPerUnit { get; set; }

    internal override void Show(Painting painting)
    {
        if (Picture is null || UnitSize(painting) <= MinPixelsPerUnit)
            return;
        painting.Add(this, Object.Position);
        if (!Repeats)
            painting.Cover(Place(painting, Picture.Value), Picture.Value);
    }

    internal override (SKRect, ulong?) Look(Painting painting)
    {
        var place = Place(painting, Picture!.Value);
        return (Repeats && Order < 0 ? painting.Uncovered : painting.Frame, DirtyRegions.Mix((ulong)Picture.GetHashCode(), place));
    }

    internal override void Paint(SKCanvas canvas, Painting painting)
    {
        var picture = Picture!.Value;
        var place = Place(painting, picture);
        var image = picture.For(place.ScaleX);
        place = place.PreConcat(SKMatrix.CreateScale(picture.Size.Width / image.Width, picture.Size.Height / image.Height));
        canvas.Save();
        canvas.Concat(place);
        // Water is only needed in the holes of the land above it
        if (Repeats)
            Tile(
                canvas,
                image,
                place.Invert().MapRect(Order < 0 ? painting.Uncovered : painting.Frame),
                painting.Veil(MinPixelsPerUnit > 0 ? UnitSize(painting) / MinPixelsPerUnit - 1 : 1)
            );
        else
            canvas.DrawImage(image, 0, 0, smooth);
        canvas.Restore();
    }

    float UnitSize(Painting painting) => painting.Projection.Scale(painting.Projection.Depth(Object.Position));

    /// <summary>Converts the picture's pixels to the default view, from there to the ground, and then to this camera.</summary>
    SKMatrix Place(Painting painting, GroundPicture picture)
    {
        var at = Object.Position;
        var unit = 1 / picture.PixelsPerUnit;
        var anchor = picture.Anchor;
        var moved = Drift * (float)(World.Clock.Time % 100000);
        var place = painting
            .Projection.Ground.PreConcat(SKMatrix.CreateTranslation(at.X, at.Z))
            .PreConcat(Projection.Default.Ground.Invert())
            .PreConcat(SKMatrix.CreateScaleTranslation(unit, unit, moved.X - anchor.X * unit, -moved.Y - anchor.Y * unit));
        return Straighten(place, new(painting.Frame.MidX, painting.Frame.MidY));
    }

    /// <summary>
    /// Removes a slight rotation, because an axis-aligned picture is drawn five times as fast. With the default camera there are
    /// only rounding errors; while the camera shakes, nobody notices that the ground tilts less than everything else.
    /// </summary>
    static SKMatrix Straighten(SKMatrix place, SKPoint middle)
    {
        if (place.Persp0 != 0 || MathF.Abs(place.SkewX) + MathF.Abs(place.SkewY) > 0.02f * place.ScaleX)
            return place;
        var kept = place.Invert().MapPoint(middle);
        return SKMatrix.CreateScaleTranslation(
            place.ScaleX,
            place.ScaleY,
            middle.X - kept.X * place.ScaleX,
            middle.Y - kept.Y * place.ScaleY
        );
    }

    static void Tile(SKCanvas canvas, SKImage image, SKRect seen, SKPaint paint)
    {
        // A perspective camera may see the horizon, where the water would be endless
        seen.Intersect(SKRect.Create(seen.MidX - 20 * image.Width, seen.MidY - 20 * image.Height, 40 * image.Width, 40 * image.Height));
        canvas.ClipRect(seen);
        for (var y = MathF.Floor(seen.Top / image.Height); y * image.Height < seen.Bottom; y++)
        for (var x = MathF.Floor(seen.Left / image.Width); x * image.Width < seen.Right; x++)
            canvas.DrawImage(image, x * image.Width, y * image.Height, smooth, paint);
    }

    protected override void OnDestroyed()
    {
        if (Picture is { IsValueCreated: true })
            Picture.Value.Dispose();
    }
}
