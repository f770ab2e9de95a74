using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;
using SkiaSharp;

namespace Foothold.Workshop.Art.Effects;

/// <summary>Signs for the player: rings and arrows on the ground, healing, stunning, sparkles.</summary>
public static class Marks
{
    public static IEnumerable<Recipe> All()
    {
        yield return new("heal", 12, 1.2f, new(1.3f, 1.5f, 1.3f, 1f), Heal, true, 40);
        yield return new("stun", 12, 0.8f, new(2f, 1.6f, 2f, 1.5f), Stun, PixelsPerUnit: 40);
        foreach (var (name, colour) in ((string, string)[])[("red", "ff4a36"), ("yellow", "ffd23c"), ("green", "7be04a")])
            yield return new($"target-{name}", 12, 1, new(1.1f, 0.85f, 1.1f, 0.85f), (p, t) => Target(p, t, colour), PixelsPerUnit: 40);
        yield return new("strafe", 12, 1, new(2.6f, 0.5f, 2.6f, 0.5f), Strafe, PixelsPerUnit: 40);
        yield return new("range-far", 8, 1.6f, new(2.7f, 2.05f, 2.7f, 2.05f), (p, t) => Range(p, t, "ffffff", 24), true, 40);
        yield return new("range-near", 8, 1.6f, new(2.7f, 2.05f, 2.7f, 2.05f), (p, t) => Range(p, t, "ff5038", 16), true, 32);
        foreach (var (name, colour) in ((string, string)[])[("gold", "ffd23c"), ("iron", "c4d6ee"), ("gas", "ff7a50"), ("titanium", "cdbcff"), ("gem", "6af0b8")])
            yield return new($"sparkle-{name}", 10, 0.7f, new(0.55f, 0.95f, 0.55f, 0.3f), (p, t) => Sparkle(p, t, colour));
    }

    static SKPaint Pen(string colour, float alpha, float wide = 0, float blur = 0) => new()
    {
        IsAntialias = true, Color = Tones.Ink(Tone.Shown(colour), alpha), StrokeWidth = wide, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
        Style = wide > 0 ? SKPaintStyle.Stroke : SKPaintStyle.Fill, MaskFilter = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null,
    };

