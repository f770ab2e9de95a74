using Foothold.Workshop.Art.Effects;
using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;
using Foothold.Workshop.Art.Sprites;
using SkiaSharp;

namespace Foothold.Workshop.Art.Campaigns;

/// <summary>A few thin clouds around the edges of a map; its middle stays free.</summary>
static class Clouds
{
    const int Width = 1200;
    const int Height = 680;
    const float Scale = 48;

    static readonly Stuff vapour = new(Tone.Shown("ffffff"), Tone.Shown("cfdbe6"), 0.7f, 0.7f);

    /// <summary>x, y and size, in units from the upper left corner.</summary>
    static readonly Vector3[] all =
    [
        new(1.5f, 1.2f, 1.5f),
        new(7.4f, 0.2f, 1),
        new(22.6f, 1.6f, 1.7f),
        new(24.4f, 9, 1.2f),
        new(18, 13.8f, 1.4f),
        new(4, 13.2f, 1.6f),
        new(0.2f, 7.6f, 1),
    ];

    public static Picture Paint()
    {
        using var sheet = new SKBitmap(Picture.Format(Width, Height));
        using var canvas = new SKCanvas(sheet);
        // So close, the creases of smoke would look like cracks
        using var thin = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(5, 5) };
        foreach (var (seed, cloud) in all.Index())
        {
            using var frame = new EffectFrame(new(4, 2.4f, 4, 2.4f), Scale * cloud.Z);
            var dice = new Dice(seed + 12);
            for (var i = 0; i < 60; i++)
            {
                // Seen from above: thick in the middle, torn at its ends
                var x = dice.Between(-1, 1);
                frame.Puff(
                    new(x * 2.7f, dice.Between(-1, 1) * 1.1f * (1 - x * x), 0),
                    dice.Between(0.3f, 0.75f) * (1.1f - 0.6f * x * x),
                    vapour,
                    0.2f * (1.1f - x * x),
                    0,
                    i
                );
            }
            if (frame.Finish().Body is not { } body)
                continue;
            using var picture = body.ToBitmap();
            canvas.DrawBitmap(picture, cloud.X * Scale - body.Anchor.X, cloud.Y * Scale - body.Anchor.Y, SKSamplingOptions.Default, thin);
        }
        canvas.Flush();
        return Picture.Of(sheet, default);
    }
}
