using Foothold.Workshop.Sound.Synth;

namespace Foothold.Workshop.Sound.Music;

/// <summary>One player with one note: a little late and out of tune in a section, then a vibrato that settles, and a release.</summary>
sealed class Player
{
    /// <summary>Samples between two looks at the hand.</summary>
    const int Stride = 32;

    readonly Section section;
    readonly double seconds, force, attack, hertz, rate, swing, late;
    double place;

    public Player(Section section, int key, double seconds, double force, Random dice)
    {
        (this.section, this.seconds, this.force) = (section, seconds, force);
        attack = Math.Min(section.Attack, seconds * 0.5) * (1.25 - 0.5 * force);
        hertz = Pitch.Hertz(key + (dice.NextDouble() - 0.5) * (section.Players > 1 ? 0.2 : 0.04));
        (rate, swing) = ((4.9 + dice.NextDouble()) * 2 * Math.PI, dice.NextDouble() * 2 * Math.PI);
        late = section.Players > 1 ? dice.NextDouble() * 0.025 : 0;
        place = dice.NextDouble() * Timbre.Size;
    }

    public void Add(Timbre timbre, float[] left, float[] right, float toLeft, float toRight)
    {
        float level = 0, levelStep = 0, bright = 0;
        var step = 0.0;
        for (var i = 0; i < left.Length; i++)
        {
            if (i % Stride == 0)
            {
                var time = (double)i / Wave.Rate - late;
                step = hertz * Math.Pow(2, Bend(time) / 1200) * Timbre.Size / Wave.Rate;
                levelStep = (Level(time) - level) / Stride;
                bright = Bright(time);
            }
            level += levelStep;
            var at = (int)place;
            var value = (At(timbre.Soft, at) * (1 - bright) + At(timbre.Loud, at) * bright) * level;
            left[i] += value * toLeft;
            right[i] += value * toRight;
            place += step;
            if (place >= Timbre.Size) place -= Timbre.Size;
        }
    }

    float At(float[] turn, int at) => turn[at] + (turn[(at + 1) & (Timbre.Size - 1)] - turn[at]) * (float)(place - at);

    static double Settled(double time) => Math.Clamp((time - 0.12) / 0.4, 0, 1);

    /// <summary>In hundredths of a half-tone. Brass comes from below.</summary>
    double Bend(double time) => section.Vibrato * Settled(time) * Math.Sin(rate * time + swing) - 18 * section.Opening * Math.Exp(-Math.Max(0, time) / 0.03);

    float Level(double time)
    {
        var rise = Math.Clamp(time / attack, 0, 1);
        var swell = 1 + 0.15 * Math.Sin(Math.PI * Math.Min(1, time / seconds)) * Settled(time);
        return (float)(rise * rise * (3 - 2 * rise) * Math.Exp(-Released(time) * 4) * swell);
    }

    float Bright(double time)
    {
        var opened = 1 - section.Opening * Math.Exp(-Math.Max(0, time) / 0.09);
        return (float)Math.Clamp(force * opened * Math.Exp(-Released(time) * 3) + 0.15 * section.Opening * Math.Exp(-Math.Pow((time - 0.1) / 0.06, 2)), 0, 1);
    }

    double Released(double time) => Math.Max(0, time - seconds) / section.Release;
}
