using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;
using SkiaSharp;

namespace Foothold.Workshop.Art.Effects;

/// <summary>
/// Effects around a piece of equipment in its window, with the piece in the centre. Windows don't support glow, so everything
/// here is solid.
/// </summary>
public static class EquipmentEffects
{
    /// <summary>The size of the tile in field units: the game keeps no more than 64 pixels for each of them.</summary>
    const float Wide = 3;

    public static IEnumerable<Recipe> All()
    {
        yield return new("kit-fitted", 10, 0.45f, new(1.25f * Wide), Fitted, PixelsPerUnit: 56);
        yield return new("kit-improved", 14, 0.9f, new(1.25f * Wide), Improved, PixelsPerUnit: 56);
        yield return new("kit-merging", 16, 0.8f, new(1.25f * Wide), Merging, true, 56);
    }

    /// <summary>Draws in a coordinate system in which the tile is one unit wide.</summary>
    static void Over(EffectFrame p, Action<SKCanvas> draw) =>
        p.Standing(
            default,
            canvas =>
            {
                canvas.Scale(Wide);
                draw(canvas);
            }
        );

    /// <summary>A piece of equipment snaps into its slot: a flash in the shape of the tile, and short rays all round.</summary>
    static void Fitted(EffectFrame p, float t) =>
        Over(
            p,
            canvas =>
            {
                var width = 0.5f + 0.22f * MathF.Sqrt(t);
                var fade = 1 - Noise.Ramp(0.25f, 1, t);
                using (var flash = Pens.Pen("fffbe6", 0.85f * (1 - Noise.Ramp(0, 0.55f, t))))
                    canvas.DrawRoundRect(-0.5f, -0.5f, 1, 1, 0.09f, 0.09f, flash);
                using (var frame = Pens.Pen("ffd24a", fade, 0.07f * (1.3f - t)))
                    canvas.DrawRoundRect(-width, -width, 2 * width, 2 * width, 0.12f, 0.12f, frame);
                using var ray = Pens.Pen("ffe9a0", fade, 0.055f);
                for (var i = 0; i < 12; i++)
                {
                    var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / 12);
                    var from = 0.68f + 0.3f * t;
                    canvas.DrawLine(cos * from, sin * from, cos * (from + 0.22f * fade), sin * (from + 0.22f * fade), ray);
                }
            }
        );

    /// <summary>Sparks fly from the anvil, and two green arrows rise.</summary>
    static void Improved(EffectFrame p, float t)
    {
        var fade = 1 - Noise.Ramp(0.6f, 1, t);
        Over(
            p,
            canvas =>
            {
                using (var flash = Pens.Pen("fff6d0", 0.7f * (1 - Noise.Ramp(0, 0.3f, t))))
                    canvas.DrawCircle(0, 0, 0.3f + 0.9f * t, flash);
                for (var i = 0; i < 2; i++)
                {
                    var y = -0.75f + 1.3f * Noise.Ramp(0, 0.9f, t) - i * 0.36f;
                    using var arrow = Pens.Polygon(
                        new(-0.34f, y - 0.08f),
                        new(0, y + 0.24f),
                        new(0.34f, y - 0.08f),
                        new(0.34f, y - 0.28f),
                        new(0, y + 0.04f),
                        new(-0.34f, y - 0.28f)
                    );
                    canvas.DrawFilled(arrow, i == 0 ? "9be35a" : "6fc23a", fade * MathF.Min(1, t * 7 - i), 0.06f);
                }
                var dice = new Dice(23);
                for (var i = 0; i < 16; i++)
                {
                    var (sin, cos) = MathF.SinCos((i + dice.Next()) * MathF.Tau / 16);
                    var speed = dice.Between(0.8f, 1.5f);
                    SKPoint Path(float at) => new(cos * speed * at, sin * speed * at + 0.4f * at - 0.9f * at * at);
                    using var spark = Pens.Pen(i % 2 == 0 ? "ffd24a" : "fff6c8", fade, 0.05f * (1.2f - t));
                    canvas.DrawLine(Path(MathF.Max(0, t - 0.12f)), Path(t), spark);
                }
            }
        );
    }

    /// <summary>Light turns round and round until the pieces have become one.</summary>
    static void Merging(EffectFrame p, float t) =>
        Over(
            p,
            canvas =>
            {
                canvas.RotateDegrees(-360f / 3 * t);
                for (var arm = 0; arm < 3; arm++)
                {
                    for (var i = 0; i < 60; i++)
                    {
                        var part = i / 59f;
                        var (sin, cos) = MathF.SinCos(part * 2.4f);
                        var far = 1.05f - 0.75f * part;
                        using var dot = Pens.Pen(part < 0.6f ? "ffd24a" : "fff6d0", 0.1f + 0.35f * part);
                        canvas.DrawCircle(cos * far, sin * far, 0.03f + 0.07f * part, dot);
                    }
                    canvas.RotateDegrees(120);
                }
            }
        );
}
