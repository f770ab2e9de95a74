using Foothold.Workshop.Art.Effects;
using Foothold.Workshop.Art.Light;
using Foothold.Workshop.Art.Shapes;
using Foothold.Workshop.Art.Sprites;
using SkiaSharp;

namespace Foothold.Workshop.Art.Pages;

/// A sheet of paper to lay sprites on.
public sealed class Page : IDisposable
{
    public readonly SKBitmap Picture;
    public readonly SKCanvas Canvas;
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    public Page(int width, int height, string background)
    {
        Picture = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        Canvas = new SKCanvas(Picture);
        Canvas.Clear(SKColor.Parse(background));
    }

    public void Put(Sprite sprite, float x, float y, float scale = 1)
    {
        Lay(sprite.Shadow, sprite, x, y, scale);
        Lay(sprite.Body, sprite, x, y, scale);
    }

    public void PutShadow(Sprite sprite, float x, float y, float scale = 1) => Lay(sprite.Shadow, sprite, x, y, scale);

    public void PutBody(Sprite sprite, float x, float y, float scale = 1, bool mirrored = false) => Lay(sprite.Body, sprite, x, y, scale, mirrored);

    public void PutFrame(Frame frame, float x, float y, float scale = 1, float turn = 0)
    {
        PutLayer(frame.Body, x, y, scale, turn, SKBlendMode.SrcOver);
        PutLayer(frame.Glow, x, y, scale, turn, SKBlendMode.Plus);
    }

    public void PutLayer(Layer? layer, float x, float y, float scale, float turn, SKBlendMode blend, float strength = 1)
    {
        if (layer is null)
            return;
        using var image = SKImage.FromBitmap(layer.Picture);
        using var paint = new SKPaint { BlendMode = blend, Color = SKColors.White.WithAlpha((byte)(strength * 255)) };
        Canvas.Save();
        Canvas.Translate(x, y);
        Canvas.RotateRadians(turn);
        Canvas.Scale(scale);
        Canvas.DrawImage(image, -layer.Anchor.X, -layer.Anchor.Y, scale == 1 && turn == 0 ? SKSamplingOptions.Default : Smooth, paint);
        Canvas.Restore();
    }

    void Lay(SKBitmap bitmap, Sprite sprite, float x, float y, float scale, bool mirrored = false)
    {
        using var image = SKImage.FromBitmap(bitmap);
        Canvas.Save();
        Canvas.Translate(MathF.Round(x), MathF.Round(y));
        Canvas.Scale(mirrored ? -scale : scale, scale);
        Canvas.DrawImage(image, -sprite.Anchor.X, -sprite.Anchor.Y, scale == 1 ? SKSamplingOptions.Default : Smooth);
        Canvas.Restore();
    }

    // Without fontconfig, Skia finds no family by name
    const string LetterFile = "/usr/share/fonts/truetype/dejavu/DejaVuSans-Bold.ttf";
    static readonly SKTypeface letters = File.Exists(LetterFile) ? SKTypeface.FromFile(LetterFile) : SKTypeface.FromFamilyName("Arial", SKFontStyle.Bold);

    public void Label(string text, float x, float y, float size = 20, string colour = "#2c3320")
    {
        using var font = new SKFont(letters, size);
        using var paint = new SKPaint { Color = SKColor.Parse(colour), IsAntialias = true };
        Canvas.DrawText(text, x, y, SKTextAlign.Center, font, paint);
    }

    public void Save(string path)
    {
        Canvas.Flush();
        using var file = File.Create(path);
        Picture.Encode(file, SKEncodedImageFormat.Png, 100);
    }

    public static Sprite Draw(Action<Modeler> make, float pixelsPerUnit, LightRig rig, float yaw = 0, bool shadow = true, float pitch = GameCamera.PitchDegrees, bool flying = false) =>
        new SpriteRenderer(Modeler.Build(make)).Draw(pixelsPerUnit, rig, yaw, pitch, shadow, flying: flying);

    public void Dispose()
    {
        Canvas.Dispose();
        Picture.Dispose();
    }
}
