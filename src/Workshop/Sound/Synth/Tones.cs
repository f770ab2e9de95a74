namespace Foothold.Workshop.Sound.Synth;

/// <summary>Sources with a pitch.</summary>
public static class Tones
{
    public static Wave Sine(double seconds, Curve hz)
    {
        double turn = 0, time = 0;
        return Wave.Of(seconds, () =>
        {
            var value = Math.Sin(2 * Math.PI * turn);
            turn += hz(time) / Wave.Rate;
            time += 1.0 / Wave.Rate;
            return (float)value;
        });
    }

    public static Wave Sine(double seconds, double hz) => Sine(seconds, _ => hz);

    /// <summary>A bright buzz, rounded at its jump so that it holds no false tones.</summary>
    public static Wave Saw(double seconds, Curve hz)
    {
        double turn = 0, time = 0;
        return Wave.Of(seconds, () =>
        {
            var step = hz(time) / Wave.Rate;
            time += 1.0 / Wave.Rate;
            turn = (turn + step) % 1;
            var value = 2 * turn - 1;
            if (turn < step) value += Math.Pow(1 - turn / step, 2);
            else if (turn > 1 - step) value -= Math.Pow(1 - (1 - turn) / step, 2);
            return (float)value;
        });
    }

    /// <summary>What something made of this material answers when struck: its own tones, each dying at its own pace.</summary>
    public static Wave Struck(Material material, double hz, double seconds)
    {
        var samples = new float[Wave.Count(seconds)];
        foreach (var (ratio, level, share) in material.Modes)
        {
            if (hz * ratio > Wave.Rate * 0.45) continue;
            var angle = 2 * Math.PI * hz * ratio / Wave.Rate;
            var fade = Math.Exp(-6.9 / (seconds * share * Wave.Rate));
            double now = 0, before = -level * Math.Sin(angle) / fade;
            for (var i = 0; i < samples.Length; i++)
            {
                samples[i] += (float)now;
                (now, before) = (2 * fade * Math.Cos(angle) * now - fade * fade * before, now);
            }
        }
        return new Wave(samples).Cut(seconds);
    }
}

/// <summary>The tones of a body: ratio to the lowest, level, and how long each rings compared with the longest.</summary>
public sealed record Material(params (double Ratio, double Level, double Share)[] Modes)
{
    public static readonly Material Wood = new((1, 1, 1), (2.57, 0.5, 0.5), (4.9, 0.25, 0.25), (7.4, 0.12, 0.15));
    public static readonly Material Bar = new((1, 1, 1), (3.98, 0.28, 0.3), (9.6, 0.1, 0.12));
    public static readonly Material Chime = new((1, 1, 1), (2.76, 0.35, 0.5), (5.4, 0.2, 0.25), (8.9, 0.08, 0.12));
    public static readonly Material Plate =
        new((1, 0.7, 1), (1.47, 0.9, 0.8), (2.09, 0.8, 0.9), (2.56, 0.6, 0.6), (3.39, 0.7, 0.5), (4.21, 0.5, 0.4), (5.83, 0.35, 0.3));
    public static readonly Material Coin = new((1, 1, 1), (1.53, 0.6, 0.8), (2.37, 0.5, 0.6), (3.1, 0.25, 0.4));
    public static readonly Material Bellmetal =
        new((0.5, 0.4, 1), (1, 0.9, 0.8), (1.19, 0.5, 0.7), (1.5, 0.3, 0.5), (2, 0.7, 0.5), (2.67, 0.3, 0.3), (4.1, 0.15, 0.2));
    public static readonly Material Skin = new((1, 1, 1), (1.5, 0.55, 0.8), (1.98, 0.35, 0.6), (2.44, 0.2, 0.45), (2.9, 0.1, 0.3));
    public static readonly Material Stone = new((1, 1, 1), (1.83, 0.7, 0.6), (2.71, 0.5, 0.5), (4.37, 0.3, 0.3));
}
