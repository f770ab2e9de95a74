using SkiaSharp;

namespace Foothold.Client.pell;

/// <summary>Scales bitmaps.</summary>
public static class TextureScale
{
    public static SKBitmap ScaleTexture(SKBitmap source, int targetWidth, int targetHeight) =>
        source.Resize(new SKSizeI(targetWidth, targetHeight), new SKSamplingOptions(SKFilterMode.Linear));
}
