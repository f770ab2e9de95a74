namespace Foothold.Stage;

/// <summary>
/// A picture of the ground, painted as the usual camera sees it, with its middle where the object is. Where it has a hole, a
/// ground of a lower order shows through: water is a small picture that repeats without end and drifts.
/// </summary>
public sealed class Ground : Visual
{
    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);

    public Ground() => Tier = Tier.Land;

    public SKImage? Picture { get; set; }

    public float PixelsPerUnit { get; set; } = 32;

    public bool Repeats { get; set; }

    /// <summary>In units a second, as seen: right and up.</summary>
    public Vector2 Drift { get; set; }

    internal override void Show(Painting painting)
    {
        if (Picture is not null) painting.Add(this, Object.Position);
    }

    internal override void Paint(SKCanvas canvas, Painting painting)
    {
        var picture = Picture!;
        var at = Object.Position;
        var moved = Drift * (float)(World.Clock.Time % 100000);
        // From the picture's pixels to the usual view, from there to the ground, and on to this camera
        var matrix = painting.Lens.Ground.PreConcat(SKMatrix.CreateTranslation(at.X, at.Z)).PreConcat(Lens.Usual.Ground.Invert())
            .PreConcat(SKMatrix.CreateScaleTranslation(1 / PixelsPerUnit, 1 / PixelsPerUnit, moved.X - picture.Width / 2f / PixelsPerUnit, -moved.Y - picture.Height / 2f / PixelsPerUnit));
        // Seen by the usual camera nothing is askew, and a straight picture is drawn several times as fast
        if (MathF.Abs(matrix.SkewX) + MathF.Abs(matrix.SkewY) < 1e-4f) matrix.SkewX = matrix.SkewY = 0;
        canvas.Save();
        canvas.Concat(matrix);
        if (Repeats && matrix.TryInvert(out var back)) Tile(canvas, picture, back.MapRect(painting.Frame));
        else canvas.DrawImage(picture, 0, 0, smooth);
        canvas.Restore();
    }

    static void Tile(SKCanvas canvas, SKImage picture, SKRect seen)
    {
        for (var y = MathF.Floor(seen.Top / picture.Height); y * picture.Height < seen.Bottom; y++)
            for (var x = MathF.Floor(seen.Left / picture.Width); x * picture.Width < seen.Right; x++)
                canvas.DrawImage(picture, x * picture.Width, y * picture.Height, smooth);
    }

    protected override void OnDestroyed() => Picture?.Dispose();
}
