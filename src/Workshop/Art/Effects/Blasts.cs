using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Effects;

/// <summary>Explosions and what falls down after them.</summary>
public static class Blasts
{
    public static IEnumerable<Recipe> All()
    {
        yield return new("blast-small", 12, 0.6f, new(0.9f, 1.3f, 0.9f, 0.5f), (p, t) => Blast(p, t, 0.42f, 12, 5));
        yield return new("blast-medium", 14, 0.8f, new(1.9f, 2.6f, 1.9f, 1.1f), (p, t) => Blast(p, t, 0.85f, 22, 11));
        yield return new("blast-large", 16, 1.1f, new(3.4f, 4.6f, 3.4f, 2f), (p, t) => Blast(p, t, 1.5f, 40, 23), PixelsPerUnit: 40);
        yield return new("blast-huge", 18, 1.5f, new(5.6f, 7.6f, 5.6f, 4.4f), (p, t) => Blast(p, t, 2.5f, 54, 31), PixelsPerUnit: 24);
        yield return new("blast-air", 12, 1.1f, new(1.2f, 1.5f, 1.2f, 1.2f), Flak);
        yield return new("collapse", 16, 1.5f, new(3.6f, 3.6f, 3.6f, 2.3f), Collapse, PixelsPerUnit: 32);
        yield return new("scorch", 8, 2f, new(1.1f, 0.85f, 1.1f, 0.85f), Scorch);
        yield return new("crater", 1, 1, new(2.5f, 1.9f, 2.5f, 1.9f), Crater, true, 40);
    }

    static void Blast(EffectFrame p, float t, float size, int lobes, int seed)
    {
        var dice = new Dice(seed);
        var burst = 1 - MathF.Pow(1 - MathF.Min(1, t * 1.9f + 0.14f), 3);
        GroundDust(p, t, size, burst, dice);
        for (var i = 0; i < lobes; i++)
        {
            // Big hot lobes in the middle, small cool ones around them
            float outer = (i + 0.5f) / lobes;
            float late = dice.Between(-0.12f, 0.12f);
            var direction = dice.Direction();
            direction.Z = MathF.Abs(direction.Z) * 0.9f + 0.1f;
            var at = direction * size * burst * (0.18f + 0.72f * outer) + Vector3.UnitZ * size * (0.25f + t * (0.7f + 0.9f * direction.Z));
            var radius =
                size
                * (0.56f - 0.3f * outer)
                * dice.Between(0.85f, 1.15f)
                * (0.4f + 0.8f * burst)
                * (1 - 0.5f * Noise.Ramp(0.55f, 1.05f, t + late));
            var heat = 1.3f - 0.42f * outer - t * (dice.Between(1.1f, 1.6f) + 0.6f * outer + 0.9f * direction.Z);
            p.Puff(at, radius, i % 3 == 0 ? Stuff.Soot : Stuff.Smoke, 1 - Noise.Ramp(0.55f, 1, t + late), heat, i + seed);
        }
        p.Settle();
        Debris(p, t, size, dice);
        var flash = 1 - Noise.Ramp(0, 0.15f, t);
        p.Star(new(0, 0, size * 0.45f), size * (1f + t * 4), 8, seed, "ffd4a8", flash * 0.9f, 0.36f);
        p.Glow(new(0, 0, size * 0.45f), size * 1.25f, "fff0d0", flash);
        p.Glow(new(0, 0, size * 0.5f), size * 2f, "ff5a18", 0.55f * (1 - Noise.Ramp(0.1f, 0.6f, t)));
    }

    static void GroundDust(EffectFrame p, float t, float size, float burst, Dice dice)
    {
        const int puffs = 20;
        for (var i = 0; i < puffs; i++)
        {
            var (sin, cos) = MathF.SinCos((i + dice.Between(-0.4f, 0.4f)) * MathF.Tau / puffs);
            var far = size * (0.2f + 1.0f * burst) * dice.Between(0.75f, 1.15f);
            p.Puff(
                new(cos * far, sin * far, size * (0.08f + 0.2f * t * dice.Next())),
                size * dice.Between(0.26f, 0.42f) * (0.5f + 0.7f * burst),
                Stuff.Dust,
                0.8f * (1 - Noise.Ramp(0.25f, 0.95f, t)),
                0,
                i + 40
            );
        }
        p.Settle();
    }

    static void Debris(EffectFrame p, float t, float size, Dice dice)
    {
        for (var i = 0; i < 12; i++)
        {
            var (sin, cos) = MathF.SinCos(dice.Next() * MathF.Tau);
            float speed = size * dice.Between(1.4f, 2.1f);
            float up = size * dice.Between(2f, 3.6f);
            float grain = dice.Between(0.05f, 0.1f) * MathF.Sqrt(size);
            Vector3 Path(float at) => new(cos * speed * at, sin * speed * at, MathF.Max(0, 0.2f * size + up * at - size * 4.2f * at * at));
            if (i % 2 == 0)
                p.Chip(Path(t), grain, t * 14 + i, alpha: 1 - Noise.Ramp(0.75f, 1, t));
            else
                p.Spark(Path(MathF.Max(0, t - 0.09f)), Path(t), grain * 0.7f, "ffc860", 1 - Noise.Ramp(0.35f, 0.75f, t));
        }
    }

