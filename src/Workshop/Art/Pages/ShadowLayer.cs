using System.Runtime.InteropServices;
using Foothold.Workshop.Art.Sprites;
using SkiaSharp;

namespace Foothold.Workshop.Art.Pages;

/// All ground shadows in one layer. Where two meet, the darker one counts; adding them up would leave black spots.
/// On a graphics card this is a render target with the "max" blend function.
public sealed class ShadowLayer(int width, int height)
{
    readonly SKBitmap layer = new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);

    public void Add(Sprite sprite, float x, float y)
    {
        int left = (int)(MathF.Round(x) - sprite.Anchor.X), top = (int)(MathF.Round(y) - sprite.Anchor.Y);
        var to = MemoryMarshal.Cast<byte, uint>(layer.GetPixelSpan());
        var from = MemoryMarshal.Cast<byte, uint>(sprite.Shadow.GetPixelSpan());
        for (var j = Math.Max(0, -top); j < Math.Min(sprite.Height, height - top); j++)
            for (var i = Math.Max(0, -left); i < Math.Min(sprite.Width, width - left); i++)
            {
                ref var there = ref to[(j + top) * width + i + left];
                var here = from[j * sprite.Width + i];
                if (here >> 24 > there >> 24)
                    there = here;
            }
    }

    public void LayOn(SKCanvas canvas) => canvas.DrawBitmap(layer, 0, 0, SKSamplingOptions.Default);
}
