namespace Foothold.Stage;

/// <summary>A surface rendered for one size and one window scale.</summary>
sealed class CachedSurface(Recipe recipe, SKSizeI size, float scale) : IDisposable
{
    /// <summary>How many rows one core paints at a time.</summary>
    const int Strip = 160;

    readonly int rim = (int)MathF.Ceiling(recipe.Reach * scale);

    /// <summary>Where the picture starts, in pixels relative to the surface's corner.</summary>
    SKPointI corner;
    SKBitmap? pixels;
    SKImage? image;

    public SKSizeI Size => size;
    public long Bytes => 4L * Width * Height;

    /// <summary>The collection it belongs to; null once it has been discarded.</summary>
    public Surfaces? Owner;

    /// <summary>The last frame in which it was shown.</summary>
    public long LastUsed;

    /// <summary>When the picture was last needed but not ready. From then on it fades in.</summary>
    public double FadesInFrom = double.NegativeInfinity;

    /// <summary>The work of another thread that is painting the surface in advance.</summary>
    public Task? Painting;

    public void WaitFor()
    {
        Painting?.Wait();
        Painting = null;
    }

    int Width => size.Width + rim * 2;
    int Height => size.Height + rim * 2;

    public int Strips => (Height + Strip - 1) / Strip;

    public void Prepare() => pixels = new(new SKImageInfo(Width, Height, SKColorType.Bgra8888, SKAlphaType.Premul));

    /// <summary>Paints one strip of the surface. Any thread may call this.</summary>
    public void Paint(int strip)
    {
        var top = strip * Strip;
        using var surface = SKSurface.Create(
            pixels!.Info.WithSize(Width, Math.Min(Strip, Height - top)),
            pixels.GetPixels() + top * pixels.RowBytes,
            pixels.RowBytes
        );
        var canvas = surface.Canvas;
        canvas.Clear();
        canvas.Translate(rim, rim - top);
        canvas.Scale(scale);
        try
        {
            recipe.Paint(canvas, new(0, 0, size.Width / scale, size.Height / scale));
        }
        // All new surfaces are painted together: if one fails, it stays empty without affecting the others
        catch (Exception e)
        {
            Log.Error("A surface can't be painted", e);
        }
    }

    public void Finish()
    {
        // Few surfaces use all the space they are allowed
        image = pixels!.Crop(out var painted);
        corner = new(painted.Left - rim, painted.Top - rim);
        pixels!.Dispose();
        pixels = null;
    }

    /// <summary>
    /// Draws the picture pixel by pixel if nothing is rotated or scaled: that is sharper, and several times faster.
    /// </summary>
    public void Draw(SKCanvas canvas, SKRect area, SKPaint? paint)
    {
        if (image is null)
            return;
        var matrix = canvas.TotalMatrix;
        var mirrored = matrix.ScaleX < 0;
        canvas.Save();
        if (
            matrix.SkewX == 0
            && matrix.SkewY == 0
            && MathF.Abs(MathF.Abs(matrix.ScaleX) - scale) < 0.0005f
            && MathF.Abs(matrix.ScaleY - scale) < 0.0005f
        )
        {
            var at = matrix.MapPoint(area.Left, area.Top);
            canvas.SetMatrix(new(mirrored ? -1 : 1, 0, MathF.Round(at.X), 0, 1, MathF.Round(at.Y), 0, 0, 1));
            canvas.DrawImage(image, corner.X, corner.Y, SKSamplingOptions.Default, paint);
        }
        else
        {
            canvas.Translate(area.Left, area.Top);
            canvas.Scale(area.Width / size.Width, area.Height / size.Height);
            canvas.DrawImage(image, corner.X, corner.Y, new(SKFilterMode.Linear), paint);
        }
        canvas.Restore();
    }

    public void Dispose()
    {
        WaitFor();
        Owner = null;
        image?.Dispose();
        pixels?.Dispose();
    }
}
