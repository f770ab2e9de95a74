using System.Runtime.InteropServices;

namespace Foothold.Stage;

/// <summary>Reduces pictures to what is painted on them: empty pixels cost as much as others.</summary>
public static class Cropping
{
    /// <summary>Returns the painted part of a picture, or null if the picture is empty.</summary>
    /// <param name="area">Where the part is on the picture.</param>
    public static SKImage? Crop(this SKBitmap picture, out SKRectI area)
    {
        area = PaintedArea(MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan()), picture.Width, picture.Height);
        using var part = new SKBitmap();
        if (area.IsEmpty || !picture.ExtractSubset(part, area))
            return null;
        part.SetImmutable();
        return SKImage.FromBitmap(part);
    }

    static SKRectI PaintedArea(ReadOnlySpan<uint> pixels, int width, int height)
    {
        var (left, top, right, bottom) = (width, height, 0, 0);
        for (var y = 0; y < height; y++)
        {
            var row = pixels.Slice(y * width, width);
            var first = row.IndexOfAnyExcept(0u);
            if (first < 0)
                continue;
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1);
            (top, bottom) = (Math.Min(top, y), y + 1);
        }
        return new(left, top, Math.Max(left, right), Math.Max(top, bottom));
    }
}
