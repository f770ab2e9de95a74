using Foothold.Workshop.Sound.Synth;
using static Foothold.Workshop.Sound.Synth.Curves;
using static Foothold.Workshop.Sound.Synth.Material;
using static Foothold.Workshop.Sound.Synth.Tones;

namespace Foothold.Workshop.Sound.Effects;

/// <summary>Buttons, windows and rewards: small wooden and metal things, dry and friendly.</summary>
public sealed class Interface(int seed) : Studio(seed)
{
    const double C5 = 523.25;
    const double G5 = 783.99;
    const double C6 = 1046.5;
    const double E6 = 1318.5;
    const double G6 = 1568;
    const double C7 = 2093;

    public static IEnumerable<Effect> All =>
        Effect.Of(
            seed => new Interface(seed),
            new("tap", Kind.Touch, it => it.Tap(), 6),
            new("tab", Kind.Touch, it => it.Click(1240)),
            new("refuse", Kind.Touch, it => it.Refuse()),
            new("close", Kind.Touch, it => it.Close()),
            new("drop-air", Kind.Touch, it => it.DropAir()),
            new("drop-land", Kind.Touch, it => it.DropLand()),
            new("counter", Kind.Loop, it => it.Counter(), Loops: true),
            new("countdown", Kind.Touch, it => it.Countdown()),
            new("countdown-end", Kind.Work, it => it.CountdownEnd()),
            new("notice", Kind.Work, it => it.Notice()),
            new("coin", Kind.Work, it => it.Coins(), 4),
            new("gem", Kind.Reward, it => it.Gem())
        );

    /// <summary>
    /// The sound of every button, heard more often than any other: a fingertip on a wooden lid, without a note in it.
    /// </summary>
    Stereo Tap()
    {
        var lid = Struck(Wood, About(560, 0.09), 0.05) * 0.7 + Struck(Wood, About(1330, 0.09), 0.03) * 0.6;
        return (lid + Noise(0.02).BandPass(About(2600, 0.15), 0.8) * Decay(0.016) * 0.9).Reverb(0.12, 0.05);
    }

    Stereo Refuse() => (Dull(208) + Dull(185).At(0.13)).Reverb(0.3, 0.08);

    Stereo Close() => (Swish(2400, 450) + Struck(Bar, G5, 0.2).At(0.03) + Struck(Bar, C5, 0.3).At(0.08)).Reverb(0.4, 0.12);

    Stereo Coins()
    {
        var hz = About(2250, 0.04);
        return (Struck(Coin, hz, 0.25) * 0.7 + Struck(Coin, hz * 1.335, 0.6).At(0.065) + Noise(0.02).BandPass(5200) * Decay(0.012)).Reverb(
            0.4,
            0.1
        );
    }

    Stereo Gem() =>
        Wave.Mix(new[] { E6, G6, C7, C7 * 1.26, C7 * 1.5 }.Select((hz, i) => (i * 0.055, Struck(Chime, hz, 0.9) * (0.9 - i * 0.1))))
            .Reverb(1.2, 0.3, 0.2);

    /// <summary>Numbers counting up. The sound loops until they stop.</summary>
    Stereo Counter() => Cycle(8, 0.5, i => Click(i % 2 == 0 ? 1500 : 1680) * About(0.8, 0.2), 0.02);

    Stereo Notice() => (Struck(Chime, E6, 0.8) + Struck(Chime, C6, 1.1).At(0.14)).Reverb(0.9, 0.2);

    Stereo Countdown() => (Struck(Wood, 1050, 0.09) + Struck(Bar, C5, 0.16) * 0.6).Reverb(0.25, 0.08);

    Stereo CountdownEnd() => (Struck(Wood, 1050, 0.09) + Struck(Bar, C6, 0.7)).Reverb(0.5, 0.12);

    /// <summary>The field radio's answer when troops are sent by air.</summary>
    Stereo DropAir() => Radio(Swish(700, 3200) + Struck(Bar, E6, 0.25).At(0.08));

    Stereo DropLand() => Radio(Swish(1400, 350) * 1.3 + Struck(Skin, 110, 0.3) * 0.8);

    Wave Click(double hz) => Struck(Wood, hz, 0.06) + Noise(0.01).BandPass(hz * 3) * Decay(0.008) * 0.6;

    Wave Dull(double hz) => (Struck(Wood, hz, 0.16) + Saw(0.13, _ => hz).LowPass(900) * Hit(0.004, 0.13) * 0.5).LowPass(2200);

    Wave Swish(double from, double to) => Noise(0.16).BandPass(Glide(from, to, 0.12), 1.4) * Line((0, 0), (0.05, 0.5), (0.16, 0));

    Wave Radio(Wave message) =>
        Noise(0.05).BandPass(2100, 2) * Decay(0.06) + message.At(0.03) + (Noise(0.04).BandPass(1700, 2) * Decay(0.05) * 0.6).At(0.3);
}
