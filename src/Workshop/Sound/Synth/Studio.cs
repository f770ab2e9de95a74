using static Foothold.Workshop.Sound.Synth.Curves;
using static Foothold.Workshop.Sound.Synth.Tones;

namespace Foothold.Workshop.Sound.Synth;

/// <summary>The tools for making sounds that differ a little each time. The same seed always gives the same sound.</summary>
public abstract class Studio(int seed)
{
    readonly Random dice = new(seed);

    protected double Between(double low, double high) => low + (high - low) * dice.NextDouble();

    /// <summary>Returns a random value within a few percent of the given one.</summary>
    protected double About(double value, double share = 0.06) => value * Between(1 - share, 1 + share);

    protected Wave Noise(double seconds) => Wave.Of(seconds, () => dice.NextSingle() * 2 - 1);

    /// <summary>Deep noise, like wind or thunder from afar.</summary>
    protected Wave Rumble(double seconds)
    {
        var level = 0f;
        return Wave.Of(seconds, () => (level = level * 0.985f + (dice.NextSingle() * 2 - 1) * 0.15f) * 1.5f).HighPass(30);
    }

    /// <summary>Wanders around 1 by up to the given depth, this many times a second.</summary>
    protected Curve Waver(double perSecond, double depth)
    {
        var values = Enumerable.Range(0, 256).Select(_ => Between(-1, 1)).ToArray();
        return t =>
        {
            var place = t * perSecond;
            var step = (int)place;
            var part = place - step;
            part = part * part * (3 - 2 * part);
            return 1 + depth * (values[step % 256] * (1 - part) + values[(step + 1) % 256] * part);
        };
    }

    /// <summary>
    /// Many small sounds, dense at first and sparse towards the end; each is told its relative position, from 0 to 1.
    /// </summary>
    protected Wave Scatter(int count, double seconds, Func<double, Wave> part) =>
        Wave.Mix(Enumerable.Range(0, count).Select(_ => Math.Pow(dice.NextDouble(), 1.7)).Select(place => (place * seconds, part(place))));

    /// <summary>The same event again and again, never quite even.</summary>
    protected Wave Repeat(int count, double every, Func<int, Wave> part, double uneven = 0.05) =>
        Wave.Mix(Enumerable.Range(0, count).Select(i => ((i + Between(0, uneven)) * every, part(i))));

    /// <summary>Events spread evenly over a loop.</summary>
    protected Wave Cycle(int count, double seconds, Func<int, Wave> part, double uneven = 0.05)
    {
        var length = Wave.LoopSeconds(seconds);
        return Repeat(count, length / count, part, uneven).Fold(length);
    }

    /// <summary>The first moment stands out from the compressed rest; otherwise a salvo would be one long roar.</summary>
    protected static readonly Curve Blow = Line((0, 1.7), (0.05, 1.6), (0.16, 1));

    /// <summary>The thud of something heavy on the ground.</summary>
    protected Wave Thud(double size) =>
        Sine(0.3 * size, Glide(150, 62, 0.06)) * Hit(0.003, 0.24 * size) * 0.5
        + Noise(0.24).BandPass(Glide(1300, 190, 0.07), 0.7) * Decay(0.2) * 2.4;

    /// <summary>
    /// One stroke of an engine: the thump of its cylinder, the breath of its exhaust and the clatter of its valves.
    /// </summary>
    protected Wave Motor(double thump, double clatter, double rattle) =>
        Sine(0.09, Glide(thump * 3, thump, 0.035)) * Hit(0.004, 0.08) * 0.45
        + Noise(0.13).BandPass(Glide(clatter * 1.2, thump * 4, 0.05), 1.2) * Hit(0.004, 0.12) * 1.7
        + Noise(0.06).BandPass(clatter * 2.5) * Decay(0.055) * rattle * 0.6;
}