    /// <summary>A flak shell bursting high up. Its black cloud drifts away.</summary>
    static void Flak(EffectFrame p, float t)
    {
        var dice = new Dice(19);
        var burst = 1 - MathF.Pow(1 - MathF.Min(1, t * 2.6f + 0.2f), 3);
        for (var i = 0; i < 14; i++)
        {
            var at = dice.Direction() * 0.5f * burst * (0.3f + 0.7f * i / 14) + new Vector3(0.35f * t, 0, 0.12f * t);
            p.Puff(
                at,
                dice.Between(0.24f, 0.4f) * (0.5f + 0.6f * burst),
                Stuff.Soot,
                1 - Noise.Ramp(0.45f, 1, t),
                1.2f - t * 7 - 0.3f * i / 14,
                i
            );
        }
        p.Settle();
        var flash = 1 - Noise.Ramp(0, 0.18f, t);
        p.Star(Vector3.Zero, 0.9f, 8, 1, "fff0c0", flash, 0.36f);
        p.Glow(Vector3.Zero, 1.1f, "ff7a28", 0.7f * (1 - Noise.Ramp(0.05f, 0.4f, t)));
    }

    /// <summary>
    /// The dust of a collapsing building, three cells wide. The game scales it to the building, and shows the rubble from the
    /// sixth frame on.
    /// </summary>
    static void Collapse(EffectFrame p, float t)
    {
        var dice = new Dice(77);
        var burst = 1 - MathF.Pow(1 - MathF.Min(1, t * 1.5f + 0.08f), 2.4f);
        const int puffs = 46;
        for (var i = 0; i < puffs; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            float far = MathF.Sqrt((i + 0.5f) / puffs);
            float height = dice.Next();
            float late = dice.Between(-0.15f, 0.12f);
            float big = dice.Between(0.45f, 0.75f);
            var at =
                new Vector3(cos, sin, 0) * far * (1.2f + 1.15f * burst)
                + Vector3.UnitZ * (0.25f + height * (1 - far * 0.75f) * (0.6f + 2f * burst));
            p.Puff(at, big * (0.6f + 0.6f * burst), Stuff.Dust, 1 - Noise.Ramp(0.45f, 1, t + late), 0, i);
        }
        p.Settle();
        for (var i = 0; i < 22; i++)
        {
            var (sin, cos) = MathF.SinCos(dice.Next() * MathF.Tau);
            float speed = dice.Between(1f, 2.6f);
            float up = dice.Between(2.5f, 5.5f);
            float size = dice.Between(0.1f, 0.2f);
            p.Chip(
                new(cos * speed * t, sin * speed * t, MathF.Max(0, 0.8f + up * t - 8f * t * t)),
                size,
                t * 9 + i,
                i % 3 == 0 ? "c0603f" : "d8cfba",
                i % 3 == 0 ? "6e3524" : "7d7566",
                1 - Noise.Ramp(0.65f, 0.95f, t)
            );
        }
    }

    /// <summary>The crater of a heavy bomb: a pit with thrown-up earth around it, in a wide black star.</summary>
    static void Crater(EffectFrame p, float _) =>
        p.Ground(
            (x, y) =>
            {
                float far = MathF.Sqrt(x * x + y * y);
                float turn = MathF.Atan2(y, x);
                float lumps = Noise.Cloudy(new(x * 2.6f, y * 2.6f, 9)) - 0.5f;
                var rays = Noise.Smooth(new(MathF.Cos(turn) * 5, MathF.Sin(turn) * 5, 3));
                var soot = 0.8f * Noise.Ramp(1.35f + 1f * rays, 0.5f, far + 0.4f * lumps);
                var pit = Noise.Ramp(0.85f, 0.62f, far + 0.25f * lumps);
                var bank = Noise.Ramp(0.35f, 0.05f, MathF.Abs(far + 0.25f * lumps - 0.95f));
                // The sun comes from the left, over the far side
                var lit = Math.Clamp(0.5f + 0.55f * (far > 0 ? (y - x) / far : 0) * (far < 0.95f ? -1 : 1), 0, 1);
                var earth = Vector3.Lerp(Tone.Shown("5a4230"), Tone.Shown("c09a66"), lit);
                var ground = Vector3.Lerp(Tone.Shown("2e2420"), Tone.Shown("4a382a"), lit * pit);
                return (Vector3.Lerp(ground, earth, bank), MathF.Max(soot, MathF.Max(pit, bank)));
            }
        );

    /// <summary>The scorch mark of a shell: embers at first, then only soot.</summary>
    static void Scorch(EffectFrame p, float t)
    {
        p.Ground(
            (x, y) =>
            {
                float far = MathF.Sqrt(x * x + y * y);
                float turn = MathF.Atan2(y, x);
                var rays = Noise.Smooth(new(MathF.Cos(turn) * 4, MathF.Sin(turn) * 4, 7));
                var soot = Noise.Ramp(0.62f + 0.42f * rays, 0.1f, far + 0.22f * (Noise.Cloudy(new(x * 5, y * 5, 3)) - 0.5f));
                var pit = Noise.Ramp(0.42f, 0.3f, far + 0.15f * (rays - 0.5f));
                var rim = pit * (1 - Noise.Ramp(0.36f, 0.24f, far - 0.1f * (y - x)));
                return (
                    Vector3.Lerp(Vector3.Lerp(Tone.Shown("3a2c26"), Tone.Shown("211a1a"), pit), Tone.Shown("a98a5c"), rim * 0.6f),
                    soot * 0.82f
                );
            }
        );
        var embers = new Dice(4);
        for (var i = 0; i < 16; i++)
        {
            var (sin, cos) = MathF.SinCos(embers.Next() * MathF.Tau);
            var at = new Vector3(cos, sin, 0) * embers.Between(0.1f, 0.65f);
            p.Spark(at, at + new Vector3(0.05f, 0.02f, 0), 0.05f, "ff7a28", embers.Between(0.6f, 1) - t * 1.2f);
        }
    }
}
