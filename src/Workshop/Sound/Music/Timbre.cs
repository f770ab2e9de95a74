namespace Foothold.Workshop.Sound.Music;

/// <summary>
/// One cycle of an instrument's waveform at one pitch, played softly and loudly, without inaudible frequencies.
/// </summary>
public sealed class Timbre(Section section, int key)
{
    public const int SizeBits = 12;
    public const int Size = 1 << SizeBits;
    const double HighestFrequency = 14000;

    /// <summary>
    /// Both waveforms side by side, each with the difference to the next point: they are looked up millions of times.
    /// </summary>
    public (float Soft, float SoftStep, float Loud, float LoudStep)[] Points { get; } =
        Join(DrawCycle(section, key, section.Fall.Soft), DrawCycle(section, key, section.Fall.Loud));

    static (float, float, float, float)[] Join(float[] soft, float[] loud) =>
        [.. Enumerable.Range(0, Size).Select(i => (soft[i], soft[(i + 1) % Size] - soft[i], loud[i], loud[(i + 1) % Size] - loud[i]))];

    static float[] DrawCycle(Section section, int key, double fall)
    {
        var cycle = new double[Size];
        var hertz = Pitch.Hertz(key);
        var dice = new Random(key);
        var power = 0.0;
        for (var n = 1; n * hertz < HighestFrequency; n++)
        {
            var level = Math.Pow(n, -fall) * (n % 2 == 0 ? section.EvenTones : 1) * BodyResponse(section, n * hertz);
            if (level < 1e-5)
                continue;
            power += level * level / 2;
            var angle = dice.NextDouble() * 2 * Math.PI;
            var step = 2 * Math.PI * n / Size;
            var now = level * Math.Sin(angle);
            var before = level * Math.Sin(angle - step);
            var twice = 2 * Math.Cos(step);
            for (var i = 0; i < Size; i++)
            {
                cycle[i] += now;
                (now, before) = (twice * now - before, now);
            }
        }
        return [.. cycle.Select(value => (float)(value / Math.Sqrt(power) * 0.2))];
    }

    /// <summary>How the body changes a tone. Below its lowest resonance it gives off little sound.</summary>
    static double BodyResponse(Section section, double tone)
    {
        var body = section.Body;
        var level = 1 / (1 + Math.Pow(tone / section.Top, 4));
        if (body.Length == 0)
            return level;
        var resonance = 1 + body.Sum(part => part.Gain * Math.Exp(-Math.Pow(Math.Log2(tone / part.Hertz) / 0.45, 2)));
        return level * resonance / (1 + Math.Pow(body[0].Hertz * 0.6 / tone, 2));
    }
}
