using Foothold.Workshop.Sound.Synth;
using static Foothold.Workshop.Sound.Synth.Curves;
using static Foothold.Workshop.Sound.Synth.Material;
using static Foothold.Workshop.Sound.Synth.Tones;

namespace Foothold.Workshop.Sound.Effects;

/// <summary>Calls, warnings, and the help sent by ships.</summary>
public sealed class Signals(int seed) : Studio(seed)
{
    public static IEnumerable<Effect> All =>
        Effect.Of(
            seed => new Signals(seed),
            new("whistle", Kind.Signal, it => it.Whistle()),
            new("morse", Kind.Touch, it => it.Morse()),
            new("heal", Kind.Work, it => it.Heal()),
            new("stun", Kind.Shot, it => it.Stun()),
            new("smoke", Kind.Work, it => it.Smoke(), 2),
            new("flare", Kind.Work, it => it.Flare()),
            new("jamming", Kind.Work, it => it.Jamming())
        );

    /// <summary>An officer's whistle, with a rattling pea.</summary>
    Stereo Whistle()
    {
        Wave Blow(double seconds)
        {
            var air =
                Sine(seconds, Swing(2350, 0.02, 34)) + Sine(seconds, Swing(2610, 0.02, 34)) * 0.6 + Noise(seconds).BandPass(2500, 2) * 0.35;
            return air * Swing(0.7, 0.43, 34) * Line((0, 0), (0.03, 1), (seconds - 0.06, 0.9), (seconds, 0));
        }
        return (Blow(0.16) + Blow(0.75).At(0.24)).Reverb(1.1, 0.22);
    }

    /// <summary>A Morse signal from a small loudspeaker: short, short, long.</summary>
    Stereo Morse()
    {
        var air = Noise(0.42).BandPass(2600) * Line((0, 0), (0.02, 0.05), (0.36, 0.05), (0.42, 0));
        return (Beep(0.05) + Beep(0.05).At(0.1) + Beep(0.15).At(0.2)).BandPass(1900, 0.7) + air;
    }

    Stereo Heal()
    {
        Wave Light(double hz) => Sine(1.1, Swing(hz, 0.004, 5.7)) * Hit(0.05, 1.1) * 0.6 + Struck(Chime, hz * 2, 0.7) * 0.2;
        return Wave.Mix(new[] { 523.25, 659.26, 783.99, 1046.5, 1318.5 }.Select((hz, i) => (i * 0.09, Light(hz)))).Reverb(1.4, 0.35, 0.3);
    }

    Stereo Stun()
    {
        var spark = Saw(0.9, Glide(1900, 130, 0.4)).BandPass(Glide(3200, 500, 0.4), 1.5) * Waver(70, 0.9);
        var hiss = Noise(0.9).HighPass(2500) * Waver(90, 1) * 0.25;
        return ((spark + hiss) * Hit(0.004, 0.9) + Sine(0.5, Glide(260, 60, 0.1)) * Hit(0.002, 0.5)).Drive(1.5).Reverb(0.7, 0.2);
    }

    Stereo Smoke()
    {
        var cloud = Noise(1.8).BandPass(Glide(4200, 1700, 1), 0.6) * Line((0, 0), (0.05, 0.8), (0.5, 0.5), (1.8, 0)) * Waver(13, 0.25);
        return (Pop() + cloud).Reverb(0.6, 0.12);
    }

    /// <summary>A flare, which pops high up and burns with a crackle.</summary>
    Stereo Flare()
    {
        var rise = Noise(0.5).BandPass(Glide(600, 3200, 0.4), 2) * Line((0, 0), (0.05, 0.6), (0.5, 0));
        var fire = Noise(1.8).BandPass(5200, 0.8) * Hit(0.03, 1.8) * 0.45;
        var sparks = Scatter(
            70,
            1.8,
            late => Noise(0.012).BandPass(Between(3500, 8000), 2) * Decay(0.012) * Between(0.3, 1.2) * (1 - late)
        );
        return (rise + (Pop() * 1.2 + fire + sparks).At(0.5)).Reverb(1.2, 0.2);
    }

    /// <summary>The signal that jams all radios: a strange voice on every wavelength.</summary>
    Stereo Jamming()
    {
        var hunt = Waver(5, 0.5);
        var voices =
            Sine(1.6, t => 900 * hunt(t)) + Sine(1.6, t => 1240 * hunt(t)) * 0.6 + Saw(1.6, Swing(310, 0.3, 7)).BandPass(1500, 2) * 0.5;
        var air = Noise(1.6).BandPass(2100, 1.5) * Waver(25, 0.9) * 0.8;
        return ((voices + air) * Line((0, 0), (0.08, 1), (1.2, 0.8), (1.6, 0))).Drive(1.4).BandPass(1400, 0.6).Reverb(0.5, 0.14);
    }

    static Wave Beep(double seconds) =>
        (Sine(seconds, 1175) + Sine(seconds, 2350) * 0.5 + Sine(seconds, 3525) * 0.3)
        * Line((0, 0), (0.006, 1), (seconds - 0.008, 1), (seconds, 0));

    static Wave Pop() => Sine(0.25, Glide(210, 80, 0.06)) * Hit(0.002, 0.2);
}
