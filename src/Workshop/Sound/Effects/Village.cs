using Foothold.Workshop.Sound.Synth;
using static Foothold.Workshop.Sound.Synth.Curves;
using static Foothold.Workshop.Sound.Synth.Material;
using static Foothold.Workshop.Sound.Synth.Tones;

namespace Foothold.Workshop.Sound.Effects;

/// <summary>Work, goods and nature of the village.</summary>
public sealed class Village(int seed) : Studio(seed)
{
    public Stereo Hammering() => Repeat(3, 0.27, _ => Nail(), 0.12).In(0.4, 0.1);

    public Stereo Sawing() => Repeat(4, 0.3, i => Stroke(i % 2 == 0 ? 1500 : 1900), 0.08).In(0.3, 0.06);

    public Stereo Gold() =>
        (Scatter(16, 0.5, _ => Struck(Material.Coin, About(2600, 0.3), About(0.3, 0.3)) * Between(0.3, 1))
            + Noise(0.5).Band(4500) * Hit(0.05, 0.5) * 0.12).In(0.5, 0.1);

    public Stereo Iron() =>
        Scatter(7, 0.42, _ => Struck(Plate, About(620, 0.3), About(0.35, 0.3)) * Between(0.4, 1)
            + Noise(0.02).Band(2400) * Decay(0.02)).Low(6000).In(0.6, 0.12);

    public Stereo Gas() =>
        (Repeat(6, 0.075, i => Bubble(About(330 + i * 45, 0.1)), 0.5)
            + Noise(0.6).Band(Glide(900, 2600, 0.5)) * Line((0, 0), (0.08, 0.16), (0.6, 0))).In(0.4, 0.12);

    public Stereo Titanium() =>
        Scatter(6, 0.4, _ => Struck(Chime, About(1500, 0.22), About(0.6, 0.2)) * Between(0.4, 1)
            + Struck(Plate, About(2300, 0.2), 0.15) * 0.25).In(0.8, 0.18, 0.2);

    public Stereo Place() => (Thud(1) + Struck(Wood, About(240), 0.14) * 0.5).In(0.4, 0.1);

    public Stereo PickUp() =>
        Noise(0.14).Band(Glide(500, 1900, 0.1)) * Line((0, 0), (0.06, 0.6), (0.14, 0)) + Struck(Wood, 520, 0.09).At(0.05) * 0.7;

    public Stereo Move() => Struck(Wood, About(390), 0.07) * 0.7 + Noise(0.05).Low(1400) * Decay(0.05);

    public Stereo RemoveTree()
    {
        var chop = Repeat(2, 0.3, _ => Struck(Wood, About(310), 0.13) + Noise(0.05).Band(1700) * Decay(0.05));
        var creak = Scatter(26, 0.55, _ => Struck(Wood, About(700, 0.4), 0.05) * Between(0.2, 0.7));
        var leaves = Noise(0.9).High(2200).Low(7000) * Line((0, 0), (0.45, 0.35), (0.6, 0.5), (0.9, 0)) * Waver(30, 0.7);
        return (chop + creak.At(0.6) + leaves.At(0.75) + Thud(1.3).At(1.32)).In(0.6, 0.12);
    }

    public Stereo EngineIdle() =>
        Cycle(26, 2, i => Sine(0.1, Glide(210, 75, 0.04)) * Hit(0.004, 0.09) * (i % 4 == 0 ? 1 : 0.75)
            + Noise(0.07).Band(About(520), 1) * Decay(0.06) * 1.6, 0.06)
            .Running(wave => wave.Drive(1.6).Bell(240, 4).Low(2400));

    /// <summary>Each wave comes nearer with an open hiss and draws back over the sand.</summary>
    public Stereo Waves()
    {
        Wave Swell(int i)
        {
            var height = About(0.8, 0.25);
            var body = Rumble(6).High(90) * Pass(2.4, 1) * 0.6;
            var foam = Noise(6).Low(Line((0, 400), (2.3, 3800), (3.2, 2600), (6, 900))).High(300) * Pass(2.7, 0.75) * 0.3;
            return (body + foam) * Line((0, 0), (1, 1), (4.5, 1), (6, 0)) * height;
        }
        return new Stereo(Cycle(4, 14, Swell, 0.3), Cycle(4, 14, Swell, 0.3));
    }

    public Stereo Wind()
    {
        Wave Air()
        {
            var gust = Waver(0.6, 0.35);
            return (Noise(11).Band(t => 430 * gust(t), 1.3) + Rumble(11).High(80) * 0.2) * gust * Waver(0.9, 0.25);
        }
        return new Stereo(Air().Blend(9), Air().Blend(9));
    }

    public Stereo Birds() =>
        new Stereo(Cycle(5, 14, _ => Song(), 0.9), Cycle(4, 14, _ => Song(), 0.9)).In(1.5, 0.25, 0.3).Each(wave => wave.Fold(14));

    public Stereo Gulls() =>
        Repeat(4, 0.34, i => Cry(About(1180 - i * 60, 0.04), i == 0 ? 0.42 : 0.26), 0.2).In(1.6, 0.35);

    Wave Nail() =>
        Struck(Wood, About(330), 0.12) + Struck(Plate, About(1750), 0.16) * 0.22 + Noise(0.02).Band(3000) * Decay(0.015) * 0.8;

    Wave Stroke(double hz) =>
        Noise(0.25).Band(Line((0, hz), (0.22, hz * 1.5)), 1.6) * Line((0, 0), (0.04, 1), (0.18, 0.8), (0.25, 0))
            * (t => 0.55 + 0.45 * Math.Sin(2 * Math.PI * 95 * t));

    Wave Thud(double size) =>
        Sine(0.3 * size, Glide(150, 58, 0.06)) * Hit(0.003, 0.28 * size) + Noise(0.2).Low(Glide(2500, 250, 0.08)) * Decay(0.16) * 0.7;

    static Wave Bubble(double hz) => Sine(0.09, t => hz * (1 + 7 * t)) * Hit(0.008, 0.09);

    /// <summary>A few short whistles, each a little arc.</summary>
    Wave Song()
    {
        var (hz, rise) = (Between(2900, 4300), Between(-0.25, 0.3));
        return Repeat((int)Between(2, 6), Between(0.11, 0.19), _ => Sine(0.1, t => hz * (1 + rise * Math.Sin(t * 31)))
            * Line((0, 0), (0.02, 1), (0.07, 0.7), (0.1, 0)) * Between(0.5, 1), 0.2) * Between(0.3, 1);
    }

    Wave Cry(double hz, double seconds) =>
        Saw(seconds, t => hz * (0.78 + 0.5 * Math.Sin(Math.PI * Math.Min(1, 0.25 + t / seconds * 0.75))))
            .Band(2100, 1.2) * Line((0, 0), (0.05, 1), (seconds * 0.7, 0.7), (seconds, 0));
}
