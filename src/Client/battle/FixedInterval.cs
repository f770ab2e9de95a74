namespace Foothold.Client;

/// <summary>
/// Schedules steps at fixed intervals. A wait always ends slightly late, on a game step; so each step is timed from when the
/// last one was due, not from when it happened. Otherwise every weapon would fire more slowly than the tables say.
/// </summary>
struct FixedInterval(Clock clock)
{
    /// <summary>When the next step is due.</summary>
    public double Due { get; private set; } = clock.Time;

    public readonly bool IsDue => clock.Time >= Due;

    /// <summary>Schedules the next step this many seconds after the last one, and waits for it.</summary>
    public Wait After(double seconds)
    {
        Rest(seconds);
        return Wait.Seconds(Due - clock.Time);
    }

    public void Rest(double seconds) => Due += seconds;

    public void NotBefore(double moment) => Due = Math.Max(Due, moment);
}