    static void Heal(Plate p, float t)
    {
        p.OnGround(canvas =>
        {
            using var pool = Pen("58d060", 0.28f, 0, 0.1f);
            canvas.DrawCircle(0, 0, 1, pool);
            using var ring = Pen("c8ffb0", 0.95f, 0.07f);
            canvas.DrawCircle(0, 0, 1.08f, ring);
            using var wave = Pen("8af07a", 1 - t, 0.1f);
            canvas.DrawCircle(0, 0, 0.2f + 0.85f * t, wave);
        });
        for (var i = 0; i < 6; i++)
        {
            var life = (t + i / 6f) % 1;
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6 * 2.6f);
            Cross(p, new(cos * 0.68f, sin * 0.68f, 0.1f + life * 1.2f), 0.17f, MathF.Sin(life * MathF.PI));
        }
        p.Glow(Vector3.Zero, 1.1f, "50d060", 0.22f);
    }

    static void Cross(Plate p, Vector3 at, float half, float strength)
    {
        foreach (var (wide, colour) in ((float, string)[])[(0.17f, "1f7a3c"), (0.1f, "d4ffc4")])
        {
            p.Spark(at - Vector3.UnitZ * half, at + Vector3.UnitZ * half, wide, colour, strength, true);
            p.Spark(at + Vector3.UnitZ * half, at - Vector3.UnitZ * half, wide, colour, strength, true);
            p.Spark(at - Vector3.UnitX * half * 0.7f, at + Vector3.UnitX * half * 0.7f, wide, colour, strength, true);
            p.Spark(at + Vector3.UnitX * half * 0.7f, at - Vector3.UnitX * half * 0.7f, wide, colour, strength, true);
        }
    }

    static void Stun(Plate p, float t)
    {
        var radius = 0.25f + 1.6f * MathF.Sqrt(t);
        var fade = 1 - Noise.Ramp(0.55f, 1, t);
        p.OnGround(canvas =>
        {
            using var soft = Pen("7ad0ff", 0.5f * fade, 0.32f, 0.06f);
            canvas.DrawCircle(0, 0, radius - 0.1f, soft);
            using var line = Pen("f0fbff", fade, 0.07f);
            canvas.DrawCircle(0, 0, radius, line);
        });
        var dice = new Dice((int)(t * 40) + 1);
        for (var i = 0; i < 9; i++)
        {
            var turn = i * MathF.Tau / 9 + dice.Between(-0.2f, 0.2f);
            var last = new Vector3(MathF.Cos(turn) * radius * 0.55f, MathF.Sin(turn) * radius * 0.55f, 0.1f);
            for (var k = 1; k <= 4; k++)
            {
                var (sin, cos) = MathF.SinCos(turn + dice.Between(-0.22f, 0.22f));
                var next = new Vector3(cos, sin, 0) * radius * (0.55f + k * 0.12f) + Vector3.UnitZ * dice.Between(0, 0.3f);
                p.Spark(last, next, 0.045f, "a8e4ff", fade);
                last = next;
            }
        }
        p.Glow(Vector3.Zero, 1.4f, "60b8ff", 0.5f * (1 - Noise.Ramp(0, 0.6f, t)));
    }

    /// <summary>A ring that closes in on a cross.</summary>
    static void Target(Plate p, float t, string colour)
    {
        var (close, fade) = (1 - Noise.Ramp(0, 0.4f, t), MathF.Min(Noise.Ramp(-0.1f, 0.15f, t), 1 - Noise.Ramp(0.8f, 1.02f, t)));
        p.OnGround(canvas =>
        {
            canvas.RotateDegrees(45 + close * 60);
            foreach (var (wide, ink, strength) in ((float, string, float)[])[(0.17f, "2a1c18", 0.5f), (0.09f, colour, 1f)])
            {
                using var pen = Pen(ink, strength * fade, wide);
                var radius = 0.62f + 0.35f * close;
                for (var i = 0; i < 4; i++)
                {
                    canvas.DrawArc(new(-radius, -radius, radius, radius), 14, 62, false, pen);
                    canvas.DrawLine(0, radius * 0.28f, 0, radius * 0.62f, pen);
                    canvas.RotateDegrees(90);
                }
            }
        });
        p.Glow(Vector3.Zero, 0.8f, colour, 0.25f * fade);
    }

    /// <summary>Arrows run along the line that a plane will rake; the game turns it in ground coordinates.</summary>
    static void Strafe(Plate p, float t) => p.OnGround(canvas =>
    {
        var fade = MathF.Min(Noise.Ramp(-0.1f, 0.15f, t), 1 - Noise.Ramp(0.8f, 1.02f, t));
        foreach (var (wide, ink, strength) in ((float, string, float)[])[(0.2f, "2a1c18", 0.45f), (0.11f, "ff8a2c", 1f)])
            for (var i = 0; i < 7; i++)
            {
                var x = -2.1f + i * 0.66f;
                using var pen = Pen(ink, strength * fade * (0.45f + 0.55f * MathF.Max(0, MathF.Cos((t * 2 - i / 7f) * MathF.Tau))), wide);
                using var arrow = new SKPathBuilder();
                arrow.MoveTo(x, -0.3f);
                arrow.LineTo(x + 0.3f, 0);
                arrow.LineTo(x, 0.3f);
                using var shape = arrow.Detach();
                canvas.DrawPath(shape, pen);
            }
    });

    /// <summary>Two and a half units in radius; the game scales it to the true range.</summary>
    static void Range(Plate p, float t, string colour, int dashes) => p.OnGround(canvas =>
    {
        using var pool = Pen(colour, 0.1f);
        canvas.DrawCircle(0, 0, 2.5f, pool);
        canvas.RotateDegrees(t * 360 / dashes);
        foreach (var (wide, ink, strength) in ((float, string, float)[])[(0.15f, "20242c", 0.25f), (0.09f, colour, 1)])
        {
            using var pen = Pen(ink, strength, wide);
            for (var i = 0; i < dashes; i++)
                canvas.DrawArc(new(-2.5f, -2.5f, 2.5f, 2.5f), i * 360f / dashes, 216f / dashes, false, pen);
        }
    });

    static void Sparkle(Plate p, float t, string colour)
    {
        var dice = new Dice(17);
        for (var i = 0; i < 7; i++)
        {
            var life = Math.Clamp(t * 1.7f - i * 0.1f, 0, 1);
            var at = new Vector3(dice.Between(-0.38f, 0.38f), 0, dice.Between(0, 0.45f) + life * 0.5f);
            var size = dice.Between(0.14f, 0.26f) * MathF.Sin(life * MathF.PI);
            p.Star(at, size * 1.25f, 4, 0, colour, 1, 0.24f, true);
            p.Star(at, size * 0.75f, 4, 0, "fffdf0", 1, 0.24f, true);
            p.Glow(at, size * 1.3f, colour, 0.5f);
        }
    }
}
