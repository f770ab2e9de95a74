using System.Collections.Concurrent;
using Foothold.Workshop.Sound.Synth;
using static Foothold.Workshop.Sound.Synth.Curves;
using static Foothold.Workshop.Sound.Synth.Tones;

namespace Foothold.Workshop.Sound.Music;

/// <summary>Something that plays a note. Level in decibels and place (-1 left, 1 right) are its seat in the orchestra.</summary>
public abstract record Instrument(string Name, int Lowest, double Level, double Place)
{
    /// <summary>Notes in a full chord.</summary>
    public int Voices { get; init; } = 3;
    public virtual bool HasPitch => true;
    /// <summary>Seconds by which it must begin early to be heard in time.</summary>
    public virtual double Lead => 0;
    public abstract Stereo Play(int key, double seconds, double force, int seed);
}

/// <summary>
/// Bowed and blown instruments, one player or a whole section. Each knows its sound when played softly and loudly
/// and moves between the two; the body colours both. Players of a section are never quite together or in tune.
/// </summary>
public sealed record Section(string Name, int Lowest, double Level, double Place) : Instrument(Name, Lowest, Level, Place)
{
    const int Size = 4096;

    public int Players { get; init; } = 1;
    /// <summary>How fast the overtones fall, played softly and loudly; less is brighter.</summary>
    public (double Soft, double Loud) Fall { get; init; } = (2, 1.2);
    public double EvenTones { get; init; } = 1;
    /// <summary>Where the body of the instrument resounds: frequency and strength.</summary>
    public (double Hertz, double Gain)[] Body { get; init; } = [];
    public double Top { get; init; } = 4000;
    public double Attack { get; init; } = 0.06;
    public double Release { get; init; } = 0.15;
    public double Vibrato { get; init; } = 8;
    public double Breath { get; init; }
    /// <summary>How much a note opens after its start, as brass does.</summary>
    public double Opening { get; init; }

    readonly ConcurrentDictionary<int, (float[] Soft, float[] Loud)> tables = new();

    public override double Lead => Attack * 0.45;

    public override Stereo Play(int key, double seconds, double force, int seed)
    {
        var dice = new Random(seed);
        var (soft, loud) = tables.GetOrAdd(key, _ => (Table(key, Fall.Soft), Table(key, Fall.Loud)));
        var length = Wave.Count(seconds + Release * 1.5);
        var (left, right) = (new float[length], new float[length]);
        var attack = Math.Min(Attack, seconds * 0.5) * (1.25 - 0.5 * force);
        for (var player = 0; player < Players; player++)
        {
            var hertz = Pitch.Hertz(key + (dice.NextDouble() - 0.5) * (Players > 1 ? 0.2 : 0.04));
            var (rate, swing) = (4.9 + dice.NextDouble(), dice.NextDouble() * 6.28);
            var late = Players > 1 ? dice.NextDouble() * 0.025 : 0;
            var side = Players > 1 ? 0.7 * (2.0 * player / (Players - 1) - 1) : 0;
            var (toLeft, toRight) = ((float)Math.Sqrt((1 - side) / Players), (float)Math.Sqrt((1 + side) / Players));
            var place = dice.NextDouble() * Size;
            double step = 0;
            float level = 0, levelStep = 0, bright = 0;
            for (var i = 0; i < length; i++)
            {
                if (i % 32 == 0)
                {
                    var time = (double)i / Wave.Rate - late;
                    var settle = Math.Min(1, Math.Max(0, time - 0.12) / 0.4);
                    var bend = Vibrato * settle * Math.Sin(rate * 6.28 * time + swing) - 18 * Opening * Math.Exp(-Math.Max(0, time) / 0.03);
                    step = hertz * Math.Pow(2, bend / 1200) * Size / Wave.Rate;
                    var rise = Math.Clamp(time / attack, 0, 1);
                    var after = Math.Max(0, time - seconds);
                    var swell = 1 + 0.15 * Math.Sin(Math.PI * Math.Min(1, time / seconds)) * settle;
                    var target = rise * rise * (3 - 2 * rise) * Math.Exp(-after * 4 / Release) * swell;
                    levelStep = ((float)target - level) / 32;
                    bright = (float)Math.Clamp(force * (1 - Opening + Opening * (1 - Math.Exp(-Math.Max(0, time) / 0.09))) * Math.Exp(-after * 3 / Release)
                        + 0.15 * Opening * Math.Exp(-Math.Pow((time - 0.1) / 0.06, 2)), 0, 1);
                }
                level += levelStep;
                var at = (int)place;
                var part = (float)(place - at);
                var next = (at + 1) & (Size - 1);
                var quiet = soft[at] + (soft[next] - soft[at]) * part;
                var strong = loud[at] + (loud[next] - loud[at]) * part;
                var value = (quiet + (strong - quiet) * bright) * level;
                left[i] += value * toLeft;
                right[i] += value * toRight;
                place += step;
                if (place >= Size) place -= Size;
            }
        }
        var fade = Math.Min(length, 400);
        for (var i = 0; i < fade; i++)
        {
            left[^(i + 1)] *= i / (float)fade;
            right[^(i + 1)] *= i / (float)fade;
        }
        var sound = new Stereo(new Wave(left), new Wave(right));
        if (Breath == 0) return sound;
        var air = Wave.Of(seconds, () => dice.NextSingle() * 2 - 1).Band(Math.Min(9000, Pitch.Hertz(key) * 2), 0.8)
            * (t => Breath * (0.5 + 1.6 * Math.Exp(-t / 0.04)) * Math.Min(1, t / 0.012) * Math.Min(1, (seconds - t) / 0.05));
        return sound + air;
    }

