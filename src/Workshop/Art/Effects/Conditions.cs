using Foothold.Workshop.Art.Paint;

namespace Foothold.Workshop.Art.Effects;

/// <summary>
/// Effects for temporary conditions of a unit. They are drawn for soldiers; vehicles need them one and a half times as large.
/// </summary>
public static class Conditions
{
    public static IEnumerable<Recipe> All()
    {
        yield return new("stunned", 12, 0.9f, new(0.75f, 1.7f, 0.75f, 0.1f), Stunned, true, 64);
        yield return new("turned", 12, 1.2f, new(0.85f, 1.7f, 0.85f, 0.7f), Turned, true, 64);
        yield return new("healed", 12, 1, new(0.7f, 1.7f, 0.7f, 0.4f), Healed, true, 64);
        yield return new("forced-march", 12, 0.8f, new(0.75f, 2.1f, 0.75f, 0.6f), Hurried, true, 64);
        yield return new("burning", 12, 0.7f, new(0.6f, 1.5f, 0.6f, 0.3f), Burning, true, 64);
    }

    /// <summary>Stunned units: stars circle over the head.</summary>
    static void Stunned(EffectFrame p, float t)
    {
        const int stars = 4;
        // Those behind the head come first
        foreach (var i in Enumerable.Range(0, stars).OrderByDescending(i => MathF.Sin((i + t) * MathF.Tau / stars)))
        {
            var (sin, cos) = MathF.SinCos((i + t) * MathF.Tau / stars);
            Vector3 at = new(cos * 0.46f, sin * 0.4f, 1.62f);
            var size = 0.2f - 0.03f * sin;
            p.Star(at, size + 0.07f, 5, -MathF.PI / 2, "3a2a18", 1, 0.5f, true, even: true);
            p.Star(at, size, 5, -MathF.PI / 2, "ffd83c", 1, 0.5f, true, even: true);
            p.Star(at, size * 0.5f, 5, -MathF.PI / 2, "fffbe0", 1, 0.5f, true, even: true);
        }
    }

    /// <summary>Units that fight for the other side: two arrows circle the feet, and waves come from the radio.</summary>
    static void Turned(EffectFrame p, float t)
    {
        p.OnGround(canvas =>
        {
            using var pool = Pens.Pen("b04ae0", 0.3f, 0, 0.08f);
            canvas.DrawCircle(0, 0, 0.6f, pool);
            canvas.RotateDegrees(-180 * t);
            for (var i = 0; i < 2; i++)
            {
                using (var arc = Pens.Arc(0.6f, 20, 118))
                    canvas.DrawLined(arc, "e07aff", 0.13f);
                using (var tip = Pens.Polygon(new(0.82f, 0.2f), new(0.36f, 0.2f), new(0.6f, -0.14f)))
                    canvas.DrawFilled(tip, "f2b4ff");
                canvas.RotateDegrees(180);
            }
        });
        for (var i = 0; i < 2; i++)
        {
            var life = (t + i / 2f) % 1;
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
                for (var k = -3; k < 3; k++)
                {
                    Vector3 On(float turn) =>
                        new(side * (0.2f + 0.3f * life) * MathF.Cos(turn), 0, 1.35f + (0.2f + 0.3f * life) * MathF.Sin(turn));
                    p.Spark(On(k * 0.25f), On((k + 1) * 0.25f), 0.07f, "e58aff", MathF.Sin(life * MathF.PI), true);
                }
        }
    }

    static void Healed(EffectFrame p, float t)
    {
        p.Glow(new(0, 0, 0.5f), 0.75f, "3cc050", 0.42f);
        for (var i = 0; i < 3; i++)
        {
            var life = (t + i / 3f) % 1;
            float x = (i - 1) * 0.44f;
            float strength = MathF.Min(1, 2.4f * MathF.Sin(life * MathF.PI));
            p.Cross(new(x, 0, 0.3f + life * 1.7f), 0.17f, strength);
        }
    }

    /// <summary>Hurried units: chevrons rise over the head, and steam hisses at the heels.</summary>
    static void Hurried(EffectFrame p, float t)
    {
        for (var i = 0; i < 10; i++)
        {
            var life = (t + i / 10f) % 1;
            var side = i % 2 * 2 - 1;
            p.Puff(
                new(side * (0.22f + 0.4f * life), 0.1f, 0.06f + 0.32f * life),
                0.07f + 0.15f * life,
                Stuff.Steam,
                0.95f * (1 - Noise.Ramp(0.3f, 1, life)),
                0,
                i
            );
        }
        p.Settle();
        p.Standing(
            default,
            canvas =>
            {
                for (var i = 0; i < 2; i++)
                {
                    var life = (t + i / 2f) % 1;
                    var z = 1.05f + 0.6f * life;
                    using var chevron = Pens.Polygon(
                        new(-0.28f, z - 0.14f),
                        new(0, z + 0.1f),
                        new(0.28f, z - 0.14f),
                        new(0.28f, z + 0.04f),
                        new(0, z + 0.28f),
                        new(-0.28f, z + 0.04f)
                    );
                    canvas.DrawFilled(chevron, "ffb52c", MathF.Min(1, 1.8f * MathF.Sin(life * MathF.PI)));
                }
            }
        );
    }

    /// <summary>Burning units: the victim can still be recognised through the flames.</summary>
    static void Burning(EffectFrame p, float t)
    {
        foreach (var (x, size, shift) in ((float, float, float)[])[(-0.2f, 0.72f, 0), (0.2f, 0.62f, 0.37f), (0.02f, 0.5f, 0.7f)])
            p.Upright(
                (across, z) =>
                {
                    var heat = Flames.Tongues((across - x) / size, (z - 0.1f) / size, (t + shift) % 1);
                    return (EffectColours.Fire(0.4f + 0.5f * Noise.Ramp(0, 0.85f, heat)), 0.92f * Noise.Ramp(0, 0.07f, heat));
                }
            );
        for (var i = 0; i < 4; i++)
        {
            var life = (t + i / 4f) % 1;
            p.Puff(
                new(0.1f * MathF.Sin(i * 2.2f) + 0.15f * life, 0, 0.75f + 0.6f * life),
                0.07f + 0.12f * life,
                Stuff.Soot,
                0.65f * Noise.Ramp(0, 0.2f, life) * (1 - Noise.Ramp(0.5f, 1, life)),
                0,
                i
            );
        }
        p.Settle();
        p.Glow(new(0, 0, 0.4f), 0.55f, "ff5a10", 0.35f + 0.05f * MathF.Sin(t * MathF.Tau));
    }
}
