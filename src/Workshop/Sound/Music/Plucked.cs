using Foothold.Workshop.Sound.Synth;
using static Foothold.Workshop.Sound.Synth.Curves;

namespace Foothold.Workshop.Sound.Music;

/// <summary>
/// A string pulled aside at a fifth of its length and let go: its shape runs round and round, losing its edge (Karplus-Strong
/// synthesis).
/// </summary>
public sealed record Plucked(string Name, int Lowest, double Level, double Place) : Instrument(Name, Lowest, Level, Place)
{
    /// <summary>How many seconds a middle C can be heard.</summary>
    public double Ring { get; init; } = 2;

    /// <summary>The strength of the overtones, from 0 to 1.</summary>
    public double Bright { get; init; } = 0.5;

    public override Stereo Play(int key, double seconds, double force, int seed)
    {
        var dice = new Random(seed);
        var smoothing = Math.Clamp(0.5 * Math.Pow(2, (55 - key) / 17.0), 0.05, 0.5);
        var period = Wave.Rate / Pitch.Hertz(key) - smoothing;
        var ring = Math.Min(Ring * Math.Pow(2, (60 - key) / 24.0), Math.Max(seconds * 3, Ring * 0.6));
        var roundGain = Math.Pow(10, -3 * period / Wave.Rate / ring);
        var delayLine = new double[(int)period + 1];
        var fall = 2.1 - Bright * (0.5 + force);
        for (var n = 1; n < delayLine.Length / 2; n++)
        {
            var level = Math.Sin(n * Math.PI / 5) / Math.Pow(n, fall) * (0.9 + 0.2 * dice.NextDouble());
            for (var i = 0; i < delayLine.Length; i++)
                delayLine[i] += level * Math.Sin(2 * Math.PI * n * i / delayLine.Length);
        }
        var part = period - (int)period;
        var at = 0;
        var previous = 0.0;
        var sound = Wave.Of(
            ring,
            () =>
            {
                var delayed = delayLine[(at + 1) % delayLine.Length] * (1 - part) + delayLine[at] * part;
                var current = (1 - smoothing) * delayed + smoothing * previous;
                previous = delayed;
                delayLine[at] = current * roundGain;
                at = (at + 1) % delayLine.Length;
                return (float)current;
            }
        );
        return sound * Line((0, 0), (0.002, 0.6), (ring - 0.05, 0.6), (ring, 0));
    }
}
