using Foothold.Workshop.Sound.Synth;
using static Foothold.Workshop.Sound.Synth.Curves;
using static Foothold.Workshop.Sound.Synth.Material;
using static Foothold.Workshop.Sound.Synth.Tones;

namespace Foothold.Workshop.Sound.Effects;

/// <summary>Weapons, vehicles and signals. Every shot has a crack, a body and a tail.</summary>
public sealed class Battle(int seed) : Studio(seed)
{
    public Stereo Rifle() => Shot(1).In(0.7, 0.16);

    public Stereo MachineGun() => Repeat(5, 0.095, _ => Shot(0.8), 0.06).In(0.6, 0.14);

    /// <summary>Sounds for as long as a gun keeps firing.</summary>
    public Stereo MachineGunLoop() => Cycle(10, 0.95, _ => Shot(0.8), 0.06);

    public Stereo Cannon(double size)
    {
        var length = 0.7 + 0.5 * size;
        var crack = Noise(0.06).High(700) * Decay(0.045);
        var body = Sine(0.5, Glide(About(230), About(58 / Math.Sqrt(size)), 0.08)) * Hit(0.002, 0.24 + 0.1 * size);
        var gas = Noise(length).Low(Glide(6000, 200, 0.3 * length)) * Hit(0.001, 0.8 * length) * 0.8;
        var roll = Noise(length).Band(Glide(480, 95, 0.5 * length), 0.8) * Hit(0.01, 1.2 * length) * Waver(22, 0.4);
        var breech = Struck(Plate, About(260), 0.25) * 0.08;
        return ((crack + body + gas + roll * 1.6).Drive(2.4) + breech.At(0.12)).In(0.9 + 0.4 * size, 0.16, 0.5);
    }

    public Stereo AntiAir() => Repeat(3, 0.16, _ => (Noise(0.05).High(1100) * Decay(0.03)
        + Sine(0.3, Glide(About(300), 90, 0.04)) * Hit(0.001, 0.14) * 0.7
        + Noise(0.4).Band(Glide(1100, 180, 0.1), 0.6) * Decay(0.3) * 1.6 + Noise(0.4).Low(Glide(6000, 400, 0.1)) * Decay(0.25) * 0.5).Drive(2), 0.05).In(0.9, 0.2);

    /// <summary>The hollow cough of a tube.</summary>
    public Stereo MortarLaunch() =>
        (Sine(0.35, Glide(About(230), 98, 0.05)) * Hit(0.002, 0.3) + Struck(Skin, About(175), 0.28) * 0.6
            + Noise(0.25).Band(Glide(1400, 420, 0.08), 1.2) * Decay(0.2)).Drive(1.6).In(0.6, 0.15);

    public Stereo MortarFall() =>
        ((Sine(1.3, Line((0, 1750), (1.3, 720))) + Noise(1.3).Band(Line((0, 1800), (1.3, 740)), 9) * 2.2)
            * Line((0, 0), (0.9, 0.6), (1.24, 1), (1.3, 0))).In(0.4, 0.1);

    public Stereo Rocket() =>
        ((Noise(1.5).Band(Glide(500, 2300, 0.25), 0.8) * Line((0, 0), (0.03, 1), (0.25, 0.85), (1.5, 0)) * Waver(45, 0.45)
            + Rumble(1.5) * Hit(0.01, 1.3)).Drive(1.8) + Sine(0.2, Glide(210, 70, 0.05)) * Decay(0.2)).In(0.8, 0.18)
            .Each(wave => wave.Low(Line((0.2, 9000), (1.6, 1200))));

    public Stereo FlameThrower()
    {
        Wave Fire() => (Noise(2.6).Low(1500).High(180) * Waver(24, 0.5) + Rumble(2.6).High(110) * Waver(11, 0.6)
            + Noise(2.6).Band(3300, 0.8) * Waver(60, 0.9) * 0.12).Drive(1.3).Blend(2.1);
        return new Stereo(Fire(), Fire());
    }

    public Stereo FlyBy() =>
        ((Noise(0.8).Band(Line((0, 2300), (0.35, 1900), (0.48, 900), (0.8, 700)), 3) * 2
            + Saw(0.8, Line((0, 820), (0.35, 760), (0.48, 420), (0.8, 380))).Band(900) * 0.5)
            * Pass(0.4, 0.1) * Line((0, 0), (0.1, 1), (0.7, 1), (0.8, 0))).Pan(Line((0.2, -0.8), (0.6, 0.8)));

