namespace Foothold.Stage;

/// <summary>
/// A piece of ground as seen by the default camera, in two sizes, with the positions of its holes for the water. It can be
/// loaded on any thread while a field is being prepared.
/// </summary>
public sealed class GroundPicture : IDisposable
{
    /// <summary>The picture is searched for holes in this many parts along each side.</summary>
    const int Cells = 32;

    /// <summary>How many rows of the smaller picture one core makes at a time.</summary>
    const int Strip = 64;
    readonly SKBitmap whole;
    readonly SKBitmap half;
    readonly SKImage wholeImage;
    readonly SKImage halfImage;
    readonly List<SKRectI> holes = [];

    /// <summary>
    /// Takes ownership of the bitmap. The anchor is the pixel at the ground object's position, usually the centre.
    /// </summary>
    public GroundPicture(SKBitmap picture, float pixelsPerUnit, SKPoint? anchor = null)
    {
        whole = picture;
        PixelsPerUnit = pixelsPerUnit;
        Anchor = anchor ?? new(picture.Width / 2f, picture.Height / 2f);
        half = new SKBitmap(picture.Info.WithSize((picture.Width + 1) / 2, (picture.Height + 1) / 2));
        Parallel.For(0, (half.Height + Strip - 1) / Strip, Halve);
        FindHoles();
        wholeImage = Wrap(whole);
        halfImage = Wrap(half);
    }

    /// <summary>A large ground is stored in horizontal strips, so that all cores can read it.</summary>
    public static GroundPicture Read(IReadOnlyList<string> strips, float pixelsPerUnit, SKPoint? anchor = null)
    {
        var codecs = strips
            .Select(path => SKCodec.Create(path) ?? throw new FileNotFoundException("The ground can't be read.", path))
            .ToArray();
        int[] tops = [.. codecs.Select((_, i) => codecs.Take(i).Sum(above => above.Info.Height))];
        var picture = new SKBitmap(
            new SKImageInfo(codecs[0].Info.Width, codecs.Sum(strip => strip.Info.Height), SKImageInfo.PlatformColorType, SKAlphaType.Premul)
        );
        Parallel.For(
            0,
            codecs.Length,
            i =>
            {
                using var strip = codecs[i];
                var result = strip.GetPixels(
                    picture.Info.WithSize(picture.Width, strip.Info.Height),
                    picture.GetAddress(0, tops[i]),
                    picture.RowBytes,
                    SKCodecOptions.Default
                );
                if (result != SKCodecResult.Success)
                    Log.Error($"The ground {strips[i]} is damaged: {result}");
            }
        );
        return new(picture, pixelsPerUnit, anchor);
    }

    public float PixelsPerUnit { get; }
    public SKPoint Anchor { get; }
    public SKSize Size => whole.Info.Size;

    /// <summary>The picture for a scale: the smaller one if the larger one would flicker.</summary>
    internal SKImage For(float scale) => scale > 0.55f ? wholeImage : halfImage;

    /// <summary>The part of a piece of the picture through which something underneath is visible.</summary>
    internal SKRect HolesWithin(SKRect piece)
    {
        var all = SKRect.Empty;
        foreach (var hole in holes)
            if (piece.IntersectsWith(hole))
                all = all.IsEmpty ? hole : SKRect.Union(all, hole);
        return SKRect.Intersect(all, piece);
    }

    /// <summary>Makes some rows of the smaller picture. Several cores work on it at once.</summary>
    void Halve(int strip)
    {
        var to = SKRectI.Create(0, strip * Strip, half.Width, Math.Min(Strip, half.Height - strip * Strip));
        using var from = whole
            .PeekPixels()
            .ExtractSubset(SKRectI.Intersect(new(0, to.Top * 2, whole.Width, to.Bottom * 2), whole.Info.Rect))!;
        using var into = half.PeekPixels().ExtractSubset(to)!;
        from.ScalePixels(into, new SKSamplingOptions(SKFilterMode.Linear));
    }

    void FindHoles()
    {
        int width = (whole.Width + Cells - 1) / Cells;
        int height = (whole.Height + Cells - 1) / Cells;
        for (var top = 0; top < whole.Height; top += height)
        for (var left = 0; left < whole.Width; left += width)
        {
            var cell = SKRectI.Intersect(SKRectI.Create(left, top, width, height), whole.Info.Rect);
            if (HasHole(cell))
                holes.Add(cell);
        }
    }

    /// <summary>
    /// Whether a part of the picture has a hole. Checking one pixel out of 4 x 4 is enough: holes have soft edges and are the
    /// size of a pond.
    /// </summary>
    bool HasHole(SKRectI cell)
    {
        var bytes = whole.GetPixelSpan();
        for (var y = cell.Top; y < cell.Bottom; y += 4)
        for (var x = cell.Left; x < cell.Right; x += 4)
            if (bytes[y * whole.RowBytes + x * 4 + 3] < 255)
                return true;
        return false;
    }

    /// <summary>A picture without holes can be copied instead of blended.</summary>
    SKImage Wrap(SKBitmap picture) =>
        SKImage.FromPixels(picture.PeekPixels().WithAlphaType(holes.Count > 0 ? SKAlphaType.Premul : SKAlphaType.Opaque));

    public void Dispose()
    {
        wholeImage.Dispose();
        halfImage.Dispose();
        whole.Dispose();
        half.Dispose();
    }
}
