namespace Foothold.Client;

/// <summary>
/// Steps that follow each other at fixed times. A wait ends with a step of the game, a little late; so each is counted from when the
/// one before was due, and not from when it came. Otherwise everybody would fire slower than the tables say.
/// </summary>
struct Rhythm(Clock clock)
{
    /// <summary>When the next step is due.</summary>
    public double Due { get; private set; } = clock.Time;

    public readonly bool IsDue => clock.Time >= Due;

    /// <summary>The step after so many seconds.</summary>
    public Wait After(double seconds)
    {
        Rest(seconds);
        return Wait.Seconds(Due - clock.Time);
    }

    public void Rest(double seconds) => Due += seconds;

    public void NotBefore(double moment) => Due = Math.Max(Due, moment);
}