    /// <summary>Crack, falling boom, burning air that grows dull, and what comes down afterwards.</summary>
    public Stereo Explosion(double size)
    {
        var length = 1.2 + 0.8 * size;
        var core = Noise(0.09).High(600) * Decay(0.06)
            + Sine(0.7, Glide(About(180), About(54 / Math.Sqrt(size)), 0.12)) * Hit(0.003, 0.3 + 0.12 * size);
        Wave Roar(double late) => Noise(0.4).Low(Glide(1700, 140, 0.15)) * Hit(0.015, 0.4) * Between(0.4, 1.1) * (1 - 0.7 * late);
        Wave Burst() => (core + Scatter((int)(3 + 2 * size), 0.45 * length, Roar).At(0.06) + Noise(length).Low(Glide(5500, 220, 0.35 * length)) * Hit(0.003, 0.9 * length) * 0.8
            + Noise(length).Band(Glide(520, 75, 0.5 * length), 0.7) * Hit(0.015, 1.7 * length) * Waver(15, 0.55) * 3).Drive(2.6).Low(8000, 0.5);
        var rubble = Scatter((int)(18 * size), length, late =>
            Struck(Stone, About(900, 0.5), 0.06) * Between(0.06, 0.3) * (1 - late)).At(0.18);
        return new Stereo(Burst() + rubble, Burst() + rubble.At(0.011)).In(1.1 + 0.5 * size, 0.16, 0.55);
    }

    /// <summary>Over the hills only the deep part arrives, softly, and rolls on.</summary>
    public Stereo Far(Stereo explosion) =>
        explosion.Each(wave => wave.Low(420).Low(900) * Line((0, 0), (0.05, 1))).In(2.2, 0.7, 0.7, 1.3);

    public Stereo Collapse()
    {
        var stones = Scatter(70, 1.5, late => (Struck(Stone, About(420, 0.6), 0.09) + Noise(0.05).Low(1800) * Decay(0.05))
            * Between(0.1, 0.6) * (1 - 0.6 * late));
        var beams = Scatter(9, 1, _ => Struck(Wood, About(210, 0.4), 0.2) * Between(0.3, 0.8));
        var dust = Noise(2.2).Low(Glide(3000, 350, 1.2)) * Hit(0.15, 2.2) * 0.35;
        var fall = Rumble(2) * Hit(0.06, 1.8) * 1.2 + Sine(0.8, Glide(110, 42, 0.15)) * Hit(0.004, 0.7);
        return (stones + beams + dust + fall).Drive(1.4).In(1, 0.18, 0.5);
    }

    /// <summary>The trigger clicks, then the ground bursts.</summary>
    public Stereo Mine() => Struck(Plate, 1900, 0.06) * 0.3 + At(Explosion(0.9), 0.09);

    public Stereo Splash()
    {
        var sheet = Noise(0.9).Low(Glide(6500, 700, 0.5)).High(250) * Hit(0.02, 0.85) * Waver(20, 0.4);
        var drops = Scatter(60, 0.9, late => Sine(0.04, Glide(Between(600, 2400), 3000, 0.1)) * Hit(0.004, 0.04) * Between(0.02, 0.12) * (1 - late));
        return (sheet + Sine(0.35, Glide(180, 70, 0.08)) * Hit(0.005, 0.3) + drops.At(0.2)).In(0.6, 0.12);
    }

    public Stereo ShipHorn()
    {
        Wave Pipe(double hz) => (Saw(1.9, Glide(hz * 0.95, hz, 0.12)) + Saw(1.9, _ => hz * 1.004))
            .Low(Line((0, 300), (0.15, 1300), (1.6, 1100), (1.9, 300)));
        return ((Pipe(116.5) + Pipe(146.8)) * Line((0, 0), (0.09, 1), (1.65, 0.95), (1.9, 0)) + Noise(1.9).Band(700) * 0.05)
            .Drive(0.8).In(2.4, 0.3, 0.5, 1.2);
    }

    public Stereo PlanePass()
    {
        Curve heard = t => 1 - 0.15 * Math.Tanh((t - 1.7) / 0.45);
        return (Cowling(Propeller(3.6, heard) + Noise(3.6).Band(800, 0.6) * 0.25).Low(t => 700 + 3600 * Pass(1.7, 0.5)(t)) * Pass(1.7, 0.6)
            * Line((0, 0), (0.5, 1), (3, 1), (3.6, 0))).Pan(t => 0.85 * Math.Tanh((t - 1.7) / 0.5));
    }

    public Stereo PlaneLoop()
    {
        var length = Wave.LoopSeconds(2);
        return (Propeller(length, _ => 2 / length) + Noise(2.6).Band(800, 0.6).Blend(2) * 0.2).Running(wave => Cowling(wave).Low(2200));
    }

    public Stereo TankEngine() =>
        Cycle(56, 2, i => Sine(0.08, Glide(190, 62, 0.03)) * Hit(0.003, 0.07) * (i % 6 == 0 ? 1.1 : 0.8)
            + Noise(0.05).Band(About(430, 0.15), 1) * Decay(0.05) * 2.2, 0.12)
            .Running(wave => wave.Drive(2).Bell(130, 3).Bell(620, 5).Low(2600));

    public Stereo TankTracks() =>
        Cycle(24, 2, i => Struck(Plate, About(i % 2 == 0 ? 430 : 510, 0.05), 0.12) * About(0.5, 0.3)
            + Noise(0.05).Low(1500) * Decay(0.05) * 0.7, 0.15).Running(wave => wave.Low(3800))
        + Cycle(2, 2, _ => Sine(0.3, t => 1350 + 60 * Math.Sin(t * 60)) * Line((0, 0), (0.1, 0.05), (0.3, 0)), 0.5);

