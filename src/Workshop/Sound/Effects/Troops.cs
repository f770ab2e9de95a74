using Foothold.Workshop.Sound.Synth;
using static Foothold.Workshop.Sound.Synth.Curves;
using static Foothold.Workshop.Sound.Synth.Material;
using static Foothold.Workshop.Sound.Synth.Tones;

namespace Foothold.Workshop.Sound.Effects;

/// <summary>Soldiers and what they carry.</summary>
public sealed class Troops(int seed) : Studio(seed)
{
    public static IEnumerable<Effect> All =>
        Effect.Of(
            seed => new Troops(seed),
            new("boots", Kind.Work, it => it.Repeat(3, 0.17, _ => it.Step(), 0.08).Reverb(0.3, 0.08), 3),
            new("march", Kind.Loop, it => it.March(), Loops: true),
            new("soldier-falls", Kind.Work, it => it.Fall(), 3),
            new("parachute", Kind.Work, it => it.Parachute(), 2)
        );

    /// <summary>A squad on the move: many feet, never quite together.</summary>
    Stereo March()
    {
        Wave Feet() => Cycle(14, 2.4, _ => Step() * About(0.8, 0.4), 0.6);
        return new Stereo(Feet(), Feet());
    }

    /// <summary>A falling soldier. Only the gear is heard: the rifle, the pack, and the rolling helmet.</summary>
    Stereo Fall()
    {
        var pack = Thud(0.8) * 0.8 + Noise(0.2).BandPass(900, 0.7) * Hit(0.01, 0.18) * 0.4;
        var rifle = Struck(Wood, About(420), 0.09) * 0.5;
        var helmet = Repeat(4, 0.075, i => Struck(Plate, About(980, 0.04), 0.16) * (0.3 - 0.06 * i), 0.3);
        return (pack + rifle.At(0.05) + helmet.At(0.13)).Reverb(0.4, 0.1);
    }

    Stereo Parachute()
    {
        var silk = Noise(0.7).BandPass(Glide(500, 1300, 0.1)) * Line((0, 0), (0.06, 1), (0.12, 0.5), (0.7, 0)) * Swing(0.65, 0.54, 21);
        return (silk + (Sine(0.22, Glide(170, 75, 0.05)) * Hit(0.004, 0.2)).At(0.05)).Reverb(0.5, 0.12);
    }

    /// <summary>A step: the heel, and then the gravel that gives way under the sole.</summary>
    Wave Step()
    {
        var heel =
            Noise(0.08).BandPass(Glide(About(700), 260, 0.03), 0.9) * Decay(0.07) * 1.6
            + Sine(0.08, Glide(150, 80, 0.03)) * Decay(0.07) * 0.25;
        var gravel = Scatter(
            9,
            0.08,
            late => Noise(0.014).BandPass(Between(1400, 4500), 1.5) * Decay(0.014) * Between(0.2, 0.8) * (1 - late)
        );
        return heel + gravel.At(0.012) + (Struck(Plate, About(1500), 0.05) * 0.06).At(0.02);
    }
}
