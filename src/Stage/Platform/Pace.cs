namespace Foothold.Stage;

/// <summary>Holds frames to an even beat. Rest is the system's most exact way to sleep; nothing spins.</summary>
sealed class Pace(Action<TimeSpan> rest, TimeProvider clock)
{
    long due;

    /// <summary>
    /// Waits until the next frame is due, and says how many seconds lie between the two. A late frame is made up for by a
    /// shorter wait; one that is late by more than a frame begins the beat anew. The first frame is due at once.
    /// </summary>
    public double Next(int framesPerSecond)
    {
        var now = clock.GetTimestamp();
        var length = clock.TimestampFrequency / framesPerSecond;
        if (due == 0)
            due = now - length;
        var last = due;
        due += length;
        if (now > due + length)
            due = now;
        else if (now < due)
            rest(clock.GetElapsedTime(now, due));
        return clock.GetElapsedTime(last, due).TotalSeconds;
    }
}
