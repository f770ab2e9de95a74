using Foothold.Workshop.Sound.Synth;
using static Foothold.Workshop.Sound.Synth.Curves;
using static Foothold.Workshop.Sound.Synth.Tones;

namespace Foothold.Workshop.Sound.Music;

/// <summary>One strike of a stick or mallet.</summary>
public sealed class Strike(int key, double force, int seed) : Studio(seed)
{
    double Hertz => Pitch.Hertz(key);

    public Wave Marimba() => Struck(Material.Bar, Hertz, 0.9 * Math.Pow(2, (60 - key) / 24.0)) + Knock(900, 0.012) * 0.25;

    public Wave Glockenspiel() => Struck(Material.Chime, Hertz, 1.6) + Knock(5000, 0.006) * 0.1;

    public Wave Timpani() => Struck(Material.Skin, Hertz, 1.7) + Knock(260, 0.07) * (0.5 + force) + Knock(1400, 0.012) * force * 0.4;

    public Wave Snare()
    {
        var wires = Noise(0.24).HighPass(1300).LowPass(4500 + 4000 * force) * Hit(0.001, 0.13 + 0.1 * force);
        return Struck(Material.Skin, About(196, 0.02), 0.14) * 0.8 + wires * 0.85 + Knock(1900, 0.01) * 0.4;
    }

    public Wave BassDrum() => Sine(0.7, Glide(95, 49, 0.06)) * Hit(0.003, 0.65) + Knock(300, 0.04) * 0.5;

    public Wave Cymbal() =>
        (Noise(2.6).HighPass(3600).LowPass(11000) * 0.6 + Struck(Material.Plate, About(830), 2.2).HighPass(1500) * 0.08) * Hit(0.004, 2.5);

    public Wave Triangle() => Struck(Material.Plate, 2960, 1.3) * 0.3;

    public Wave Shaker() => Noise(0.09).BandPass(6200, 1.2) * Line((0, 0), (0.025, 1), (0.09, 0));

    Wave Knock(double hz, double seconds) => Noise(seconds * 3).BandPass(hz, 0.8) * Decay(seconds * 3) * 1.5;
}
