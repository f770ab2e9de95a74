namespace Foothold.Stage;

/// <summary>A surface as a picture, for one size and one window scale.</summary>
sealed class Print(Recipe recipe, SKSizeI size, float scale) : IDisposable
{
    /// <summary>Rows that one core paints at a time.</summary>
    const int Strip = 160;

    readonly int rim = (int)MathF.Ceiling(recipe.Reach * scale);
    SKBitmap? pixels;
    SKImage? image;

    public Recipe Recipe => recipe;
    public SKSizeI Size => size;
    public float Scale => scale;
    public long Bytes => 4L * Width * Height;

    /// <summary>Whose it is; none once it was thrown away.</summary>
    public Surfaces? Owner;

    /// <summary>The frame that showed it last.</summary>
    public long Used;

    /// <summary>Under way on another thread, ahead of time.</summary>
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

    /// <summary>Any thread may paint any strip.</summary>
    public void Paint(int strip)
    {
        var top = strip * Strip;
        using var surface = SKSurface.Create(pixels!.Info.WithSize(Width, Math.Min(Strip, Height - top)), pixels.GetPixels() + top * pixels.RowBytes, pixels.RowBytes);
        var canvas = surface.Canvas;
        canvas.Clear();
        canvas.Translate(rim, rim - top);
        canvas.Scale(scale);
        recipe.Paint(canvas, new(0, 0, size.Width / scale, size.Height / scale));
    }

    public void Finish()
    {
        pixels!.SetImmutable();
        image = SKImage.FromBitmap(pixels);
        pixels.Dispose();
        pixels = null;
    }

    /// <summary>Pixel on pixel where nothing is turned or scaled: that is sharper, and several times as fast.</summary>
    public void Draw(SKCanvas canvas, SKRect place, SKPaint? paint)
    {
        var matrix = canvas.TotalMatrix;
        var mirrored = matrix.ScaleX < 0;
        canvas.Save();
        if (matrix.SkewX == 0 && matrix.SkewY == 0 && MathF.Abs(MathF.Abs(matrix.ScaleX) - scale) < 0.0005f && MathF.Abs(matrix.ScaleY - scale) < 0.0005f)
        {
            var corner = matrix.MapPoint(place.Left, place.Top);
            canvas.SetMatrix(new(mirrored ? -1 : 1, 0, MathF.Round(corner.X), 0, 1, MathF.Round(corner.Y), 0, 0, 1));
            canvas.DrawImage(image, -rim, -rim, SKSamplingOptions.Default, paint);
        }
        else
        {
            canvas.Translate(place.Left, place.Top);
            canvas.Scale(place.Width / size.Width, place.Height / size.Height);
            canvas.DrawImage(image, -rim, -rim, new(SKFilterMode.Linear), paint);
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
