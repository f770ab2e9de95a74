using SkiaSharp;

namespace Foothold.Workshop.Art.Effects;

/// A picture cut to what it shows; the anchor is where the effect stands and may lie outside.
public sealed record Layer(SKBitmap Picture, Vector2 Anchor)
{
    public static Layer? Cut(SKBitmap whole, Vector2 anchor)
    {
        int left = whole.Width, top = whole.Height, right = -1, bottom = -1;
        var alpha = whole.GetPixelSpan();
        for (var y = 0; y < whole.Height; y++)
            for (var x = 0; x < whole.Width; x++)
                if (alpha[(y * whole.Width + x) * 4 + 3] > 3)
                    (left, top, right, bottom) = (Math.Min(left, x), Math.Min(top, y), Math.Max(right, x), Math.Max(bottom, y));
        if (right < left)
            return null;
        var part = new SKBitmap(right - left + 1, bottom - top + 1, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(part);
        canvas.Clear();
        canvas.DrawBitmap(whole, -left, -top, SKSamplingOptions.Default);
        return new(part, anchor - new Vector2(left, top));
    }
}

/// The body is drawn in its place among the sprites, the glow afterwards with additive blending.
public sealed record Frame(Layer? Body, Layer? Glow);

/// Frames of one effect. Loops join their last frame to their first.
public sealed record Flipbook(string Name, Frame[] Frames, float PixelsPerUnit, float Seconds, bool Loops)
{
    public Frame At(float part) => Frames[(int)(Math.Clamp(part, 0, 0.999f) * Frames.Length)];
}

/// How an effect is painted: the time runs from 0 to 1 (exclusive for loops).
public sealed record Recipe(string Name, int Count, float Seconds, Vector4 Room, Action<Plate, float> Paint, bool Loops = false, float PixelsPerUnit = 48)
{
    public Flipbook Make()
    {
        var frames = new Frame[Count];
        Parallel.For(0, Count, i =>
        {
            using var plate = new Plate(Room, PixelsPerUnit);
            Paint(plate, i / (Loops ? Count : Count - 1f));
            frames[i] = plate.Finish();
        });
        return new(Name, frames, PixelsPerUnit, Seconds, Loops);
    }
}
