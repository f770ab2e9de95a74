using SkiaSharp;

namespace Foothold.Client.pell;

/// <summary>Makes pictures larger or smaller.</summary>
public static class TextureScale
{
    /// <summary>Each new pixel mixes the four old ones around the same part of the picture.</summary>
    public static SKBitmap ScaleTexture(SKBitmap source, int targetWidth, int targetHeight)
    {
        var target = new SKBitmap(source.Info.WithSize(targetWidth, targetHeight));
        for (var i = 0; i < targetWidth * targetHeight; i++)
            target.SetPixel(
                i % targetWidth,
                i / targetWidth,
                Sample(source, (float)(i % targetWidth) / targetWidth, (float)(i / targetWidth) / targetHeight)
            );
        return target;
    }

    static SKColor Sample(SKBitmap source, float across, float down)
    {
        var (x, y) = (across * source.Width, down * source.Height);
        var left = (int)x;
        var top = (int)y;
        var right = Math.Min(left + 1, source.Width - 1);
        var bottom = Math.Min(top + 1, source.Height - 1);
        return source
            .GetPixel(left, top)
            .Blend(source.GetPixel(right, top), x - left)
            .Blend(source.GetPixel(left, bottom).Blend(source.GetPixel(right, bottom), x - left), y - top);
    }
}
