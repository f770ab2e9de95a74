namespace Foothold.Workshop.Sound.Synth;

/// <summary>
/// The acoustics around a sound: sixteen paths between the walls, mixed at every reflection and getting duller each time.
/// </summary>
public static class Room
{
    const int Paths = 16;

    // csharpier-ignore
    static readonly double[] Milliseconds =
    [
        23.3, 26.9, 30.1, 33.7, 37.1, 41.3, 44.9, 48.7, 52.1, 56.3, 60.7, 64.1, 68.9, 73.3, 78.1, 83.9,
    ];

    /// <summary>Adds reverberation; <paramref name="seconds"/> is how long it is heard, <paramref name="dull"/> 0 to 1.</summary>
    public static Stereo In(this Stereo dry, double seconds, double level, double dull = 0.4, double size = 1)
    {
        var length = dry.Length + Wave.Count(seconds);
        var lines = new float[Paths][];
        var keep = new float[Paths];
        for (var p = 0; p < Paths; p++)
        {
            var time = Milliseconds[p] * size / 1000;
            lines[p] = new float[Wave.Count(time)];
            keep[p] = (float)Math.Pow(10, -3 * time / seconds);
        }
        var (left, right) = (new float[length], new float[length]);
        var inLeft = Diffuse(dry.Left);
        var inRight = dry.InTheMiddle ? null : Diffuse(dry.Right);
        inRight ??= inLeft;
        var place = new int[Paths];
        Span<float> turn = stackalloc float[Paths];
        Span<float> soft = stackalloc float[Paths];
        for (var i = 0; i < length; i++)
        {
            float sumLeft = 0;
            float sumRight = 0;
            for (var p = 0; p < Paths; p++)
            {
                soft[p] += (1 - (float)dull) * (lines[p][place[p]] - soft[p]);
                turn[p] = soft[p] * keep[p];
                if (p % 2 == 0)
                    sumLeft += (p % 4 == 0 ? 1 : -1) * soft[p];
                else
                    sumRight += (p % 4 == 1 ? 1 : -1) * soft[p];
            }
            Mix(turn);
            var l = i < inLeft.Length ? inLeft[i] : 0;
            var r = i < inRight.Length ? inRight[i] : 0;
            for (var p = 0; p < Paths; p++)
            {
                lines[p][place[p]] = turn[p] + (p % 2 == 0 ? l : r);
                if (++place[p] == lines[p].Length)
                    place[p] = 0;
            }
            left[i] = sumLeft * (float)level * 0.35f;
            right[i] = sumRight * (float)level * 0.35f;
        }
        return new Stereo(dry.Left + new Wave(left), dry.Right + new Wave(right));
    }

    public static Stereo In(this Wave dry, double seconds, double level, double dull = 0.4, double size = 1) =>
        ((Stereo)dry).In(seconds, level, dull, size);

    /// <summary>Every path passes its sound on to all others without loss.</summary>
    static void Mix(Span<float> turn)
    {
        for (var half = 1; half < Paths; half *= 2)
        for (var i = 0; i < Paths; i += half * 2)
        for (var j = i; j < i + half; j++)
            (turn[j], turn[j + half]) = (turn[j] + turn[j + half], turn[j] - turn[j + half]);
        for (var p = 0; p < Paths; p++)
            turn[p] *= 0.25f;
    }

    /// <summary>Smears a hit into many, so that no single echo is heard.</summary>
    static float[] Diffuse(Wave wave)
    {
        var samples = wave.Samples;
        foreach (var delay in (int[])[223, 359, 571, 811])
        {
            var output = new float[samples.Length + delay * 4];
            var line = new float[delay];
            for (int i = 0, at = 0; i < output.Length; i++, at = (at + 1) % delay)
            {
                var input = i < samples.Length ? samples[i] : 0;
                var held = line[at];
                var fresh = input + 0.6f * held;
                line[at] = fresh;
                output[i] = held - 0.6f * fresh;
            }
            samples = output;
        }
        return samples;
    }
}
