using Foothold.Workshop.Art.Light;
using Foothold.Workshop.Art.Shapes;
using SkiaSharp;

namespace Foothold.Workshop.Art.Sprites;

/// Interface icons: the same models and light, fitted into a square with a soft backdrop.
public static class IconMaker
{
    public static SKBitmap Make(Mesh mesh, SKColor backdrop, int size, float yaw = 0, float pitch = 40)
    {
        var renderer = new SpriteRenderer(mesh);
        var probe = renderer.Measure(yaw, pitch);
        var scale = size * 0.8f / MathF.Max(probe.X, probe.Y);
        var sprite = renderer.Draw(scale, LightRig.Studio, yaw, pitch);
        var box = Content(sprite.Body);

        var icon = new SKBitmap(size, size, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(icon);
        canvas.Clear();
        var frame = new SKRoundRect(new SKRect(2, 2, size - 2, size - 2), size * 0.14f);
        canvas.ClipRoundRect(frame, antialias: true);
        backdrop.ToHsl(out var hue, out var saturation, out var light);
        SKColor Tone(float change) => SKColor.FromHsl(hue, saturation, Math.Clamp(light + change, 0, 100));
        using (var wash = new SKPaint { Shader = SKShader.CreateRadialGradient(new(size * 0.42f, size * 0.36f), size * 0.8f, [Tone(24), Tone(4), Tone(-16)], [0, 0.55f, 1], SKShaderTileMode.Clamp) })
            canvas.DrawPaint(wash);

        float x = size / 2f - box.MidX, y = size * 0.5f - box.MidY;
        using (var soft = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(size * 0.012f, size * 0.012f) })
        using (var shadow = SKImage.FromBitmap(sprite.Shadow))
            canvas.DrawImage(shadow, x, y, SKSamplingOptions.Default, soft);
        using (var body = SKImage.FromBitmap(sprite.Body))
            canvas.DrawImage(body, x, y, SKSamplingOptions.Default);
        using var rim = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = size * 0.02f, IsAntialias = true, Color = Tone(34).WithAlpha(150) };
        canvas.DrawRoundRect(new SKRoundRect(new SKRect(3, 3, size - 3, size - 3), size * 0.135f), rim);
        return icon;
    }

    static SKRectI Content(SKBitmap picture)
    {
        int left = picture.Width, top = picture.Height, right = 0, bottom = 0;
        for (var y = 0; y < picture.Height; y++)
            for (var x = 0; x < picture.Width; x++)
                if (picture.GetPixel(x, y).Alpha > 40)
                    (left, top, right, bottom) = (Math.Min(left, x), Math.Min(top, y), Math.Max(right, x), Math.Max(bottom, y));
        return new SKRectI(left, top, right, bottom);
    }
}
