namespace Foothold.Workshop.Sound.Synth;

/// <summary>Left and right. A plain wave counts as a sound in the middle.</summary>
public sealed record Stereo(Wave Left, Wave Right)
{
    public bool InTheMiddle => ReferenceEquals(Left, Right);
    public int Length => Math.Max(Left.Length, Right.Length);

    public static implicit operator Stereo(Wave wave) => new(wave, wave);

    public static Stereo operator +(Stereo a, Stereo b) =>
        a.InTheMiddle && b.InTheMiddle ? a.Left + b.Left : new Stereo(a.Left + b.Left, a.Right + b.Right);

    public static Stereo operator *(Stereo a, double level) => a.Each(wave => wave * level);

    /// <summary>The same sound, starting later.</summary>
    public Stereo At(double seconds) => Each(wave => wave.At(seconds));

    /// <summary>Leaves out the end that nobody hears any more.</summary>
    public Stereo Trim()
    {
        const float silence = 0.0007f;
        var end = Math.Max(Array.FindLastIndex(Left.Samples, Heard), Array.FindLastIndex(Right.Samples, Heard));
        return Each(wave => wave.Cut((end + 1.0) / Wave.Rate, 0.04));
        static bool Heard(float sample) => Math.Abs(sample) > silence;
    }

    public Stereo Each(Func<Wave, Wave> change)
    {
        if (InTheMiddle)
            return change(Left);
        var (left, right) = (Left, Right);
        Parallel.Invoke(() => left = change(Left), () => right = change(Right));
        return new Stereo(left, right);
    }
}
