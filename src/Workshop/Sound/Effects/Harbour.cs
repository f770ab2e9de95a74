using Foothold.Workshop.Sound.Synth;
using static Foothold.Workshop.Sound.Synth.Curves;
using static Foothold.Workshop.Sound.Synth.Material;
using static Foothold.Workshop.Sound.Synth.Tones;

namespace Foothold.Workshop.Sound.Effects;

/// <summary>Ships, boats and the water around them.</summary>
public sealed class Harbour(int seed) : Studio(seed)
{
    public static IEnumerable<Effect> All =>
        Effect.Of(
            seed => new Harbour(seed),
            new("splash", Kind.Shot, it => it.Splash().Reverb(0.6, 0.12), 3),
            new("ship-horn", Kind.Signal, it => it.Horn(1.9).Reverb(2.4, 0.3, 0.5, 1.2)),
            new("ship-sails", Kind.Signal, it => it.Sail()),
            new("ship-bell", Kind.Work, it => it.Bell()),
            new("boat-engine", Kind.Loop, it => it.Boat(), Loops: true),
            new("ramp", Kind.Shot, it => it.Ramp(), 2)
        );

    Wave Splash()
    {
        var sheet = Noise(0.9).LowPass(Glide(6500, 700, 0.5)).HighPass(250) * Hit(0.02, 0.85) * Waver(20, 0.4);
        var drops = Scatter(
            60,
            0.9,
            late => Sine(0.04, Glide(Between(600, 2400), 3000, 0.1)) * Hit(0.004, 0.04) * Between(0.02, 0.12) * (1 - late)
        );
        return sheet + Sine(0.35, Glide(180, 70, 0.08)) * Hit(0.005, 0.3) + drops.At(0.2);
    }

    Wave Horn(double seconds)
    {
        Wave Pipe(double hz) =>
            (Saw(seconds, Glide(hz * 0.95, hz, 0.12)) + Saw(seconds, _ => hz * 1.004)).LowPass(
                Line((0, 300), (0.15, 1300), (seconds - 0.3, 1100), (seconds, 300))
            );
        return (
            (Pipe(116.5) + Pipe(146.8)) * Line((0, 0), (0.09, 1), (seconds - 0.25, 0.95), (seconds, 0))
            + Noise(seconds).BandPass(700) * 0.05
        ).Drive(0.8);
    }

    /// <summary>A ship's bell: two quick strokes. The clapper is heard before the metal rings.</summary>
    Stereo Bell() =>
        Repeat(
                2,
                0.24,
                _ => Struck(Bellmetal, 1480, 1.7) + Struck(Plate, 3350, 0.35) * 0.3 + Noise(0.012).BandPass(4500) * Decay(0.012) * 0.8
            )
            .Reverb(1, 0.2);

    /// <summary>A departing freighter: its horn, then its engine.</summary>
    Stereo Sail()
    {
        var strokes = Repeat(17, 0.27, _ => Motor(About(64, 0.03), About(260), 1) * 1.6, 0.04) * Line((0, 0), (1.2, 1), (3, 0.8), (4.8, 0));
        var wash = Noise(4.8).LowPass(1100).HighPass(160) * Waver(3, 0.5) * Line((0, 0), (1.5, 0.22), (3, 0.18), (4.8, 0));
        return (Horn(1.1) + (strokes.Drive(1.5) * 0.7 + wash).At(0.7)).Reverb(2, 0.26, 0.5, 1.2);
    }

    Stereo Boat() =>
        Cycle(22, 2, i => Motor(66, About(330, 0.1), 1.2) * (i % 2 == 0 ? 1 : 0.8), 0.06)
            .Running(wave => wave.Drive(1.7).Bell(180, 4).LowPass(1900))
        + (Noise(2.6).LowPass(1500).HighPass(240) * Waver(6, 0.5)).Blend(2) * 0.12;

    /// <summary>The ramp of a landing craft: the chain runs out, and the ramp drops into shallow water.</summary>
    Stereo Ramp()
    {
        var chain = Repeat(15, 0.05, _ => Struck(Plate, About(1150, 0.15), 0.07) * Between(0.15, 0.35), 0.4);
        var slam =
            Struck(Plate, 170, 0.7) * 0.6 + Sine(0.4, Glide(140, 55, 0.06)) * Hit(0.002, 0.35) + Noise(0.1).LowPass(2500) * Decay(0.08);
        return (chain + slam.At(0.78) + Splash().At(0.84) * 0.25).Reverb(0.8, 0.16);
    }
}
