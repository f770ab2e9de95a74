using System.Runtime.InteropServices;
using SkiaSharp;

namespace Foothold.Workshop.Art.Sprites;

/// <summary>Pixels with premultiplied alpha. The anchor is the thing's position; it may be outside.</summary>
public sealed record Picture(int Width, int Height, uint[] Pixels, Vector2 Anchor)
{
    public static SKImageInfo Format(int width, int height) => new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);

    public static Picture Of(SKBitmap bitmap, Vector2 anchor) =>
        new(bitmap.Width, bitmap.Height, MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan()).ToArray(), anchor);

    public Span<uint> Row(int y) => Pixels.AsSpan(y * Width, Width);

    /// <summary>
    /// Cropped to its content, with a transparent margin that keeps the edges soft when it is scaled. Null if it is empty.
    /// </summary>
    public Picture? Crop(int margin = 1)
    {
        const uint faint = 3u << 24;
        int left = Width;
        int top = Height;
        int right = -1;
        int bottom = -1;
        for (var y = 0; y < Height; y++)
        for (var x = 0; x < Width; x++)
            if (Pixels[y * Width + x] > faint)
            {
                left = Math.Min(left, x);
                top = Math.Min(top, y);
                right = Math.Max(right, x);
                bottom = y;
            }
        if (right < left)
            return null;
        left = left - margin;
        top = top - margin;
        int width = right - left + 1 + margin;
        int height = bottom - top + 1 + margin;
        var part = new uint[width * height];
        for (var y = Math.Max(0, top); y < Math.Min(Height, top + height); y++)
        {
            var from = Math.Max(0, left);
            Row(y)[from..Math.Min(Width, left + width)].CopyTo(part.AsSpan((y - top) * width + from - left));
        }
        return new(width, height, part, Anchor - new Vector2(left, top));
    }

    public SKBitmap ToBitmap()
    {
        var bitmap = new SKBitmap(Format(Width, Height));
        Pixels.CopyTo(MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan()));
        return bitmap;
    }

    public byte[] ToPng()
    {
        // More effort would make the files a little smaller, but takes much longer
        const int effort = 3;
        using var bitmap = ToBitmap();
        using var pixels = bitmap.PeekPixels();
        using var data =
            pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, effort))
            ?? throw new InvalidOperationException($"No PNG for a picture of {Width} x {Height}.");
        return data.ToArray();
    }
}
