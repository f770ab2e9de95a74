using Foothold.Workshop.Sound.Synth;
using static Foothold.Workshop.Sound.Synth.Curves;
using static Foothold.Workshop.Sound.Synth.Material;
using static Foothold.Workshop.Sound.Synth.Tones;

namespace Foothold.Workshop.Sound.Effects;

/// <summary>Things that explode or collapse.</summary>
public sealed class Blasts(int seed) : Studio(seed)
{
    const double Small = 0.4;
    const double Medium = 1;
    const double Large = 1.8;
    const double Huge = 3;

    public static IEnumerable<Effect> All =>
        Effect.Of(
            seed => new Blasts(seed),
            new("explosion-small", Kind.Gun, it => it.Explosion(Small), 4),
            new("explosion-medium", Kind.Gun, it => it.Explosion(Medium), 4),
            new("explosion-large", Kind.Blast, it => it.Explosion(Large), 3),
            new("explosion-huge", Kind.Blast, it => it.Explosion(Huge), 2),
            new("explosion-far", Kind.Work, it => it.Far(), 3),
            new("collapse", Kind.Gun, it => it.Collapse(), 3),
            new("wreck", Kind.Gun, it => it.Wreck(), 3),
            new("mine", Kind.Gun, it => Trigger() + it.Explosion(0.9).At(0.09), 2),
            new("gas", Kind.Work, it => it.Gas())
        );

    /// <summary>An explosion: a crack, a falling boom, burning air that gets duller, and falling debris.</summary>
    Stereo Explosion(double size)
    {
        var length = 1.2 + 0.8 * size;
        var core =
            Noise(0.09).HighPass(600) * Decay(0.06)
            + Sine(0.7, Glide(About(180), About(54 / Math.Sqrt(size)), 0.12)) * Hit(0.003, 0.3 + 0.12 * size);
        Wave Roar(double late) => Noise(0.4).LowPass(Glide(1700, 140, 0.15)) * Hit(0.015, 0.4) * Between(0.4, 1.1) * (1 - 0.7 * late);
        Wave Burst()
        {
            var roars = Scatter((int)(3 + 2 * size), 0.45 * length, Roar).At(0.06);
            var fire = Noise(length).LowPass(Glide(5500, 220, 0.35 * length)) * Hit(0.003, 0.9 * length) * 0.8;
            var tail = Noise(length).BandPass(Glide(520, 75, 0.5 * length), 0.7) * Hit(0.015, 1.7 * length) * Waver(15, 0.55) * 3;
            return (core + roars + fire + tail).Drive(2.6).LowPass(8000, 0.5) * Blow;
        }
        var rubble = Scatter((int)(18 * size), length, late => Struck(Stone, About(900, 0.5), 0.06) * Between(0.06, 0.3) * (1 - late))
            .At(0.18);
        return new Stereo(Burst() + rubble, Burst() + rubble.At(0.011)).Reverb(1.1 + 0.5 * size, 0.16, 0.55);
    }

    /// <summary>A distant explosion. Only its deep part is heard, softly and for longer.</summary>
    Stereo Far() => Explosion(Large).Each(wave => wave.LowPass(420).LowPass(900) * Line((0, 0), (0.05, 1))).Reverb(2.2, 0.7, 0.7, 1.3);

    Stereo Collapse()
    {
        var stones = Scatter(
            70,
            1.5,
            late => (Struck(Stone, About(420, 0.6), 0.09) + Noise(0.05).LowPass(1800) * Decay(0.05)) * Between(0.1, 0.6) * (1 - 0.6 * late)
        );
        var beams = Scatter(9, 1, _ => Struck(Wood, About(210, 0.4), 0.2) * Between(0.3, 0.8));
        var dust = Noise(2.2).LowPass(Glide(3000, 350, 1.2)) * Hit(0.15, 2.2) * 0.35;
        var fall = Rumble(2) * Hit(0.06, 1.8) * 1.2 + Sine(0.8, Glide(110, 42, 0.15)) * Hit(0.004, 0.7);
        return (stones + beams + dust + fall).Drive(1.4).Reverb(1, 0.18, 0.5);
    }

    /// <summary>A bursting vehicle, whose plates come down around it.</summary>
    Stereo Wreck()
    {
        var plates = Scatter(11, 1.1, late => Struck(Plate, About(430, 0.5), About(0.3, 0.3)) * Between(0.2, 0.7) * (1 - 0.6 * late));
        var hatch = Repeat(3, 0.13, i => Struck(Plate, About(300, 0.05), 0.4) * (0.6 - 0.2 * i), 0.3);
        return Explosion(0.7) + (plates.At(0.2) + hatch.At(0.75)).Reverb(0.8, 0.2, 0.5) * 0.9;
    }

    Stereo Gas()
    {
        var hiss = Noise(2.2).BandPass(Glide(5200, 2100, 0.8), 0.7) * Line((0, 0), (0.04, 1), (0.6, 0.6), (2.2, 0)) * Waver(9, 0.3);
        return (Trigger() + (hiss + Rumble(2.2).HighPass(150) * Line((0, 0), (0.3, 0.15), (2.2, 0))).At(0.09)).Reverb(0.6, 0.12);
    }

    static Wave Trigger() => Struck(Plate, 1900, 0.06) * 0.3;
}
