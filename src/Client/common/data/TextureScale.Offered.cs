using SkiaSharp;

namespace Foothold.Client.pell;

/// <summary>Scales textures.</summary>
public static class TextureScale
{
    /// <summary>Returns a texture in another size. Its first pixel is that of the source; the others are blended from the nearest ones.</summary>
    public static SKBitmap ScaleTexture(SKBitmap source, int targetWidth, int targetHeight)
    {
        var scaled = new SKBitmap(source.Info.WithSize(targetWidth, targetHeight));
        // The middle of the first pixel stays where it is
        var matrix = SKMatrix.CreateScale((float)targetWidth / source.Width, (float)targetHeight / source.Height, 0.5f, 0.5f);
        using var image = SKImage.FromBitmap(source);
        using var shader = image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new(SKFilterMode.Linear), matrix);
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.Src };
        using var canvas = new SKCanvas(scaled);
        canvas.DrawPaint(paint);
        return scaled;
    }
}
