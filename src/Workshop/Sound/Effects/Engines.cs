using Foothold.Workshop.Sound.Synth;
using static Foothold.Workshop.Sound.Synth.Curves;
using static Foothold.Workshop.Sound.Synth.Material;
using static Foothold.Workshop.Sound.Synth.Tones;

namespace Foothold.Workshop.Sound.Effects;

/// <summary>Things that drive and fly.</summary>
public sealed class Engines(int seed) : Studio(seed)
{
    public static IEnumerable<Effect> All =>
        Effect.Of(
            seed => new Engines(seed),
            new("engine-start", Kind.Touch, it => it.Start(), 2),
            new(
                "truck-engine",
                Kind.Loop,
                it => it.Run(42, 4, 92, 700, 1.9).Running(wave => wave.Drive(1.8).Bell(210, 3).Bell(850, 4).LowPass(3000)),
                Loops: true
            ),
            new(
                "tank",
                Kind.Loop,
                it =>
                    it.Run(56, 6, 62, 430, 2.2).Running(wave => wave.Drive(2).Bell(130, 3).Bell(620, 5).LowPass(2600)) + it.Tracks() * 1.8,
                Loops: true
            ),
            new("plane", Kind.Loop, it => it.Fly(92, 0.2), Loops: true),
            new("bomber", Kind.Loop, it => it.Fly(64, 0.12) + it.Fly(65.5, 0.12), Loops: true),
            new("dive-bomber", Kind.Loop, it => it.Fly(98, 0.2) + it.Howl(), Loops: true),
            new("pulse-jet", Kind.Loop, it => it.PulseJet(), Loops: true),
            new("plane-pass", Kind.Shot, it => it.PassBy(), 2)
        );

    /// <summary>A running engine. The strokes of its first cylinder are louder than the others.</summary>
    Wave Run(int strokes, int cylinders, double thump, double clatter, double rattle) =>
        Cycle(strokes, 2, i => Motor(thump, About(clatter, 0.1), rattle) * (i % cylinders == 0 ? 1.1 : 0.8), 0.1);

    /// <summary>An engine being started: the starter turns it over, it catches, and it settles.</summary>
    Stereo Start()
    {
        var cranks = Repeat(4, 0.075, _ => Motor(110, About(900), 0.8) * 0.4 + Noise(0.07).BandPass(1900, 2) * Hit(0.02, 0.06) * 0.9);
        var time = 0.0;
        var strokes = new List<(double, Wave)>();
        for (var i = 0; i < 24; i++)
        {
            strokes.Add((time, Motor(72, About(560, 0.1), 1.6) * Math.Min(1, 0.5 + i * 0.1)));
            time += i < 9 ? 0.045 - i * 0.0025 : 0.022 + (i - 9) * 0.0022;
        }
        var run = (Wave.Mix(strokes) * Line((0, 1), (time * 0.5, 1), (time + 0.1, 0))).Drive(1.8).Bell(240, 4).LowPass(3200);
        return (cranks + run.At(0.31)).Reverb(0.4, 0.1);
    }

    Wave Tracks()
    {
        Wave Link(int i) =>
            Struck(Plate, About(i % 2 == 0 ? 430 : 510, 0.05), 0.12) * About(0.5, 0.3) + Noise(0.05).LowPass(1500) * Decay(0.05) * 0.7;
        var squeal = Cycle(2, 2, _ => Sine(0.3, Swing(1350, 0.044, 9.5)) * Line((0, 0), (0.1, 0.05), (0.3, 0)), 0.5);
        return Cycle(24, 2, Link, 0.15).Running(wave => wave.LowPass(3800)) + squeal;
    }

    /// <summary>A plane in level flight. Its tones complete whole cycles within the loop.</summary>
    Wave Fly(double hz, double air)
    {
        var length = Wave.LoopSeconds(2);
        return (Propeller(length, _ => Math.Round(hz * 2) / 92 / length) + Noise(2.6).BandPass(800, 0.6).Blend(2) * air).Running(wave =>
            Cowling(wave).LowPass(2200)
        );
    }

    /// <summary>The siren of a plane that falls on its target.</summary>
    Wave Howl()
    {
        var length = Wave.LoopSeconds(2);
        var low = Math.Round(620 * length) / length;
        var high = Math.Round(932 * length) / length;
        return (Saw(length, _ => low) + Saw(length, _ => high) * 0.6).Running(wave => wave.LowPass(2400).Bell(1100, 5)) * 0.45;
    }

    /// <summary>A pulse jet, which fires many times a second: a loud buzz.</summary>
    Stereo PulseJet()
    {
        Wave Beat() =>
            Sine(0.03, Glide(420, 110, 0.012)) * Hit(0.001, 0.022) + Noise(0.03).LowPass(Glide(5000, 900, 0.012)) * Hit(0.001, 0.02) * 1.4;
        return Cycle(94, 2, _ => Beat(), 0.02).Running(wave => wave.Drive(2.4).Bell(520, 6).Bell(1300, 4).LowPass(4200));
    }

    Stereo PassBy()
    {
        Curve heard = t => 1 - 0.15 * Math.Tanh((t - 1.7) / 0.45);
        var plane = Cowling(Propeller(3.6, heard) + Noise(3.6).BandPass(800, 0.6) * 0.25).LowPass(t => 700 + 3600 * Pass(1.7, 0.5)(t));
        return (plane * Pass(1.7, 0.6) * Line((0, 0), (0.5, 1), (3, 1), (3.6, 0))).Pan(t => 0.85 * Math.Tanh((t - 1.7) / 0.5));
    }

    static Wave Propeller(double seconds, Curve heard) =>
        Wave.Mix(
            new[] { (92, 0.4), (93, 0.32), (46, 0.3), (23, 0.15) }.Select(part =>
                (0.0, Saw(seconds, t => part.Item1 * heard(t)) * part.Item2)
            )
        );

    static Wave Cowling(Wave wave) => wave.Drive(1.6).Bell(260, 4).Bell(1100, 3);
}