    /// <summary>The chain runs out, the ramp drops into the shallow water.</summary>
    public Stereo Ramp()
    {
        var chain = Repeat(15, 0.05, _ => Struck(Plate, About(1150, 0.15), 0.07) * Between(0.15, 0.35), 0.4);
        var slam = Struck(Plate, 170, 0.7) * 0.6 + Sine(0.4, Glide(140, 55, 0.06)) * Hit(0.002, 0.35) + Noise(0.1).Low(2500) * Decay(0.08);
        return (chain + slam.At(0.78)).In(0.8, 0.16) + At(Splash() * 0.25, 0.84);
    }

    public Stereo Parachute() =>
        (Noise(0.7).Band(Glide(500, 1300, 0.1)) * Line((0, 0), (0.06, 1), (0.12, 0.5), (0.7, 0)) * (t => 0.65 + 0.35 * Math.Sin(2 * Math.PI * 21 * t))
            + (Sine(0.22, Glide(170, 75, 0.05)) * Hit(0.004, 0.2)).At(0.05)).In(0.5, 0.12);

    public Stereo Heal() => Wave.Mix(new[] { 523.25, 659.26, 783.99, 1046.5, 1318.5 }
        .Select((hz, i) => (i * 0.09, Sine(1.1, t => hz * (1 + 0.004 * Math.Sin(t * 36))) * Hit(0.05, 1.1) * 0.6 + Struck(Chime, hz * 2, 0.7) * 0.2)))
        .In(1.4, 0.35, 0.3);

    public Stereo Stun()
    {
        var spark = Saw(0.9, Glide(1900, 130, 0.4)).Band(Glide(3200, 500, 0.4), 1.5) * Waver(70, 0.9);
        return ((spark + Noise(0.9).High(2500) * Waver(90, 1) * 0.25) * Hit(0.004, 0.9)
            + Sine(0.5, Glide(260, 60, 0.1)) * Hit(0.002, 0.5)).Drive(1.5).In(0.7, 0.2);
    }

    public Stereo Smoke() =>
        (Sine(0.25, Glide(210, 80, 0.06)) * Hit(0.002, 0.2) + Noise(1.8).Band(Glide(4200, 1700, 1), 0.6)
            * Line((0, 0), (0.05, 0.8), (0.5, 0.5), (1.8, 0)) * Waver(13, 0.25)).In(0.6, 0.12);

    /// <summary>A pea rattles in the officer's whistle.</summary>
    public Stereo Whistle()
    {
        Wave Blow(double seconds) => (Sine(seconds, t => 2350 * (1 + 0.02 * Math.Sin(2 * Math.PI * 34 * t)))
            + Sine(seconds, t => 2610 * (1 + 0.02 * Math.Sin(2 * Math.PI * 34 * t))) * 0.6 + Noise(seconds).Band(2500, 2) * 0.35)
            * (t => 0.7 + 0.3 * Math.Sin(2 * Math.PI * 34 * t)) * Line((0, 0), (0.03, 1), (seconds - 0.06, 0.9), (seconds, 0));
        return (Blow(0.16) + Blow(0.75).At(0.24)).In(1.1, 0.22);
    }

    /// <summary>A hand-cranked siren winds up and sinks.</summary>
    public Stereo Alarm()
    {
        var pitch = Line((0, 180), (1.1, 560), (1.9, 590), (3, 330));
        return ((Saw(3, pitch) + Saw(3, t => pitch(t) * 1.25) * 0.7).Low(2100).Bell(900, 4)
            * Line((0, 0), (0.4, 0.8), (1.9, 1), (3, 0))).In(1.6, 0.28);
    }

    public Stereo Boots() =>
        Repeat(3, 0.17, _ => Noise(0.08).Low(Glide(2200, 300, 0.05)) * Decay(0.07) + Sine(0.08, Glide(150, 70, 0.03)) * Decay(0.08)
            + (Struck(Plate, About(1500), 0.05) * 0.1).At(0.02), 0.08).In(0.3, 0.08);

    public Stereo ShipBell() => Repeat(2, 0.24, _ => Struck(Bellmetal, 880, 1.5)).In(1, 0.2);

    Wave Shot(double size)
    {
        var crack = Noise(0.03).High(1500) * Decay(0.018);
        var body = Noise(0.12).Band(Glide(About(1300), 300, 0.04), 0.6) * Hit(0.0005, 0.1 * size)
            + Sine(0.1, Glide(About(480), 150, 0.02)) * Decay(0.07) * 0.5;
        var tail = Noise(0.5).Low(Glide(5000, 500, 0.14)).High(160) * Decay(0.42 * size);
        return (crack + body * 1.4 + tail * 0.5).Drive(2.4);
    }

    static Wave Propeller(double seconds, Curve heard) => Wave.Mix(
        new[] { (92, 0.4), (93, 0.32), (46, 0.3), (23, 0.15) }.Select(part => (0.0, Saw(seconds, t => part.Item1 * heard(t)) * part.Item2)));

    static Wave Cowling(Wave wave) => wave.Drive(1.6).Bell(260, 4).Bell(1100, 3);

    static Stereo At(Stereo sound, double seconds) => sound.Each(wave => wave.At(seconds));
}
