namespace Foothold.Stage;

/// <summary>Draws sprites of one page. Skia puts them into one batch by itself while page and blend mode stay the same.</summary>
public sealed class SpritePainter(SpritePage page) : IDisposable
{
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);
    readonly SKPaint paint = new();

    public SKBlendMode Mode { set => paint.BlendMode = value; }

    /// <summary>Headings 9 to 15 are the mirrored pictures of 7 to 1. DrawAtlas can't mirror, this can, at no cost.</summary>
    public void Draw(SKCanvas canvas, Sprite sprite, float x, float y, float scale, bool mirrored = false)
    {
        var to = SKRect.Create(x - sprite.Anchor.X * scale, y - sprite.Anchor.Y * scale, sprite.From.Width * scale, sprite.From.Height * scale);
        if (!mirrored)
        {
            canvas.DrawImage(page.Picture, sprite.From, to, Smooth, paint);
            return;
        }
        canvas.Save();
        canvas.Scale(-1, 1, x, 0);
        canvas.DrawImage(page.Picture, sprite.From, to, Smooth, paint);
        canvas.Restore();
    }

    public void Dispose() => paint.Dispose();
}
