using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;
using static Foothold.Workshop.Art.Effects.Pens;

namespace Foothold.Workshop.Art.Effects;

/// <summary>Markers for the player: rings and arrows on the ground, healing, stunning, sparkles.</summary>
public static class Markers
{
    public static IEnumerable<Recipe> All()
    {
        yield return new("heal", 12, 1.2f, new(1.3f, 1.5f, 1.3f, 1f), Heal, true, 40);
        yield return new("stun", 12, 0.8f, new(2f, 1.6f, 2f, 1.5f), (p, t) => Wave(p, t, "7ad0ff", "f0fbff"), PixelsPerUnit: 40);
        yield return new("turncoat", 12, 0.9f, new(2f, 1.6f, 2f, 1.5f), (p, t) => Wave(p, t, "c45cf0", "fbe8ff"), PixelsPerUnit: 40);
        yield return new("steam-up", 14, 1, new(2f, 2f, 2f, 1.5f), SteamUp, PixelsPerUnit: 40);
        foreach (var (name, colour) in ((string, string)[])[("red", "ff4a36"), ("yellow", "ffd23c"), ("green", "7be04a")])
            yield return new($"target-{name}", 12, 1, new(1.1f, 0.85f, 1.1f, 0.85f), (p, t) => Target(p, t, colour), PixelsPerUnit: 40);
        yield return new("strafe", 12, 1, new(5.9f, 4.4f, 5.9f, 4.4f), Strafe, PixelsPerUnit: 28);
        yield return new("range-far", 8, 1.6f, new(2.7f, 2.05f, 2.7f, 2.05f), (p, t) => Range(p, t, "ffffff", 24), true, 40);
        yield return new("range-near", 8, 1.6f, new(2.7f, 2.05f, 2.7f, 2.05f), (p, t) => Range(p, t, "ff5038", 16), true, 32);
        foreach (
            var (name, colour) in ((string, string)[])
                [("gold", "ffd23c"), ("iron", "c4d6ee"), ("gas", "ff7a50"), ("titanium", "cdbcff"), ("gem", "6af0b8"), ("all", "fff0a8")]
        )
            yield return new($"sparkle-{name}", 10, 0.7f, new(0.55f, 0.95f, 0.55f, 0.3f), (p, t) => Sparkle(p, t, colour));
    }

