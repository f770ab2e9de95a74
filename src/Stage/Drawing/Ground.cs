namespace Foothold.Stage;

/// <summary>
/// The ground, with the middle of its picture where the object is. Where the picture has a hole, a ground of a lower order
/// shows through: water is a small picture that repeats without end and drifts.
/// </summary>
public sealed class Ground : Visual
{
    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);

    public Ground() => Tier = Tier.Land;

    /// <summary>Belongs to this ground and goes with it.</summary>
    public GroundPicture? Picture { get; set; }

    public bool Repeats { get; set; }

    /// <summary>In units a second, as seen: right and up.</summary>
    public Vector2 Drift { get; set; }

    internal override void Show(Painting painting)
    {
        if (Picture is null) return;
        painting.Add(this, Object.Position);
        if (!Repeats) painting.Cover(Place(painting, Picture), Picture);
    }

    internal override void Paint(SKCanvas canvas, Painting painting)
    {
        var place = Place(painting, Picture!);
        var image = Picture!.For(place.ScaleX);
        place = place.PreConcat(SKMatrix.CreateScale(Picture.Size.Width / image.Width, Picture.Size.Height / image.Height));
        canvas.Save();
        canvas.Concat(place);
        if (!Repeats) canvas.DrawImage(image, 0, 0, smooth);
        else if (!painting.Open.IsEmpty) Tile(canvas, image, place.Invert().MapRect(painting.Open));
        canvas.Restore();
    }

    /// <summary>From the picture's pixels to the usual view, from there to the ground, and on to this camera.</summary>
    SKMatrix Place(Painting painting, GroundPicture picture)
    {
        var (at, unit, size) = (Object.Position, 1 / picture.PixelsPerUnit, picture.Size);
        var moved = Drift * (float)(World.Clock.Time % 100000);
        var place = painting.Lens.Ground.PreConcat(SKMatrix.CreateTranslation(at.X, at.Z)).PreConcat(Lens.Usual.Ground.Invert())
            .PreConcat(SKMatrix.CreateScaleTranslation(unit, unit, moved.X - size.Width / 2 * unit, -moved.Y - size.Height / 2 * unit));
        // Seen by the usual camera nothing is askew, and a straight picture is drawn several times as fast
        if (MathF.Abs(place.SkewX) + MathF.Abs(place.SkewY) < 1e-4f) place.SkewX = place.SkewY = 0;
        return place;
    }

    static void Tile(SKCanvas canvas, SKImage image, SKRect seen)
    {
        // A camera with perspective may see the horizon, where the water has no end
        seen.Intersect(SKRect.Create(seen.MidX - 20 * image.Width, seen.MidY - 20 * image.Height, 40 * image.Width, 40 * image.Height));
        canvas.ClipRect(seen);
        for (var y = MathF.Floor(seen.Top / image.Height); y * image.Height < seen.Bottom; y++)
            for (var x = MathF.Floor(seen.Left / image.Width); x * image.Width < seen.Right; x++)
                canvas.DrawImage(image, x * image.Width, y * image.Height, smooth);
    }

    protected override void OnDestroyed() => Picture?.Dispose();
}
