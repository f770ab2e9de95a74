using Foothold.Workshop.Sound.Synth;
using static Foothold.Workshop.Sound.Synth.Curves;
using static Foothold.Workshop.Sound.Synth.Material;
using static Foothold.Workshop.Sound.Synth.Tones;

namespace Foothold.Workshop.Sound.Effects;

/// <summary>The land and the sea, and what lives there.</summary>
public sealed class Nature(int seed) : Studio(seed)
{
    public static IEnumerable<Effect> All =>
        Effect.Of(
            seed => new Nature(seed),
            new("waves", Kind.Background, it => it.Waves(), Loops: true),
            new("wind", Kind.Background, it => it.Wind(), Loops: true),
            new("birds", Kind.Background, it => it.Birds(), Loops: true),
            new("gulls", Kind.Loop, it => it.Gulls(), 3),
            new("gull-flock", Kind.Background, it => it.Flock(), Loops: true),
            new("leaves", Kind.Touch, it => it.Leaves(), 3),
            new("stones", Kind.Touch, it => it.Stones(), 2),
            new("remove-tree", Kind.Work, it => it.RemoveTree(), 2)
        );

    /// <summary>Waves on a beach: each arrives with a bright hiss, and draws back over the sand.</summary>
    Stereo Waves()
    {
        Wave Swell(int i)
        {
            var height = About(0.8, 0.25);
            var body = Rumble(6).HighPass(90) * Pass(2.4, 1) * 0.6;
            var foam = Noise(6).LowPass(Line((0, 400), (2.3, 3800), (3.2, 2600), (6, 900))).HighPass(300) * Pass(2.7, 0.75) * 0.3;
            return (body + foam) * Line((0, 0), (1, 1), (4.5, 1), (6, 0)) * height;
        }
        return new Stereo(Cycle(4, 14, Swell, 0.3), Cycle(4, 14, Swell, 0.3));
    }

    Stereo Wind()
    {
        Wave Air()
        {
            var gust = Waver(0.6, 0.35);
            return (Noise(11).BandPass(t => 430 * gust(t), 1.3) + Rumble(11).HighPass(80) * 0.2) * gust * Waver(0.9, 0.25);
        }
        return new Stereo(Air().Blend(9), Air().Blend(9));
    }

    Stereo Birds() =>
        new Stereo(Cycle(5, 14, _ => Song(), 0.9), Cycle(4, 14, _ => Song(), 0.9)).Reverb(1.5, 0.25, 0.3).Each(wave => wave.Fold(14));

    Stereo Gulls() => Repeat(4, 0.34, i => Cry(About(1180 - i * 60, 0.04), i == 0 ? 0.42 : 0.26), 0.2).Reverb(1.6, 0.35);

    /// <summary>Gulls far out over the water, with long pauses.</summary>
    Stereo Flock()
    {
        Wave Call() =>
            Repeat((int)Between(1, 5), About(0.36), i => Cry(About(1180 - i * 60, 0.08), i == 0 ? 0.42 : 0.26), 0.3) * Between(0.25, 1);
        return new Stereo(Cycle(4, 27, _ => Call(), 0.9), Cycle(3, 27, _ => Call(), 0.9))
            .Reverb(2, 0.45, 0.5)
            .Each(wave => wave.LowPass(1900).Fold(27));
    }

    /// <summary>Leaves, as if a hand went through the branches.</summary>
    Stereo Leaves()
    {
        var twigs = Scatter(5, 0.3, _ => Struck(Wood, About(1300, 0.4), 0.03) * Between(0.05, 0.2));
        return (Rustle(0.45) * Line((0, 0), (0.08, 1), (0.2, 0.45), (0.28, 0.8), (0.45, 0)) + twigs).Reverb(0.3, 0.06);
    }

    Stereo Stones() =>
        Scatter(
                6,
                0.28,
                late =>
                    (Struck(Stone, About(640, 0.4), 0.08) + Noise(0.03).LowPass(2200) * Decay(0.03)) * Between(0.4, 1) * (1 - 0.5 * late)
            )
            .Reverb(0.4, 0.1);

    Stereo RemoveTree()
    {
        var chop = Repeat(2, 0.3, _ => Struck(Wood, About(310), 0.13) + Noise(0.05).BandPass(1700) * Decay(0.05));
        var creak = Scatter(26, 0.55, _ => Struck(Wood, About(700, 0.4), 0.05) * Between(0.2, 0.7));
        var leaves = Rustle(0.9) * Line((0, 0), (0.45, 0.35), (0.6, 0.5), (0.9, 0));
        return (chop + creak.At(0.6) + leaves.At(0.75) + Thud(1.3).At(1.32)).Reverb(0.6, 0.12);
    }

    Wave Rustle(double seconds) => Noise(seconds).HighPass(2200).LowPass(7000) * Waver(30, 0.7);

    /// <summary>Birdsong: a few short whistles, each rising and falling.</summary>
    Wave Song()
    {
        var hz = Between(2900, 4300);
        var rise = Between(-0.25, 0.3);
        Wave Note() =>
            Sine(0.1, t => hz * (1 + rise * Math.Sin(t * 31))) * Line((0, 0), (0.02, 1), (0.07, 0.7), (0.1, 0)) * Between(0.5, 1);
        return Repeat((int)Between(2, 6), Between(0.11, 0.19), _ => Note(), 0.2) * Between(0.3, 1);
    }

    static Wave Cry(double hz, double seconds)
    {
        var pitch = Saw(seconds, t => hz * (0.78 + 0.5 * Math.Sin(Math.PI * Math.Min(1, 0.25 + t / seconds * 0.75))));
        return pitch.BandPass(2100, 1.2) * Line((0, 0), (0.05, 1), (seconds * 0.7, 0.7), (seconds, 0));
    }
}
