using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Effects;

public static class Clouds
{
    public static IEnumerable<Recipe> All()
    {
        yield return new("dust", 10, 0.7f, new(0.6f, 0.8f, 0.6f, 0.35f), Dust);
        yield return new("trail", 12, 0.9f, new(0.4f, 0.45f, 0.4f, 0.4f), (p, t) => Trail(p, t, Stuff.Steam));
        yield return new("trail-black", 12, 0.9f, new(0.4f, 0.45f, 0.4f, 0.4f), (p, t) => Trail(p, t, Stuff.Soot));
        yield return new("poison", 16, 2.4f, new(2.1f, 2f, 2.1f, 1.5f), (p, t) => Bank(p, t, Stuff.Poison, 0.45f, 0.5f), true, 32);
        yield return new("smoke-screen", 16, 2.4f, new(2.1f, 2.6f, 2.1f, 1.5f), (p, t) => Bank(p, t, Stuff.Screen, 0.95f, 1.2f), true, 32);
    }

    /// <summary>The dust behind wheels and tracks, and where boots land.</summary>
    static void Dust(EffectFrame p, float t)
    {
        var dice = new Dice(2);
        for (var i = 0; i < 7; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 7 + dice.Next());
            var far = 0.08f + 0.26f * MathF.Sqrt(t);
            p.Puff(
                new(cos * far, sin * far, 0.08f + 0.35f * t * dice.Next()),
                dice.Between(0.12f, 0.2f) * (0.6f + 0.8f * MathF.Sqrt(t)),
                Stuff.Dust,
                0.85f * (1 - Noise.Ramp(0.25f, 1, t)),
                0,
                i
            );
        }
    }

    /// <summary>A puff in the trail of a rocket or a burning plane.</summary>
    static void Trail(EffectFrame p, float t, Stuff stuff)
    {
        for (var i = 0; i < 3; i++)
            p.Puff(
                new(0.1f * MathF.Cos(i * 2.1f + 1) * t, 0, 0.1f * MathF.Sin(i * 2.1f + 1) * t + 0.08f * t),
                0.11f + 0.2f * MathF.Sqrt(t),
                stuff,
                0.9f * (1 - Noise.Ramp(0.25f, 1, t)),
                0.8f - t * 14,
                i
            );
    }

    /// <summary>A cloud on the ground that swells and shrinks. The game fades it in and out.</summary>
    static void Bank(EffectFrame p, float t, Stuff stuff, float cover, float height)
    {
        var dice = new Dice(31);
        for (var i = 0; i < 30; i++)
        {
            float turn = i * 2.4f;
            float far = 1.3f * MathF.Sqrt((i + 0.5f) / 30);
            float phase = dice.Next() * MathF.Tau;
            float big = dice.Between(0.42f, 0.66f);
            var (sin, cos) = MathF.SinCos(turn);
            var (up, along) = MathF.SinCos(t * MathF.Tau + phase);
            var at = new Vector3(
                cos * far + 0.12f * along,
                sin * far + 0.08f * up,
                0.3f + height * (1 - far / 1.5f) * dice.Next() + 0.07f * up
            );
            p.Puff(at, big * (1 + 0.08f * along), stuff, cover * (1 - 0.4f * far / 1.3f), 0, i);
        }
    }
}
