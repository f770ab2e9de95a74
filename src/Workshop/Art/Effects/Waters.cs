using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Effects;

public static class Waters
{
    public static IEnumerable<Recipe> All()
    {
        yield return new("splash", 12, 0.8f, new(1.1f, 2.4f, 1.1f, 0.8f), Splash);
        yield return new("foam", 12, 2.4f, new(1.25f, 0.95f, 1.25f, 0.95f), Wake, PixelsPerUnit: 40);
        yield return new("ship-wake", 1, 1, new(10.5f, 1.8f, 5, 1.8f), Around, true, 36);
    }

    static void Splash(EffectFrame p, float t)
    {
        var dice = new Dice(12);
        Ring(p, 0.2f + 0.65f * MathF.Sqrt(t), 0.2f, 0.95f * (1 - Noise.Ramp(0.45f, 1, t)));
        // Plumes of spray: thick at the foot, thin at the tip
        var height = 7.5f * t * (1.05f - t);
        for (var plume = 0; plume < 7; plume++)
        {
            var (sin, cos) = MathF.SinCos(plume * 2.4f);
            float lean = plume * 0.085f;
            float tall = (1.25f - plume * 0.12f) * dice.Between(0.85f, 1.1f) * height;
            for (var k = 0; k < 18; k++)
            {
                var part = k / 17f;
                var at = new Vector3(cos * lean * (0.4f + part * (0.6f + t)), sin * lean * (0.4f + part), 0.05f + tall * part);
                p.Puff(
                    at,
                    0.2f * (1 - 0.55f * part) * (0.7f + 0.5f * t),
                    Stuff.Spray,
                    (1 - 0.4f * part) * (1 - Noise.Ramp(0.5f, 0.95f, t)),
                    0,
                    plume * 18 + k
                );
            }
        }
        p.Settle();
        for (var i = 0; i < 16; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 1.9f);
            float up = dice.Between(3f, 6.4f);
            float width = dice.Between(0.5f, 1f);
            Vector3 Path(float at) => new(cos * width * at, sin * width * at, up * at - 6f * at * at);
            if (Path(t).Z > 0)
                p.Spark(Path(MathF.Max(0, t - 0.03f)), Path(t), 0.06f, "f8fffd", 1 - Noise.Ramp(0.7f, 1, t), true);
        }
    }

    static void Ring(EffectFrame p, float radius, float width, float strength) =>
        p.Ground(
            (x, y) =>
            {
                var off = MathF.Abs(MathF.Sqrt(x * x + y * y) - radius) / width;
                var lace = Noise.Cloudy(new(x * 4, y * 4, 2));
                return (Tone.Shown("f6fdfb"), strength * Noise.Ramp(1, 0.4f, off + (lace - 0.45f) * 1.2f));
            }
        );

    /// <summary>Churned water. A moving ship leaves a patch on each side, several times a second.</summary>
    static void Wake(EffectFrame p, float t) =>
        p.Ground(
            (x, y) =>
            {
                var far = MathF.Sqrt(x * x + y * y) / (0.75f + 0.45f * t);
                var lace = Noise.Cloudy(new(x * 3.4f + 5, y * 3.4f, t * 0.9f));
                var foam =
                    Noise.Ramp(0.3f + 0.3f * t, 0.42f + 0.32f * t, lace + 0.12f * (1 - far))
                    * Noise.Ramp(1, 0.55f, far)
                    * (1 - Noise.Ramp(0.5f, 1, t));
                var churned = 0.35f * Noise.Ramp(1, 0.2f, far) * (1 - t);
                return (Vector3.Lerp(Tone.Shown("9fdcd8"), Tone.Shown("f6fdfb"), foam), MathF.Max(foam * 0.9f, churned));
            }
        );

    /// <summary>
    /// The white water around a ship of eight units with its bow to the right: a line along the hull that widens towards the
    /// stern, and two streams behind it.
    /// </summary>
    static void Around(EffectFrame p, float t) =>
        p.Ground(
            (x, y) =>
            {
                const float half = 4;
                var side = MathF.Abs(y);
                var back = Math.Clamp((half - x) / (2 * half), 0, 1);
                var behind = MathF.Max(0, -half - x) / 6;
                var hull = 0.75f * MathF.Sqrt(Math.Clamp((half - x) / 2.5f, 0, 1));
                var off = behind > 0 ? MathF.Abs(side - 0.5f - 0.5f * behind) - 0.25f : side - hull;
                var strength =
                    Noise.Ramp(0.25f + 0.5f * back + 0.3f * behind, 0, off)
                    * (1 - Noise.Ramp(0, 1, behind))
                    * Noise.Ramp(half + 0.7f, half, x);
                var lace = Noise.Cloudy(new(x * 2.4f, y * 3.8f, 4));
                var foam = Noise.Ramp(0.76f - 0.42f * strength, 0.88f - 0.42f * strength, lace);
                return (
                    Vector3.Lerp(Tone.Shown("9fdcd8"), Tone.Shown("f6fdfb"), foam),
                    MathF.Max(0.92f * foam * Noise.Ramp(0, 0.2f, strength), 0.4f * strength)
                );
            }
        );
}
