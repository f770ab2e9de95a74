using SkiaSharp;

namespace Foothold.Workshop.Art.Sprites;

/// A finished picture with its shadow kept apart, so that a game can lay down all shadows before all bodies.
/// Anchor is the pixel where the model's origin stands.
public sealed record Sprite(SKBitmap Body, SKBitmap Shadow, Vector2 Anchor, float PixelsPerUnit)
{
    /// Named places on the model, in pixels from the anchor.
    public IReadOnlyDictionary<string, Vector2> Sockets { get; init; } = new Dictionary<string, Vector2>();

    public int Width => Body.Width;
    public int Height => Body.Height;

    /// Shadow and body in one picture.
    public SKBitmap Baked()
    {
        var both = new SKBitmap(Body.Info);
        using var canvas = new SKCanvas(both);
        canvas.Clear();
        canvas.DrawBitmap(Shadow, 0, 0, SKSamplingOptions.Default);
        canvas.DrawBitmap(Body, 0, 0, SKSamplingOptions.Default);
        return both;
    }
}
