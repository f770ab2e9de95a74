using System.Collections.Concurrent;
using Foothold.Workshop.Sound.Synth;

namespace Foothold.Workshop.Sound.Music;

/// <summary>
/// Bowed and blown instruments, solo or as a whole section. Each has a soft and a loud timbre and moves between the two; the
/// body colours both.
/// </summary>
public sealed record Section(string Name, int Lowest, double Level, double Place) : Instrument(Name, Lowest, Level, Place)
{
    const int FadeLength = 400;

    readonly ConcurrentDictionary<int, Timbre> timbres = new();

    public int Players { get; init; } = 1;

    /// <summary>How quickly the overtones fall off, when played softly and loudly; lower is brighter.</summary>
    public (double Soft, double Loud) Fall { get; init; } = (2, 1.2);

    /// <summary>The strength of the even overtones: a clarinet has hardly any of them.</summary>
    public double EvenTones { get; init; } = 1;

    /// <summary>Where the instrument's body resonates: frequency and strength.</summary>
    public (double Hertz, double Gain)[] Body { get; init; } = [];

    /// <summary>The frequency above which overtones are hardly heard.</summary>
    public double Top { get; init; } = 4000;

    /// <summary>How many seconds a note takes to begin.</summary>
    public double Attack { get; init; } = 0.06;

    /// <summary>How many seconds a note takes to die away.</summary>
    public double Release { get; init; } = 0.15;

    /// <summary>The depth of the vibrato, in cents.</summary>
    public double Vibrato { get; init; } = 8;

    /// <summary>The level of the player's breath.</summary>
    public double Breath { get; init; }

    /// <summary>How much brighter a note becomes after its start, as with brass.</summary>
    public double Opening { get; init; }

    public override double Lead => Attack * 0.45;

    public override Stereo Play(int key, double seconds, double force, int seed)
    {
        var dice = new Random(seed);
        var timbre = timbres.GetOrAdd(key, _ => new(this, key));
        var length = Wave.Count(seconds + Release * 1.5);
        var (left, right) = (new float[length], new float[length]);
        for (var player = 0; player < Players; player++)
        {
            var side = Players > 1 ? 0.7 * (2.0 * player / (Players - 1) - 1) : 0;
            new Player(this, key, seconds, force, dice).Add(
                timbre,
                left,
                right,
                (float)Math.Sqrt((1 - side) / Players),
                (float)Math.Sqrt((1 + side) / Players)
            );
        }
        var fade = Math.Min(length, FadeLength);
        for (var i = 0; i < fade; i++)
            (left[^(i + 1)], right[^(i + 1)]) = (left[^(i + 1)] * i / fade, right[^(i + 1)] * i / fade);
        var sound = new Stereo(new Wave(left), new Wave(right));
        if (Breath == 0)
            return sound;
        var air = Wave.Of(seconds, () => dice.NextSingle() * 2 - 1).BandPass(Math.Min(9000, Pitch.Hertz(key) * 2), 0.8);
        return sound + air * (t => Breath * (0.5 + 1.6 * Math.Exp(-t / 0.04)) * Math.Min(1, t / 0.012) * Math.Min(1, (seconds - t) / 0.05));
    }
}
