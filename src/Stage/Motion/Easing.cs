namespace Foothold.Stage;

public static class Easing
{
    /// <summary>How much of a change is done after a fraction of its time. Both run from 0 to 1.</summary>
    public static float At(this Ease ease, float time)
    {
        if (ease == Ease.Linear || time is 0 or 1)
            return time;
        var (curve, side) = Math.DivRem((int)ease - 1, 3);
        return side switch
        {
            0 => In(curve, time),
            1 => 1 - In(curve, 1 - time),
            _ => time < 0.5f ? In(curve, 2 * time) / 2 : 1 - In(curve, 2 - 2 * time) / 2,
        };
    }

    /// <summary>The "in" form of every curve, in the order of the enumeration; the other two are derived by mirroring.</summary>
    static float In(int curve, float t) =>
        curve switch
        {
            0 => t * t,
            1 => t * t * t,
            2 => t * t * t * t * t,
            3 => 1 - MathF.Sqrt(1 - t * t),
            4 => Doubling(t),
            5 => t * t * (2.70158f * t - 1.70158f),
            6 => -Doubling(t) * MathF.Sin((t - 1.075f) * MathF.Tau / 0.3f),
            _ => 1 - Fall(1 - t),
        };

    /// <summary>An exponential curve that doubles ten times on its way to 1.</summary>
    static float Doubling(float t) => MathF.Pow(2, 10 * t - 10);

    /// <summary>A ball that drops from 0 to 1 and bounces three times, each time to a quarter of the height.</summary>
    static float Fall(float t)
    {
        const float First = 1 / 2.75f;
        const float Pull = 1 / (First * First);
        var (middle, floor) = t switch
        {
            < First => (0, 0),
            < 2 * First => (1.5f, 0.75f),
            < 2.5f * First => (2.25f, 0.9375f),
            _ => (2.625f, 0.984375f),
        };
        t -= middle * First;
        return Pull * t * t + floor;
    }
}
