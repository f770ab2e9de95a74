using Foothold.Stage;

namespace Foothold.Workshop.Sound.Synth;

/// <summary>
/// One channel of sound. Every operation gives a new wave, so a sound is written as an expression:
/// <c>+</c> mixes, <c>*</c> sets the level or shapes it over time.
/// </summary>
public sealed partial class Wave(float[] samples)
{
    public const int Rate = Recording.Rate;

    public float[] Samples { get; } = samples;
    public int Length => Samples.Length;
    public double Seconds => (double)Length / Rate;

    public static int Count(double seconds) => (int)Math.Round(seconds * Rate);

    public static Wave Of(double seconds, Func<float> next)
    {
        var samples = new float[Count(seconds)];
        for (var i = 0; i < samples.Length; i++)
            samples[i] = next();
        return new Wave(samples);
    }

    public static Wave operator +(Wave a, Wave b)
    {
        var (longer, shorter) = a.Length >= b.Length ? (a, b) : (b, a);
        var sum = (float[])longer.Samples.Clone();
        for (var i = 0; i < shorter.Length; i++)
            sum[i] += shorter.Samples[i];
        return new Wave(sum);
    }

    /// <summary>Lays many sounds over each other, each at its time.</summary>
    public static Wave Mix(IEnumerable<(double Time, Wave Sound)> parts)
    {
        var all = parts.ToList();
        var sum = new float[all.Count == 0 ? 0 : all.Max(part => Count(part.Time) + part.Sound.Length)];
        foreach (var (time, sound) in all)
            for (int i = 0, at = Count(time); i < sound.Length; i++, at++)
                sum[at] += sound.Samples[i];
        return new Wave(sum);
    }

    public static Wave operator *(Wave a, double level) => a.Map((x, _) => x * level);

    public static Wave operator *(Wave a, Curve shape) => a.Map((x, t) => x * shape(t));

    /// <summary>Soft clipping: louder, thicker, with new overtones.</summary>
    public Wave Drive(double amount) => Map((x, _) => Math.Tanh(x * amount) / Math.Tanh(amount));

    public Wave Map(Func<double, double, double> change)
    {
        var changed = new float[Length];
        for (var i = 0; i < Length; i++)
            changed[i] = (float)change(Samples[i], (double)i / Rate);
        return new Wave(changed);
    }

    /// <summary>The same sound, starting later.</summary>
    public Wave At(double seconds)
    {
        var later = new float[Length + Count(seconds)];
        Samples.CopyTo(later, later.Length - Length);
        return new Wave(later);
    }

    /// <summary>Places a sound between left (-1) and right (1), also while it moves.</summary>
    public Stereo Pan(Curve place) =>
        new(
            this * (t => Math.Cos((place(t) + 1) * Math.PI / 4) * Math.Sqrt(2)),
            this * (t => Math.Sin((place(t) + 1) * Math.PI / 4) * Math.Sqrt(2))
        );

    /// <summary>The beginning of the wave, faded out over its last part.</summary>
    public Wave Cut(double seconds, double fade = 0.01)
    {
        var end = Math.Min(seconds, Seconds);
        return new Wave(Samples[..Count(end)]) * (t => Math.Min(1, (end - t) / fade));
    }

    /// <summary>A loop made of separate events: whatever is still ringing at the end continues at the beginning.</summary>
    public Wave Fold(double seconds)
    {
        var loop = new float[LoopLength(seconds)];
        for (var i = 0; i < Length; i++)
            loop[i % loop.Length] += Samples[i];
        return new Wave(loop);
    }

    /// <summary>A loop made of continuous noise: the part beyond the end is blended into the beginning.</summary>
    public Wave Blend(double seconds)
    {
        var loop = Samples[..LoopLength(seconds)];
        var extra = Length - loop.Length;
        for (var i = 0; i < extra; i++)
        {
            var turn = Math.PI / 2 * i / extra;
            loop[i] = (float)(loop[i] * Math.Sin(turn) + Samples[loop.Length + i] * Math.Cos(turn));
        }
        return new Wave(loop);
    }

    /// <summary>Processes a loop as if it had been running for a while, so that filters don't restart at the seam.</summary>
    public Wave Running(Func<Wave, Wave> treat) => new(treat(new Wave([.. Samples, .. Samples])).Samples[Length..(2 * Length)]);

    /// <summary>The closest possible length for a loop.</summary>
    public static double LoopSeconds(double seconds) => (double)LoopLength(seconds) / Rate;

    /// <summary>Loops have to fill whole blocks of the compressed file, otherwise there would be a gap at the seam.</summary>
    static int LoopLength(double seconds) => (int)Math.Round(seconds * Rate / Packing.Block) * Packing.Block;
}
