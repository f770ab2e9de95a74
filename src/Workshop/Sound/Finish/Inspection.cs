using Foothold.Stage;
using Foothold.Workshop.Sound.Effects;
using Foothold.Workshop.Sound.Synth;

namespace Foothold.Workshop.Sound.Finish;

/// <summary>Checks a finished file the way a player will hear it, before it leaves the workshop.</summary>
public static class Inspection
{
    /// <summary>The accepted deviation from the loudness of a kind, in decibels.</summary>
    const double Tolerance = 1.5;

    public static void Check(byte[] file, Kind kind, bool loops)
    {
        var sound = Unpack(new(file));
        if (sound.Left.Samples.Concat(sound.Right.Samples).Max(Math.Abs) > 0.99f)
            throw new InvalidDataException("it clips");
        if (Math.Abs(Loudness.Of(sound, kind) - (double)kind) is > Tolerance and var off)
            throw new InvalidDataException($"it is {off:0.0} dB off the loudness of its kind");
        if (loops && (ClicksAtLoopPoint(sound.Left.Samples) || ClicksAtLoopPoint(sound.Right.Samples)))
            throw new InvalidDataException("it clicks at the loop point");
    }

    static Stereo Unpack(Recording recording)
    {
        var (left, right) = (new float[recording.Length], new float[recording.Length]);
        Span<float> pairs = stackalloc float[2 * Packing.Block];
        for (int block = 0, at = 0, count; (count = recording.Unpack(block, pairs)) > 0; block++)
        for (var i = 0; i < count; i++, at++)
            (left[at], right[at]) = (pairs[2 * i], pairs[2 * i + 1]);
        return new(new(left), new(right));
    }

    /// <summary>Whether the step from the last sample to the first is larger than any other.</summary>
    static bool ClicksAtLoopPoint(float[] samples) =>
        Math.Abs(samples[0] - samples[^1]) > samples.Zip(samples.Skip(1), (a, b) => Math.Abs(a - b)).Max();
}
