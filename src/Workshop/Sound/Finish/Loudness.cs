using Foothold.Workshop.Sound.Effects;
using Foothold.Workshop.Sound.Synth;

namespace Foothold.Workshop.Sound.Finish;

/// <summary>Measures how loud a sound seems to the ear, and adjusts it to the level of its kind.</summary>
public static class Loudness
{
    /// <summary>The highest sample; it leaves headroom for compression and playback.</summary>
    const double Ceiling = 0.82;

    /// <summary>The length of a moment, in samples.</summary>
    const int Window = Wave.Rate * 2 / 5;

    /// <summary>Music is measured as a whole, without pauses; everything else by its loudest moment.</summary>
    public static double Of(Stereo sound, Kind kind)
    {
        var powers = MeasureWindows(sound);
        if (kind != Kind.Music)
            return Decibels(powers.Max());
        var gate = powers.Where(power => Decibels(power) > -70).Average() / 10;
        return Decibels(powers.Where(power => power > gate).Average());
    }

    /// <summary>Sets the level, then holds back the few peaks that would go over the ceiling.</summary>
    public static Stereo NormalizeTo(this Stereo sound, Kind kind)
    {
        for (var pass = 0; pass < 2; pass++)
            sound = Limit(sound * Math.Pow(10, ((double)kind - Of(sound, kind)) / 20));
        return sound;
    }

    static double Decibels(double power) => -0.25 + 10 * Math.Log10(power + 1e-12);

    static double[] MeasureWindows(Stereo sound)
    {
        var (left, right) = sound.Each(WeightByEar);
        var length = Math.Max(sound.Length, Window);
        return
        [
            .. Enumerable
                .Range(0, (length - Window) / (Window / 4) + 1)
                .Select(i => Power(left, i * (Window / 4)) + Power(right, i * (Window / 4))),
        ];
    }

    static double Power(Wave wave, int start)
    {
        var sum = 0.0;
        for (var i = start; i < Math.Min(start + Window, wave.Length); i++)
            sum += wave.Samples[i] * wave.Samples[i];
        return sum / Window;
    }

    /// <summary>The ear is less sensitive to low frequencies, and more to those reflected by the head.</summary>
    static Wave WeightByEar(Wave wave) => (wave + wave.HighPass(1500) * 0.585).HighPass(38, 0.5);

    static Stereo Limit(Stereo sound)
    {
        const int ahead = 200;
        const double recovery = 0.0004;
        var (left, right) = (sound.Left.Samples, sound.Right.Samples);
        var gains = new float[sound.Length + ahead];
        Array.Fill(gains, 1);
        for (var i = 0; i < sound.Length; i++)
        {
            var peak = Math.Max(i < left.Length ? Math.Abs(left[i]) : 0, i < right.Length ? Math.Abs(right[i]) : 0);
            if (peak <= Ceiling)
                continue;
            var gain = (float)(Ceiling / peak);
            for (var j = Math.Max(0, i - ahead); j <= i; j++)
                gains[j] = Math.Min(gains[j], gain + (1 - gain) * (i - j) / ahead);
        }
        for (var i = 1; i < gains.Length; i++)
            gains[i] = Math.Min(gains[i], gains[i - 1] + (float)((1 - gains[i - 1]) * recovery + 1e-7));
        return sound.Each(wave => wave.Map((x, t) => x * gains[(int)Math.Round(t * Wave.Rate)]));
    }
}