    static void Heal(EffectFrame p, float t)
    {
        p.OnGround(canvas =>
        {
            using var pool = Pen("58d060", 0.14f, 0, 0.1f);
            canvas.DrawCircle(0, 0, 1, pool);
            using var ring = Pen("c8ffb0", 0.5f, 0.07f);
            canvas.DrawCircle(0, 0, 1.08f, ring);
            using var wave = Pen("8af07a", 0.5f * (1 - t), 0.1f);
            canvas.DrawCircle(0, 0, 0.2f + 0.85f * t, wave);
        });
        for (var i = 0; i < 6; i++)
        {
            var life = (t + i / 6f) % 1;
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6 * 2.6f);
            p.Cross(new(cos * 0.68f, sin * 0.68f, 0.1f + life * 1.2f), 0.17f, MathF.Sin(life * MathF.PI));
        }
        p.Glow(Vector3.Zero, 1.1f, "50d060", 0.22f);
    }

    /// <summary>A wave that spreads over everyone within two units, with sparks along its edge.</summary>
    static void Wave(EffectFrame p, float t, string colour, string light)
    {
        var radius = 0.25f + 1.6f * MathF.Sqrt(t);
        var fade = 1 - Noise.Ramp(0.55f, 1, t);
        p.OnGround(canvas =>
        {
            using var soft = Pen(colour, 0.55f * fade, 0.32f, 0.06f);
            canvas.DrawCircle(0, 0, radius - 0.1f, soft);
            using var line = Pen(light, fade, 0.07f);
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
                p.Spark(last, next, 0.05f, light, fade);
                last = next;
            }
        }
        p.Glow(Vector3.Zero, 1.4f, colour, 0.5f * (1 - Noise.Ramp(0, 0.6f, t)));
    }

    /// <summary>The signal that hurries everybody in the circle.</summary>
    static void SteamUp(EffectFrame p, float t)
    {
        var radius = 0.3f + 1.5f * MathF.Sqrt(t);
        var fade = 1 - Noise.Ramp(0.5f, 1, t);
        p.OnGround(canvas =>
        {
            using (var pool = Pen("ffb52c", 0.3f * fade))
                canvas.DrawCircle(0, 0, radius, pool);
            using var ring = Arc(radius, 0, 359.9f);
            canvas.DrawLined(ring, "ffc648", 0.1f, fade);
        });
        var dice = new Dice(9);
        for (var i = 0; i < 60; i++)
        {
            var (sin, cos) = MathF.SinCos((i + dice.Next()) * MathF.Tau / 60);
            var far = radius * dice.Between(0.82f, 1.08f);
            p.Puff(
                new(cos * far, sin * far, 0.05f + dice.Next() * (0.15f + 0.5f * t)),
                dice.Between(0.08f, 0.16f) + 0.12f * t,
                Stuff.Steam,
                0.5f * fade,
                0,
                i
            );
        }
        p.Settle();
        for (var i = 0; i < 3; i++)
            p.Standing(
                new(0, 0, 0.2f + i * 0.42f + 0.6f * t),
                canvas =>
                {
                    using var chevron = Polygon(
                        new(-0.42f, -0.2f),
                        new(0, 0.16f),
                        new(0.42f, -0.2f),
                        new(0.42f, 0.04f),
                        new(0, 0.4f),
                        new(-0.42f, 0.04f)
                    );
                    canvas.DrawFilled(chevron, "ffb52c", fade * MathF.Min(1, t * 6 - i));
                }
            );
    }

    /// <summary>The target of a shell: a ring closes in on a cross.</summary>
    static void Target(EffectFrame p, float t, string colour)
    {
        var close = 1 - Noise.Ramp(0, 0.4f, t);
        var fade = MathF.Min(Noise.Ramp(-0.1f, 0.15f, t), 1 - Noise.Ramp(0.8f, 1.02f, t));
        p.OnGround(canvas =>
        {
            canvas.RotateDegrees(45 + close * 60);
            foreach (var (width, ink, strength) in ((float, string, float)[])[(0.17f, "2a1c18", 0.5f), (0.09f, colour, 1f)])
            {
                using var pen = Pen(ink, strength * fade, width);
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

    /// <summary>The line along which a fighter strafes, with arrows that run along it. The line follows the ground's z axis.</summary>
    static void Strafe(EffectFrame p, float t) =>
        p.OnGround(canvas =>
        {
            const int arrows = 10;
            const float far = 7;
            var fade = MathF.Min(Noise.Ramp(-0.1f, 0.15f, t), 1 - Noise.Ramp(0.8f, 1.02f, t));
            canvas.RotateDegrees(135);
            using (var lane = Pen("ff8a2c", 0.16f * fade))
                canvas.DrawRect(-far, -0.8f, far * 2, 1.6f, lane);
            for (var i = 0; i < arrows; i++)
            {
                var x = far * (2 * i + 0.4f) / arrows - far;
                using var arrow = Draw(path => path.AddPoly([new(x, -0.5f), new(x + 0.5f, 0), new(x, 0.5f)], false));
                canvas.DrawLined(arrow, "ff8a2c", 0.2f, fade * (0.45f + 0.55f * MathF.Max(0, MathF.Cos((t * 2 - i / 7f) * MathF.Tau))));
            }
        });

    /// <summary>The range of a weapon. Its radius is two and a half units, until the game scales it.</summary>
    static void Range(EffectFrame p, float t, string colour, int dashes) =>
        p.OnGround(canvas =>
        {
            using var pool = Pen(colour, 0.1f);
            canvas.DrawCircle(0, 0, 2.5f, pool);
            canvas.RotateDegrees(t * 360 / dashes);
            foreach (var (width, ink, strength) in ((float, string, float)[])[(0.15f, "20242c", 0.25f), (0.09f, colour, 1)])
            {
                using var pen = Pen(ink, strength, width);
                for (var i = 0; i < dashes; i++)
                    canvas.DrawArc(new(-2.5f, -2.5f, 2.5f, 2.5f), i * 360f / dashes, 216f / dashes, false, pen);
            }
        });

    static void Sparkle(EffectFrame p, float t, string colour)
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
