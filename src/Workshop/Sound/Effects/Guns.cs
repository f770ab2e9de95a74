using Foothold.Workshop.Sound.Synth;
using static Foothold.Workshop.Sound.Synth.Curves;
using static Foothold.Workshop.Sound.Synth.Material;
using static Foothold.Workshop.Sound.Synth.Tones;

namespace Foothold.Workshop.Sound.Effects;

/// <summary>The sounds of guns. Every shot has a crack, a body and a tail.</summary>
public sealed class Guns(int seed) : Studio(seed)
{
    public static IEnumerable<Effect> All =>
        Effect.Of(
            seed => new Guns(seed),
            new("rifle", Kind.Shot, it => it.Shot(1).Reverb(0.7, 0.16), 5),
            new("rifle-last", Kind.Shot, it => it.LastShot(), 2),
            new("machine-gun", Kind.Shot, it => it.Repeat(5, 0.095, _ => it.Shot(0.8), 0.06).Reverb(0.6, 0.14), 4),
            // Sounds that last as long as the gun keeps firing
            new("machine-gun-loop", Kind.Shot, it => it.Cycle(10, 0.95, _ => it.Shot(0.8), 0.06), Loops: true),
            new("cannon-light", Kind.Gun, it => it.Cannon(0.5), 4),
            new("cannon-heavy", Kind.Gun, it => it.Cannon(1.6), 4),
            new("anti-air", Kind.Shot, it => it.AntiAir(), 3),
            new("mortar-launch", Kind.Shot, it => it.MortarLaunch(), 3),
            new("rocket", Kind.Shot, it => it.Rocket(), 3),
            new("flame-thrower", Kind.Work, it => it.FlameThrower(), Loops: true),
            new("bolt", Kind.Touch, it => it.Bolt().Reverb(0.25, 0.06), 2),
            new("gun-turn", Kind.Touch, it => it.Turn())
        );

    /// <summary>The last shot of a magazine, and the new magazine going in.</summary>
    Stereo LastShot() => (Shot(1) + Bolt().At(0.38) * 0.22).Reverb(0.7, 0.16);

    Stereo Cannon(double size)
    {
        var length = 0.7 + 0.5 * size;
        var crack = Noise(0.06).HighPass(700) * Decay(0.045);
        var body = Sine(0.5, Glide(About(230), About(58 / Math.Sqrt(size)), 0.08)) * Hit(0.002, 0.24 + 0.1 * size);
        var gas = Noise(length).LowPass(Glide(6000, 200, 0.3 * length)) * Hit(0.001, 0.8 * length) * 0.8;
        var roll = Noise(length).BandPass(Glide(480, 95, 0.5 * length), 0.8) * Hit(0.01, 1.2 * length) * Waver(22, 0.4);
        var breech = Struck(Plate, About(260), 0.25) * 0.08;
        return ((crack + body + gas + roll * 1.6).Drive(2.4) * Blow + breech.At(0.12)).Reverb(0.9 + 0.4 * size, 0.16, 0.5);
    }

    Stereo AntiAir()
    {
        Wave Round()
        {
            var crack = Noise(0.05).HighPass(1100) * Decay(0.03);
            var body = Sine(0.3, Glide(About(300), 90, 0.04)) * Hit(0.001, 0.14) * 0.7;
            var tail =
                Noise(0.4).BandPass(Glide(1100, 180, 0.1), 0.6) * Decay(0.3) * 1.6
                + Noise(0.4).LowPass(Glide(6000, 400, 0.1)) * Decay(0.25) * 0.5;
            return (crack + body + tail).Drive(2);
        }
        return Repeat(3, 0.16, _ => Round(), 0.05).Reverb(0.9, 0.2);
    }

    /// <summary>A mortar being fired: the hollow cough of its tube.</summary>
    Stereo MortarLaunch()
    {
        var tube = Noise(0.4).BandPass(About(340), 5) * Hit(0.002, 0.3) * 3 + Noise(0.4).BandPass(About(1020), 6) * Hit(0.002, 0.2) * 1.5;
        var push = Sine(0.2, Glide(About(230), 98, 0.05)) * Hit(0.002, 0.16) * 0.6;
        return (tube + push + Noise(0.3).BandPass(Glide(2600, 600, 0.08), 0.8) * Decay(0.24)).Drive(1.6).Reverb(0.6, 0.15);
    }

    Stereo Rocket()
    {
        var jet = Noise(1.5).BandPass(Glide(500, 2300, 0.25), 0.8) * Line((0, 0), (0.03, 1), (0.25, 0.85), (1.5, 0)) * Waver(45, 0.45);
        var push = Sine(0.2, Glide(210, 70, 0.05)) * Decay(0.2);
        return ((jet + Rumble(1.5) * Hit(0.01, 1.3)).Drive(1.8) + push)
            .Reverb(0.8, 0.18)
            .Each(wave => wave.LowPass(Line((0.2, 9000), (1.6, 1200))));
    }

    Stereo FlameThrower()
    {
        Wave Fire()
        {
            // Flames lick: each gust opens the roar and tears off
            var gust = Waver(7, 0.9);
            var roar =
                Noise(2.6).LowPass(t => 500 + 1300 * gust(t)).HighPass(140) * (t => 0.25 + gust(t))
                + Rumble(2.6).HighPass(90) * Waver(11, 0.8) * 1.3;
            return (roar + Noise(2.6).BandPass(3000, 0.8) * Waver(45, 1) * (t => gust(t) * gust(t) * 0.2)).Drive(1.3).Blend(2.1);
        }
        return new Stereo(Fire(), Fire());
    }

    /// <summary>A gun being turned: the teeth of its wheel, then the lock.</summary>
    Stereo Turn()
    {
        var teeth = Repeat(
            7,
            0.042,
            i => Struck(Plate, About(1500 + i * 40, 0.03), 0.05) * 0.3 + Noise(0.01).BandPass(2600) * Decay(0.01) * 0.4,
            0.1
        );
        return (teeth + (Struck(Plate, 420, 0.22) * 0.7 + Noise(0.03).LowPass(1800) * Decay(0.03)).At(0.34)).Reverb(0.3, 0.08);
    }

    Wave Bolt()
    {
        Wave Clack(double hz) =>
            Struck(Plate, About(hz, 0.04), 0.09) * 0.6
            + Noise(0.012).BandPass(hz * 2) * Decay(0.012)
            + Struck(Wood, About(360), 0.05) * 0.4;
        return Clack(1750) + (Noise(0.07).BandPass(3600, 1.5) * Hit(0.03, 0.06) * 0.25).At(0.03) + Clack(1250).At(0.13);
    }

    Wave Shot(double size)
    {
        var crack = Noise(0.03).HighPass(1500) * Decay(0.018);
        var body =
            Noise(0.12).BandPass(Glide(About(1300), 300, 0.04), 0.6) * Hit(0.0005, 0.1 * size)
            + Sine(0.1, Glide(About(480), 150, 0.02)) * Decay(0.07) * 0.5;
        var tail = Noise(0.5).LowPass(Glide(5000, 500, 0.14)).HighPass(160) * Decay(0.5 * size);
        return (crack + body * 1.4 + tail * 0.8).Drive(2.4);
    }
}
