using System.Collections.Concurrent;

namespace Foothold.Stage;

/// <summary>Paints, shadows, edges and grain for surfaces.</summary>
public static partial class Theme
{
    /// <summary>
    /// One tile of grain per window scale, so that its pixels match the picture's; scaling it would take most of the time
    /// needed for a window.
    /// </summary>
    static readonly ConcurrentDictionary<float, Lazy<SKShader>> grains = [];

    public static SKRect Box(float x, float y, float w, float h) => SKRect.Create(x, y, w, h);

    public static SKRect Inset(this SKRect r, float by) => new(r.Left + by, r.Top + by, r.Right - by, r.Bottom - by);

    public static SKRect Inset(this SKRect r, float x, float y) => new(r.Left + x, r.Top + y, r.Right - x, r.Bottom - y);

    public static SKRect Shift(this SKRect r, float x, float y) => new(r.Left + x, r.Top + y, r.Right + x, r.Bottom + y);

    public static SKPaint Flat(SKColor color) => new() { Color = color, IsAntialias = true };

    public static SKPaint Stroke(SKColor color, float width) =>
        new()
        {
            Color = color,
            IsAntialias = true,
            IsStroke = true,
            StrokeWidth = width,
            StrokeJoin = SKStrokeJoin.Round,
            StrokeCap = SKStrokeCap.Round,
        };

    /// <summary>A paint with a vertical gradient, from the top of an area to its bottom.</summary>
    public static SKPaint Down(SKRect r, params SKColor[] colors) =>
        new()
        {
            IsAntialias = true,
            Shader = SKShader.CreateLinearGradient(new(0, r.Top), new(0, r.Bottom), colors, SKShaderTileMode.Clamp),
        };

    public static void Fill(this SKCanvas c, SKRect r, float radius, SKPaint paint)
    {
        using (paint)
            c.DrawRoundRect(r, radius, radius, paint);
    }

    /// <summary>A soft shadow under a shape; depth is how high the shape floats.</summary>
    public static void Shadow(SKCanvas c, SKRect r, float radius, float depth, float strength = .45f)
    {
        using var soft = Flat(SKColors.Black.Fade(strength));
        soft.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, depth * .6f);
        c.DrawRoundRect(r.Shift(0, depth * .6f), radius, radius, soft);
    }

    /// <summary>
    /// Fills a shape with a vertical gradient, row by row. For something as large as a window, this takes a thirtieth of the
    /// time of a fill with Down.
    /// </summary>
    static void Shade(SKCanvas c, SKRect r, float radius, SKColor high, SKColor middle, SKColor low)
    {
        var step = 1 / c.TotalMatrix.ScaleY;
        var seen = c.LocalClipBounds;
        using var shape = new SKRoundRect(r, radius);
        using var paint = new SKPaint();
        c.Save();
        c.ClipRoundRect(shape, antialias: true);
        for (var y = r.Top + step * MathF.Max(0, MathF.Floor((seen.Top - r.Top) / step)); y < MathF.Min(r.Bottom, seen.Bottom); y += step)
        {
            var part = (y + step / 2 - r.Top) / r.Height * 2;
            paint.Color = part < 1 ? high.Mix(middle, part) : middle.Mix(low, part - 1);
            c.DrawRect(r.Left, y, r.Width, step, paint);
        }
        c.Restore();
    }

    /// <summary>Light or shade along the inner edge: the area inside the shape but outside its shifted copy.</summary>
    public static void Edge(SKCanvas c, SKRect r, float radius, float dy, SKColor color, float blur = 0)
    {
        c.Save();
        using var shape = new SKRoundRect(r, radius);
        c.ClipRoundRect(shape, antialias: true);
        using var rest = Shapes.Build(b =>
        {
            b.AddRect(r.Inset(-60));
            b.AddRoundRect(r.Shift(0, dy), radius, radius);
        });
        rest.FillType = SKPathFillType.EvenOdd;
        using var paint = Flat(color);
        if (blur > 0)
            paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        // Nothing farther in is affected, and a blur takes time for every pixel it might reach
        var reach = radius + MathF.Abs(dy) + blur * 3;
        if (blur == 0 || r.Height < reach * 4)
            c.DrawPath(rest, paint);
        else
        {
            float top = r.Top + reach;
            float bottom = r.Bottom - reach;
            SKRect[] bands =
            [
                new(r.Left, r.Top, r.Right, top),
                new(r.Left, bottom, r.Right, r.Bottom),
                new(r.Left, top, r.Left + reach, bottom),
                new(r.Right - reach, top, r.Right, bottom),
            ];
            foreach (var band in bands)
            {
                c.Save();
                c.ClipRect(band);
                c.DrawPath(rest, paint);
                c.Restore();
            }
        }
        c.Restore();
    }

    public static void Texture(SKCanvas c, SKRect r, float radius, float strength)
    {
        using var paint = new SKPaint
        {
            Shader = grains.GetOrAdd(c.TotalMatrix.ScaleY, static scale => new(() => MakeGrain(scale))).Value,
            Color = SKColors.Black.Fade(strength),
            IsAntialias = true,
        };
        c.DrawRoundRect(r, radius, radius, paint);
    }

    static SKShader MakeGrain(float scale)
    {
        const int size = 240;
        var random = new Random(7);
        var noise = new byte[size * size * 4];
        for (var i = 0; i < noise.Length; i += 4)
        {
            var n = random.NextDouble();
            noise.AsSpan(i, 3).Fill(n > .5 ? byte.MaxValue : byte.MinValue);
            noise[i + 3] = (byte)(Math.Abs(n - .5) * 56);
        }
        var pixels = Math.Max(1, (int)MathF.Round(size * scale));
        using var tile = new SKBitmap(new SKImageInfo(pixels, pixels, SKColorType.Bgra8888, SKAlphaType.Premul));
        using (var picture = SKImage.FromPixelCopy(new SKImageInfo(size, size, SKColorType.Bgra8888, SKAlphaType.Unpremul), noise))
            picture.ScalePixels(tile.PeekPixels(), new SKSamplingOptions(SKFilterMode.Linear));
        using var image = SKImage.FromBitmap(tile);
        return image.ToShader(
            SKShaderTileMode.Repeat,
            SKShaderTileMode.Repeat,
            SKSamplingOptions.Default,
            SKMatrix.CreateScale(1 / scale, 1 / scale)
        );
    }
}
