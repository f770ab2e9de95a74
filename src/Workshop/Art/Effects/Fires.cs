using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Effects;

public static class Fires
{
    public static IEnumerable<Recipe> All()
    {
        yield return new("fire", 12, 0.8f, new(0.75f, 1.5f, 0.75f, 0.35f), Fire, true);
        yield return new("smoke-column", 16, 2.4f, new(0.9f, 4.6f, 2.6f, 0.6f), (p, t) => Column(p, t, Stuff.Soot, 1), true, 36);
        yield return new("smoke-thin", 16, 2.6f, new(0.7f, 3.3f, 2f, 0.5f), (p, t) => Column(p, t, Stuff.Smoke, 0.7f), true, 36);
        yield return new("chimney", 12, 2f, new(0.4f, 2f, 1.9f, 0.3f), Chimney, true);
        yield return new("flame-cone", 12, 0.5f, new(0.15f, 0.8f, 3.4f, 0.8f), Cone, true, 40);
        yield return new("flare", 12, 0.7f, new(1.3f, 1.3f, 1.3f, 1.3f), Flare, true, 40);
    }

    static void Fire(EffectFrame p, float t)
    {
        p.Upright(
            (x, z) =>
            {
                var heat = Flames.Tongues(x, z, t);
                return (EffectColours.Fire(0.36f + 0.54f * Noise.Ramp(0, 0.85f, heat)), Noise.Ramp(0, 0.07f, heat));
            }
        );
        var dice = new Dice(3);
        for (var i = 0; i < 6; i++)
        {
            var life = (t + i / 6f) % 1;
            var x = dice.Between(-0.3f, 0.3f) + 0.1f * MathF.Sin(life * 7 + i);
            p.Spark(new(x, 0, 0.5f + life * 1.5f), new(x + 0.02f, 0, 0.56f + life * 1.5f), 0.05f, "ffb040", 1 - life);
        }
        p.Glow(new(0, 0, 0.4f), 0.72f, "ff5a10", 0.4f + 0.05f * MathF.Sin(t * MathF.Tau));
    }

    /// <summary>The smoke over a building, which is black while the building burns. The wind blows it to the right.</summary>
    static void Column(EffectFrame p, float t, Stuff stuff, float size)
    {
        var dice = new Dice(14);
        const int puffs = 26;
        for (var i = 0; i < puffs; i++)
        {
            var life = (t + (float)i / puffs) % 1;
            float side = dice.Between(-1, 1);
            float swing = dice.Between(0, 6);
            var at = new Vector3(
                side * (0.12f + 0.3f * life) + 1.5f * life * life + 0.1f * MathF.Sin(life * 6 + swing),
                dice.Between(-0.2f, 0.2f),
                0.1f + 5.3f * MathF.Pow(life, 0.85f)
            );
            p.Puff(
                at * size,
                (0.24f + 0.56f * life) * size,
                stuff,
                0.95f * Noise.Ramp(0, 0.06f, life) * (1 - Noise.Ramp(0.5f, 1, life)),
                0,
                i
            );
        }
    }

    static void Chimney(EffectFrame p, float t)
    {
        const int puffs = 12;
        for (var i = 0; i < puffs; i++)
        {
            var life = (t + (float)i / puffs) % 1;
            p.Puff(
                new(1.15f * life + 0.08f * MathF.Sin(i * 1.9f), 0, 0.05f + 2f * life),
                0.1f + 0.3f * life,
                Stuff.Smoke,
                0.8f * Noise.Ramp(0, 0.1f, life) * (1 - Noise.Ramp(0.35f, 1, life)),
                0,
                i
            );
        }
    }

    /// <summary>The flame of a flame-thrower. It points to the right, and the game turns it in the direction of the muzzle.</summary>
    static void Cone(EffectFrame p, float t)
    {
        var dice = new Dice(6);
        const int puffs = 46;
        for (var i = 0; i < puffs; i++)
        {
            var life = (t + (float)i / puffs) % 1;
            var side = dice.Between(-1, 1);
            var at = new Vector3(3f * MathF.Pow(life, 0.8f), 0, side * 0.34f * life + 0.22f * life * life);
            p.Puff(
                at,
                0.08f + 0.38f * life * (1 - 0.45f * Noise.Ramp(0.7f, 1, life)),
                life > 0.8f ? Stuff.Soot : Stuff.Flame,
                1 - Noise.Ramp(0.72f, 1, life),
                1.05f - 0.66f * life,
                i
            );
        }
        p.Settle();
        p.Glow(new(0.9f, 0, 0), 0.9f, "ff6018", 0.35f);
        p.Glow(new(1.9f, 0, 0.1f), 1f, "ff5010", 0.3f);
    }

    static void Flare(EffectFrame p, float t)
    {
        var beat = 0.9f + 0.1f * MathF.Sin(t * MathF.Tau * 2);
        p.Upright((x, z) => (Tone.Shown("ff4038"), 0.6f * Noise.Ramp(1.2f * beat, 0, MathF.Sqrt(x * x + z * z * 0.45f))));
        p.Glow(Vector3.Zero, 0.9f * beat, "ff4030", 0.5f);
        p.Glow(Vector3.Zero, 0.45f, "fff2d8", 1);
        p.Star(Vector3.Zero, 0.62f * beat, 4, t * MathF.PI, "ffe8d0", 0.95f, 0.13f);
        for (var i = 0; i < 9; i++)
        {
            var life = (t + i / 9f) % 1;
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            p.Spark(
                new(cos * 0.2f * life, 0, sin * 0.2f * life - 0.2f * life * life),
                new(cos * 0.6f * life, 0, sin * 0.6f * life - 0.5f * life * life),
                0.05f,
                "ff9a70",
                1 - life
            );
        }
    }
}
