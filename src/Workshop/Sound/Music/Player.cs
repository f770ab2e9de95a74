using Foothold.Workshop.Sound.Synth;

namespace Foothold.Workshop.Sound.Music;

/// <summary>
/// One player playing one note: slightly late and out of tune as in a section, then with a vibrato that settles, and a
/// release.
/// </summary>
sealed class Player
{
    /// <summary>Pitch, level and colour change so slowly that they are only calculated once per this many samples.</summary>
    const int Stride = 64;

    /// <summary>The bits of the phase that lie between two points of the waveform.</summary>
    const int PartBits = 32 - Timbre.SizeBits;

    readonly Section section;
    readonly double seconds;
    readonly double force;
    readonly double attack;
    readonly double hertz;
    readonly double vibratoRate;
    readonly double vibratoPhase;
    readonly double delay;

    /// <summary>The phase within the cycle: the full range of bits is one whole cycle.</summary>
    uint phase;

    public Player(Section section, int key, double seconds, double force, Random dice)
    {
        this.section = section;
        this.seconds = seconds;
        this.force = force;
        attack = Math.Min(section.Attack, seconds * 0.5) * (1.25 - 0.5 * force);
        hertz = Pitch.Hertz(key + (dice.NextDouble() - 0.5) * (section.Players > 1 ? 0.2 : 0.04));
        vibratoRate = (4.9 + dice.NextDouble()) * 2 * Math.PI;
        vibratoPhase = dice.NextDouble() * 2 * Math.PI;
        delay = section.Players > 1 ? dice.NextDouble() * 0.025 : 0;
        phase = (uint)(dice.NextDouble() * uint.MaxValue);
    }

    public void Add(Timbre timbre, float[] left, float[] right, float toLeft, float toRight)
    {
        var points = timbre.Points;
        var level = 0f;
        for (var start = 0; start < left.Length; start += Stride)
        {
            var time = (double)start / Wave.Rate - delay;
            var step = (uint)(hertz * Math.Pow(2, Bend(time) / 1200) / Wave.Rate * uint.MaxValue);
            var levelStep = (Level(time) - level) / Stride;
            var loudShare = Brightness(time);
            var end = Math.Min(start + Stride, left.Length);
            var softShare = 1 - loudShare;
            for (var i = start; i < end; i++)
            {
                level += levelStep;
                ref readonly var point = ref points[phase >> PartBits];
                var part = (int)(phase & ((1 << PartBits) - 1)) * (1f / (1 << PartBits));
                var value = ((point.Soft + point.SoftStep * part) * softShare + (point.Loud + point.LoudStep * part) * loudShare) * level;
                left[i] += value * toLeft;
                right[i] += value * toRight;
                phase += step;
            }
        }
    }

    /// <summary>How far vibrato and swell have set in, from 0 to 1.</summary>
    static double SetIn(double time) => Math.Clamp((time - 0.12) / 0.4, 0, 1);

    /// <summary>How far the pitch is off the note, in cents. Brass approaches the note from below.</summary>
    double Bend(double time) =>
        section.Vibrato * SetIn(time) * Math.Sin(vibratoRate * time + vibratoPhase)
        - 18 * section.Opening * Math.Exp(-Math.Max(0, time) / 0.03);

    float Level(double time)
    {
        var rise = Math.Clamp(time / attack, 0, 1);
        var swell = 1 + 0.15 * Math.Sin(Math.PI * Math.Min(1, time / seconds)) * SetIn(time);
        return (float)(rise * rise * (3 - 2 * rise) * Math.Exp(-Released(time) * 4) * swell);
    }

    float Brightness(double time)
    {
        var opened = 1 - section.Opening * Math.Exp(-Math.Max(0, time) / 0.09);
        return (float)
            Math.Clamp(
                force * opened * Math.Exp(-Released(time) * 3) + 0.15 * section.Opening * Math.Exp(-Math.Pow((time - 0.1) / 0.06, 2)),
                0,
                1
            );
    }

    /// <summary>The time since the end of the note, as a multiple of the release.</summary>
    double Released(double time) => Math.Max(0, time - seconds) / section.Release;
}
