namespace Foothold.Workshop.Sound.Synth;

/// <summary>The usual shapes of levels and pitches over time.</summary>
public static class Curves
{
    /// <summary>A level that dies away, and is inaudible after the given time.</summary>
    public static Curve Decay(double seconds) => t => Math.Exp(-6.9 * t / seconds);

    /// <summary>A level that rises evenly, and then dies away.</summary>
    public static Curve Hit(double rise, double seconds) => t => t < rise ? t / rise : Math.Exp(-6.9 * (t - rise) / seconds);

    /// <summary>
    /// Moves from one value towards another, quickly at first; it is nine tenths of the way there after the given time.
    /// </summary>
    public static Curve Glide(double from, double to, double seconds) => t => to * Math.Pow(from / to, Math.Exp(-2.3 * t / seconds));

    /// <summary>A level that rises and falls around a moment, like something passing by.</summary>
    public static Curve Pass(double moment, double width) => t => 1 / (1 + Math.Pow((t - moment) / width, 2));

    /// <summary>Oscillates around a value by a fraction of it, this many times a second.</summary>
    public static Curve Swing(double value, double share, double perSecond) =>
        t => value * (1 + share * Math.Sin(2 * Math.PI * perSecond * t));

    /// <summary>Straight lines through the given points.</summary>
    public static Curve Line(params (double Time, double Value)[] points) =>
        t =>
        {
            if (t <= points[0].Time)
                return points[0].Value;
            for (var i = 1; i < points.Length; i++)
            {
                var a = points[i - 1];
                var b = points[i];
                if (t < b.Time)
                    return a.Value + (b.Value - a.Value) * (t - a.Time) / (b.Time - a.Time);
            }
            return points[^1].Value;
        };
}
