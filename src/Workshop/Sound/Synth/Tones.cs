namespace Foothold.Workshop.Sound.Synth;

/// <summary>Sources with a pitch.</summary>
public static class Tones
{
    public static Wave Sine(double seconds, Curve hz)
    {
        double turn = 0;
        double time = 0;
        return Wave.Of(
            seconds,
            () =>
            {
                var value = Math.Sin(2 * Math.PI * turn);
                turn += hz(time) / Wave.Rate;
                time += 1.0 / Wave.Rate;
                return (float)value;
            }
        );
    }

    public static Wave Sine(double seconds, double hz) => Sine(seconds, _ => hz);

    /// <summary>A bright buzz, with its jump rounded off to avoid aliasing.</summary>
    public static Wave Saw(double seconds, Curve hz)
    {
        double turn = 0;
        double time = 0;
        return Wave.Of(
            seconds,
            () =>
            {
                var step = hz(time) / Wave.Rate;
                time += 1.0 / Wave.Rate;
                turn = (turn + step) % 1;
                var value = 2 * turn - 1;
                if (turn < step)
                    value += Math.Pow(1 - turn / step, 2);
                else if (turn > 1 - step)
                    value -= Math.Pow(1 - (1 - turn) / step, 2);
                return (float)value;
            }
        );
    }

    /// <summary>
    /// The sound of something made of this material being struck: its partials, each dying away at its own pace.
    /// </summary>
    public static Wave Struck(Material material, double hz, double seconds)
    {
        var samples = new float[Wave.Count(seconds)];
        foreach (var (ratio, level, share) in material.Modes)
        {
            if (hz * ratio > Wave.Rate * 0.45)
                continue;
            var angle = 2 * Math.PI * hz * ratio / Wave.Rate;
            var fade = Math.Exp(-6.9 / (seconds * share * Wave.Rate));
            double now = 0;
            double before = -level * Math.Sin(angle) / fade;
            for (var i = 0; i < samples.Length; i++)
            {
                samples[i] += (float)now;
                (now, before) = (2 * fade * Math.Cos(angle) * now - fade * fade * before, now);
            }
        }
        return new Wave(samples).Cut(seconds);
    }
}
