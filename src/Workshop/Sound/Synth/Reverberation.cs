namespace Foothold.Workshop.Sound.Synth;

/// <summary>
/// The acoustics of the room around a sound: sixteen paths between its walls, mixed at every reflection and getting duller each
/// time (a feedback delay network).
/// </summary>
public static class Reverberation
{
    const int Paths = 16;

    // csharpier-ignore
    static readonly double[] milliseconds =
    [
        23.3, 26.9, 30.1, 33.7, 37.1, 41.3, 44.9, 48.7, 52.1, 56.3, 60.7, 64.1, 68.9, 73.3, 78.1, 83.9,
    ];

    /// <summary>Adds reverberation.</summary>
    /// <param name="seconds">How long it is heard.</param>
    /// <param name="damping">How much duller it gets with each reflection, from 0 to 1.</param>
    /// <param name="size">How large the room seems: the paths are this many times as long.</param>
    public static Stereo Reverb(this Stereo dry, double seconds, double level, double damping = 0.4, double size = 1)
    {
        var length = dry.Length + Wave.Count(seconds);
        var delayLines = new float[Paths][];
        var gains = new float[Paths];
        for (var p = 0; p < Paths; p++)
        {
            var time = milliseconds[p] * size / 1000;
            delayLines[p] = new float[Wave.Count(time)];
            gains[p] = (float)Math.Pow(10, -3 * time / seconds);
        }
        var (left, right) = (new float[length], new float[length]);
        var inLeft = Diffuse(dry.Left);
        var inRight = dry.InTheMiddle ? null : Diffuse(dry.Right);
        inRight ??= inLeft;
        var positions = new int[Paths];
        Span<float> mixed = stackalloc float[Paths];
        Span<float> filtered = stackalloc float[Paths];
        for (var i = 0; i < length; i++)
        {
            float sumLeft = 0;
            float sumRight = 0;
            for (var p = 0; p < Paths; p++)
            {
                filtered[p] += (1 - (float)damping) * (delayLines[p][positions[p]] - filtered[p]);
                mixed[p] = filtered[p] * gains[p];
                if (p % 2 == 0)
                    sumLeft += (p % 4 == 0 ? 1 : -1) * filtered[p];
                else
                    sumRight += (p % 4 == 1 ? 1 : -1) * filtered[p];
            }
            Mix(mixed);
            var l = i < inLeft.Length ? inLeft[i] : 0;
            var r = i < inRight.Length ? inRight[i] : 0;
            for (var p = 0; p < Paths; p++)
            {
                delayLines[p][positions[p]] = mixed[p] + (p % 2 == 0 ? l : r);
                if (++positions[p] == delayLines[p].Length)
                    positions[p] = 0;
            }
            left[i] = sumLeft * (float)level * 0.35f;
            right[i] = sumRight * (float)level * 0.35f;
        }
        return new Stereo(dry.Left + new Wave(left), dry.Right + new Wave(right));
    }

    public static Stereo Reverb(this Wave dry, double seconds, double level, double damping = 0.4, double size = 1) =>
        ((Stereo)dry).Reverb(seconds, level, damping, size);

    /// <summary>Every path passes its sound on to all others without loss.</summary>
    static void Mix(Span<float> paths)
    {
        for (var half = 1; half < Paths; half *= 2)
        for (var i = 0; i < Paths; i += half * 2)
        for (var j = i; j < i + half; j++)
            (paths[j], paths[j + half]) = (paths[j] + paths[j + half], paths[j] - paths[j + half]);
        for (var p = 0; p < Paths; p++)
            paths[p] *= 0.25f;
    }

    /// <summary>Smears a hit into many, so that no single echo is heard.</summary>
    static float[] Diffuse(Wave wave)
    {
        var samples = wave.Samples;
        foreach (var delay in (int[])[223, 359, 571, 811])
        {
            var output = new float[samples.Length + delay * 4];
            var delayLine = new float[delay];
            for (int i = 0, at = 0; i < output.Length; i++, at = (at + 1) % delay)
            {
                var input = i < samples.Length ? samples[i] : 0;
                var held = delayLine[at];
                var fresh = input + 0.6f * held;
                delayLine[at] = fresh;
                output[i] = held - 0.6f * fresh;
            }
            samples = output;
        }
        return samples;
    }
}
