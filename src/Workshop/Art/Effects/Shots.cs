using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Effects;

/// <summary>Shots, and their effects where they land. Everything with a direction points to the right.</summary>
public static class Shots
{
    public static IEnumerable<Recipe> All()
    {
        yield return new("muzzle-rifle", 8, 0.26f, new(0.6f, 1.2f, 2.4f, 0.95f), (p, t) => Muzzle(p, t, 0.88f));
        yield return new("muzzle-cannon", 10, 0.4f, new(0.7f, 1.5f, 2.6f, 1.1f), (p, t) => Muzzle(p, t, 1.1f), PixelsPerUnit: 40);
        yield return new("muzzle-heavy", 12, 0.6f, new(1.1f, 2.5f, 4.1f, 1.7f), (p, t) => Muzzle(p, t, 1.75f), PixelsPerUnit: 32);
        yield return new("tracer", 8, 0.2f, new(1.8f, 0.25f, 0.25f, 0.25f), Tracer, PixelsPerUnit: 64);
        yield return new("shell", 8, 0.2f, new(0.9f, 0.2f, 0.25f, 0.2f), Shell, true, 64);
        yield return new("missile", 8, 0.2f, new(1.1f, 0.3f, 0.4f, 0.3f), Missile, true, 64);
        yield return new("hit-earth", 8, 0.3f, new(0.55f, 1.1f, 0.55f, 0.35f), (p, t) => Hit(p, t, Stuff.Earth, "8a7358", "3b2f2a"));
        yield return new("hit-stone", 8, 0.3f, new(0.55f, 1.1f, 0.55f, 0.35f), (p, t) => Hit(p, t, Stuff.Smoke, "e4dcc8", "6a6258"));
        yield return new("hit-wood", 8, 0.3f, new(0.55f, 1.1f, 0.55f, 0.35f), (p, t) => Hit(p, t, Stuff.Dust, "d39a58", "5e3f28"));
        yield return new("hit-metal", 8, 0.24f, new(0.75f, 0.75f, 0.75f, 0.65f), HitMetal);
    }

    static void Muzzle(EffectFrame p, float t, float size)
    {
        var dice = new Dice(8);
        for (var i = 0; i < 7; i++)
        {
            var along = (i + 0.5f) / 7;
            var spread = dice.Between(-0.5f, 0.5f);
            var flame = 1 - Noise.Ramp(0.12f, 0.5f, t);
            var at = new Vector3(size * (0.15f + along * (0.9f + 0.5f * t)), 0, size * (spread * (0.16f + 0.5f * t) + 0.35f * t * t));
            p.Puff(
                at,
                size * (0.28f - 0.17f * along * flame + 0.1f * t),
                Stuff.Smoke,
                (1 - Noise.Ramp(0.4f, 1, t)) * (0.65f + 0.35f * flame),
                1.08f * flame - along * 0.25f,
                i
            );
        }
        p.Settle();
        // It lasts for a moment: something visible in only one frame isn't seen at all
        var flash = 1 - Noise.Ramp(0.3f, 0.65f, t);
        p.Star(new(size * 0.3f, 0, 0), size * (0.55f + 0.4f * t), 5, 0, "ffd0a0", flash * flash, 0.3f);
        p.Spark(new(0, 0, 0), new(size * (0.9f + t), 0, 0), size * 0.24f, "ffc488", flash);
        p.Glow(new(size * 0.4f, 0, 0), size * 1.0f, "ff7020", 0.6f * flash);
    }

    /// <summary>The bright streak of a bullet. Its core is solid, because pure light can't be seen over sand and sunny grass.</summary>
    static void Tracer(EffectFrame p, float t)
    {
        var length = MathF.Min(1.6f, 0.7f + 3 * t);
        var strength = 1 - 0.5f * Noise.Ramp(0.7f, 1, t);
        p.Spark(new(-length, 0, 0), Vector3.Zero, 0.13f, "ffcf5a", strength, true);
        p.Spark(new(-length * 0.6f, 0, 0), Vector3.Zero, 0.08f, "fffbe0", strength, true);
        p.Spark(new(-length, 0, 0), Vector3.Zero, 0.17f, "ff7a28", 0.7f * strength);
    }