    /// <summary>One turn of the sound at this pitch, all of it below the edge of hearing.</summary>
    float[] Table(int key, double fall)
    {
        var table = new double[Size];
        var (hertz, dice, power) = (Pitch.Hertz(key), new Random(key), 0.0);
        for (var n = 1; n * hertz < 14000; n++)
        {
            var tone = n * hertz;
            var level = Math.Pow(n, -fall) * (n % 2 == 0 ? EvenTones : 1) / (1 + Math.Pow(tone / Top, 4))
                * Body.Aggregate(1.0, (all, body) => all + body.Gain * Math.Exp(-Math.Pow(Math.Log2(tone / body.Hertz) / 0.45, 2)));
            // Below its lowest resonance a body gives little away.
            if (Body.Length > 0) level /= 1 + Math.Pow(Body[0].Hertz * 0.6 / tone, 2);
            if (level < 1e-5) continue;
            power += level * level / 2;
            var (angle, turn) = (dice.NextDouble() * 6.28, 2 * Math.PI * n / Size);
            var (now, before, twice) = (level * Math.Sin(angle), level * Math.Sin(angle - turn), 2 * Math.Cos(turn));
            for (var i = 0; i < Size; i++)
            {
                table[i] += now;
                (now, before) = (twice * now - before, now);
            }
        }
        return table.Select(value => (float)(value / Math.Sqrt(power) * 0.2)).ToArray();
    }
}

/// <summary>A string pulled aside at a fifth of its length and let go: its shape runs round and round, losing its edge.</summary>
public sealed record Plucked(string Name, int Lowest, double Level, double Place) : Instrument(Name, Lowest, Level, Place)
{
    /// <summary>Seconds that a middle c is heard.</summary>
    public double Ring { get; init; } = 2;
    public double Bright { get; init; } = 0.5;

    public override Stereo Play(int key, double seconds, double force, int seed)
    {
        var dice = new Random(seed);
        var blur = Math.Clamp(0.5 * Math.Pow(2, (55 - key) / 17.0), 0.05, 0.5);
        var period = Wave.Rate / Pitch.Hertz(key) - blur;
        var ring = Math.Min(Ring * Math.Pow(2, (60 - key) / 24.0), Math.Max(seconds * 3, Ring * 0.6));
        var keep = Math.Pow(10, -3 * period / Wave.Rate / ring);
        var line = new double[(int)period + 1];
        var fall = 2.1 - Bright * (0.5 + force);
        for (var n = 1; n < line.Length / 2; n++)
        {
            var level = Math.Sin(n * Math.PI / 5) / Math.Pow(n, fall) * (0.9 + 0.2 * dice.NextDouble());
            for (var i = 0; i < line.Length; i++) line[i] += level * Math.Sin(2 * Math.PI * n * i / line.Length);
        }
        var part = period - (int)period;
        var (at, before) = (0, 0.0);
        var sound = Wave.Of(ring, () =>
        {
            var late = line[(at + 1) % line.Length] * (1 - part) + line[at] * part;
            var now = (1 - blur) * late + blur * before;
            before = late;
            line[at] = now * keep;
            at = (at + 1) % line.Length;
            return (float)now;
        });
        return sound * Line((0, 0), (0.002, 0.6), (ring - 0.05, 0.6), (ring, 0));
    }
}

/// <summary>Bars, bells and drums: anything written as a recipe.</summary>
public sealed record Beaten(string Name, int Lowest, double Level, double Place, Func<Strike, Wave> Make, bool HasPitch = true)
    : Instrument(Name, Lowest, Level, Place)
{
    public override bool HasPitch { get; } = HasPitch;

    public override Stereo Play(int key, double seconds, double force, int seed) => Make(new Strike(key, force, seed));
}

/// <summary>One strike of a stick or mallet.</summary>
public sealed class Strike(int key, double force, int seed) : Studio(seed)
{
    double Hertz => Pitch.Hertz(key);

    public Wave Marimba() => Struck(Material.Bar, Hertz, 0.9 * Math.Pow(2, (60 - key) / 24.0)) + Knock(900, 0.012) * 0.25;

    public Wave Glockenspiel() => Struck(Material.Chime, Hertz, 1.6) + Knock(5000, 0.006) * 0.1;

    public Wave Timpani() => Struck(Material.Skin, Hertz, 1.7) + Knock(260, 0.07) * (0.5 + force) + Knock(1400, 0.012) * force * 0.4;

    public Wave Snare()
    {
        var wires = Noise(0.24).High(1300).Low(4500 + 4000 * force) * Hit(0.001, 0.13 + 0.1 * force);
        return Struck(Material.Skin, About(196, 0.02), 0.14) * 0.8 + wires * 0.85 + Knock(1900, 0.01) * 0.4;
    }

    public Wave BassDrum() => Sine(0.7, Glide(95, 49, 0.06)) * Hit(0.003, 0.65) + Knock(300, 0.04) * 0.5;

    public Wave Cymbal() =>
        (Noise(2.6).High(3600).Low(11000) * 0.6 + Struck(Material.Plate, About(830), 2.2).High(1500) * 0.08) * Hit(0.004, 2.5);

    public Wave Triangle() => Struck(Material.Plate, 2960, 1.3) * 0.3;

    public Wave Shaker() => Noise(0.09).Band(6200, 1.2) * Line((0, 0), (0.025, 1), (0.09, 0));

    Wave Knock(double hz, double seconds) => Noise(seconds * 3).Band(hz, 0.8) * Decay(seconds * 3) * 1.5;
}
