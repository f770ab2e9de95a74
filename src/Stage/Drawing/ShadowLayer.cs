namespace Foothold.Stage;

/// <summary>
/// All shadows of a frame. Each is dark on white and has no holes, so "darken" keeps the darker one where two meet; the
/// whole layer is then multiplied onto the ground.
/// </summary>
public sealed class ShadowLayer(SpritePage page) : IDisposable
{
    readonly SpritePainter painter = new(page) { Mode = SKBlendMode.Darken };
    readonly SKPaint multiply = new() { BlendMode = SKBlendMode.Modulate };

    public void Draw(SKCanvas canvas, IEnumerable<(Sprite Sprite, float X, float Y, float Scale)> shadows)
    {
        canvas.SaveLayer(multiply);
        canvas.Clear(SKColors.White);
        foreach (var (sprite, x, y, scale) in shadows) painter.Draw(canvas, sprite, x, y, scale);
        canvas.Restore();
    }

    public void Dispose()
    {
        painter.Dispose();
        multiply.Dispose();
    }
}