    static void Shell(EffectFrame p, float t)
    {
        p.Spark(new(-0.75f - 0.1f * MathF.Sin(t * MathF.Tau), 0, 0), Vector3.Zero, 0.13f, "ff9a38", 0.8f);
        p.Spark(new(-0.1f, 0, 0), new(0.08f, 0, 0), 0.13f, "3a3436", 1, true);
        p.Spark(new(-0.04f, 0, 0.02f), new(0.07f, 0, 0.02f), 0.05f, "d8b070", 1, true);
    }

    static void Missile(EffectFrame p, float t)
    {
        for (var i = 0; i < 7; i++)
            p.Puff(
                new(-0.32f - i * 0.06f - 0.03f * MathF.Sin(t * MathF.Tau + i), 0, 0.012f * MathF.Sin(t * MathF.Tau * 2 + i)),
                0.095f - i * 0.009f,
                Stuff.Flame,
                1,
                1.08f - i * 0.1f,
                i
            );
        p.Settle();
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            p.Spark(new(-0.14f, 0, 0), new(-0.3f, 0, side * 0.14f), 0.08f, side > 0 ? "d98324" : "8a4a1c", 1, true);
        p.Spark(new(-0.34f, 0, 0), new(0.22f, 0, 0), 0.14f, "4a4e50", 1, true);
        p.Spark(new(-0.34f, 0, 0.015f), new(0.2f, 0, 0.015f), 0.095f, "e9e4d4", 1, true);
        p.Spark(new(0.1f, 0, 0), new(0.24f, 0, 0), 0.1f, "cc3a2b", 1, true);
        p.Glow(new(-0.45f, 0, 0), 0.42f, "ff6018", 0.6f);
    }

    static void Hit(EffectFrame p, float t, Stuff stuff, string light, string dark)
    {
        const float size = 1.4f;
        var dice = new Dice(5);
        for (var i = 0; i < 9; i++)
        {
            float side = dice.Between(-0.3f, 0.3f);
            float up = dice.Between(0.9f, 2.1f);
            var at = size * new Vector3(side * t, dice.Between(-0.1f, 0.1f), MathF.Max(0, 0.04f + up * t - 1.7f * t * t));
            p.Puff(
                at,
                size * dice.Between(0.05f, 0.1f) * (0.7f + 0.8f * t),
                i % 2 == 0 ? stuff : Stuff.Dust,
                1 - Noise.Ramp(0.45f, 1, t),
                0,
                i
            );
        }
        p.Settle();
        for (var i = 0; i < 4; i++)
            p.Chip(
                size * new Vector3(dice.Between(-0.5f, 0.5f) * t, 0, MathF.Max(0, dice.Between(1.5f, 2.4f) * t - 2.2f * t * t)),
                0.075f,
                t * 12 + i,
                light,
                dark,
                1 - Noise.Ramp(0.7f, 1, t)
            );
    }

    static void HitMetal(EffectFrame p, float t)
    {
        const float size = 1.4f;
        var dice = new Dice(7);
        for (var i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(dice.Next() * MathF.Tau);
            var speed = size * dice.Between(0.25f, 0.5f);
            Vector3 Path(float at) => new(cos * speed * at, 0, sin * speed * at + 0.1f * at - 0.3f * at * at);
            p.Spark(Path(MathF.Max(0, t - 0.3f)), Path(t + 0.15f), 0.05f, "ffd878", 1 - Noise.Ramp(0.4f, 1, t));
        }
        p.Star(Vector3.Zero, 0.34f * size * (1 - 0.5f * t), 4, 0.4f, "fffbe8", 1 - Noise.Ramp(0.1f, 0.6f, t));
        p.Glow(Vector3.Zero, 0.36f * size, "ffc060", 0.7f * (1 - Noise.Ramp(0, 0.6f, t)));
    }
}
