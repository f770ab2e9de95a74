using Foothold.Workshop.Sound.Synth;
using static Foothold.Workshop.Sound.Synth.Curves;
using static Foothold.Workshop.Sound.Synth.Material;
using static Foothold.Workshop.Sound.Synth.Tones;

namespace Foothold.Workshop.Sound.Effects;

/// <summary>The sounds of work and goods in the village, and of buildings being selected.</summary>
public sealed class Village(int seed) : Studio(seed)
{
    public static IEnumerable<Effect> All =>
        Effect.Of(
            seed => new Village(seed),
            new("hammering", Kind.Work, it => it.Hammering(), 4),
            new("harvest-gold", Kind.Reward, it => it.Gold(), 3),
            new("harvest-iron", Kind.Reward, it => it.Iron(), 3),
            new("harvest-gas", Kind.Reward, it => it.Gas(), 3),
            new("harvest-titanium", Kind.Reward, it => it.Titanium(), 3),
            new("place", Kind.Work, it => (it.Thud(1) + Struck(Wood, it.About(240), 0.14) * 0.5).Reverb(0.4, 0.1), 3),
            new("pick-up", Kind.Touch, it => it.PickUp()),
            new("move", Kind.Touch, it => it.Move(), 3),
            new("telephone", Kind.Touch, it => it.Telephone()),
            new("pickaxe", Kind.Touch, it => it.Pickaxe(), 2),
            new("anvil", Kind.Touch, it => it.Anvil(), 2),
            new("valve", Kind.Touch, it => it.Valve()),
            new("crate", Kind.Touch, it => it.Crate(), 2),
            new("pages", Kind.Touch, it => it.Pages(), 2),
            new("balloon", Kind.Work, it => it.Balloon())
        );

    Stereo Hammering() => Repeat(3, 0.27, _ => Nail(), 0.12).Reverb(0.4, 0.1);

    Stereo Gold()
    {
        var coins = Scatter(16, 0.5, _ => Struck(Coin, About(2600, 0.3), About(0.3, 0.3)) * Between(0.3, 1));
        return (coins + Noise(0.5).BandPass(4500) * Hit(0.05, 0.5) * 0.12).Reverb(0.5, 0.1);
    }

    Stereo Iron() =>
        Scatter(7, 0.42, _ => Struck(Plate, About(620, 0.3), About(0.35, 0.3)) * Between(0.4, 1) + Noise(0.02).BandPass(2400) * Decay(0.02))
            .LowPass(6000)
            .Reverb(0.6, 0.12);

    Stereo Gas()
    {
        var stream = Noise(0.6).BandPass(Glide(1400, 4200, 0.5)) * Line((0, 0), (0.08, 0.5), (0.6, 0));
        return (Repeat(8, 0.06, i => Bubble(About(520 + i * 110, 0.12)) + Bubble(About(1500 + i * 160, 0.2)) * 0.45, 0.6) + stream).Reverb(
            0.4,
            0.12
        );
    }

    Stereo Titanium() =>
        Scatter(
                6,
                0.4,
                _ => Struck(Chime, About(1500, 0.22), About(0.6, 0.2)) * Between(0.4, 1) + Struck(Plate, About(2300, 0.2), 0.15) * 0.25
            )
            .Reverb(0.8, 0.18, 0.2);

    Stereo PickUp() =>
        Noise(0.14).BandPass(Glide(500, 1900, 0.1)) * Line((0, 0), (0.06, 0.6), (0.14, 0)) + Struck(Wood, 520, 0.09).At(0.05) * 0.7;

    Stereo Move() => Struck(Wood, About(390), 0.07) * 0.7 + Noise(0.05).LowPass(1400) * Decay(0.05);

    /// <summary>A ringing field telephone: a clapper between two small bells.</summary>
    Stereo Telephone()
    {
        Wave Ring() => Repeat(9, 0.034, i => Struck(Chime, i % 2 == 0 ? 1480 : 1760, 0.3) * (i == 0 ? 0.6 : 0.4), 0.1);
        return (Ring() + Ring().At(0.42) + Struck(Wood, 410, 0.08) * 0.3).Reverb(0.4, 0.1);
    }

    Stereo Pickaxe()
    {
        Wave Blow() => Struck(Stone, About(1150), 0.09) + Struck(Plate, About(2350), 0.3) * 0.14 + Noise(0.04).LowPass(3000) * Decay(0.035);
        return Repeat(2, 0.26, i => Blow() * (1 - 0.35 * i)).Reverb(0.7, 0.16);
    }

    Stereo Anvil()
    {
        Wave Blow() =>
            Struck(Plate, About(1320, 0.01), 0.55) * 0.5 + Struck(Chime, 1985, 0.4) * 0.2 + Noise(0.01).BandPass(3500) * Decay(0.01);
        return Repeat(3, 0.17, i => Blow() * (i == 1 ? 0.4 : 1), 0.08).Reverb(0.5, 0.12);
    }

    /// <summary>A valve: steam blows off, and the wheel is closed again.</summary>
    Stereo Valve()
    {
        var steam =
            Noise(0.5).HighPass(1800).LowPass(Glide(9000, 2500, 0.3)) * Line((0, 0), (0.03, 0.5), (0.22, 0.3), (0.3, 0.03), (0.5, 0));
        return (steam + Struck(Plate, 760, 0.2).At(0.31) * 0.4).Reverb(0.4, 0.1);
    }

    Stereo Crate()
    {
        var creak = Scatter(7, 0.13, _ => Struck(Wood, About(900, 0.3), 0.03) * Between(0.1, 0.4));
        return (creak + (Struck(Wood, About(270), 0.15) + Noise(0.06).LowPass(1500) * Decay(0.05)).At(0.15)).Reverb(0.35, 0.08);
    }

    Stereo Pages()
    {
        Wave Page() =>
            Noise(0.2).BandPass(Line((0, 2600), (0.1, 4800), (0.2, 3200)), 0.7)
            * Line((0, 0), (0.07, 0.8), (0.11, 0.3), (0.14, 1), (0.2, 0))
            * Waver(55, 0.5);
        return (Page() + Page().At(0.21) * 0.7).Reverb(0.2, 0.05);
    }

    /// <summary>The balloon, which squeaks and flees when it is touched.</summary>
    Stereo Balloon()
    {
        var squeak =
            Saw(0.32, Line((0, 620), (0.12, 980), (0.2, 760), (0.32, 1150))).BandPass(1600, 2)
            * Line((0, 0), (0.03, 1), (0.25, 0.7), (0.32, 0))
            * Waver(60, 0.4);
        var flight = Noise(0.9).BandPass(Glide(350, 1500, 0.5)) * Line((0, 0), (0.15, 1.4), (0.9, 0));
        return (squeak + flight.At(0.2)).Reverb(0.5, 0.12);
    }

    Wave Nail() =>
        Struck(Wood, About(330), 0.12) + Struck(Plate, About(1750), 0.16) * 0.22 + Noise(0.02).BandPass(3000) * Decay(0.015) * 0.8;

    static Wave Bubble(double hz) => Sine(0.09, t => hz * (1 + 7 * t)) * Hit(0.008, 0.09);
}
