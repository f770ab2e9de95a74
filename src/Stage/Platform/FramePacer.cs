namespace Foothold.Stage;

/// <summary>Keeps frames at an even rate. Rest is the system's most accurate way to sleep; nothing busy-waits.</summary>
sealed class FramePacer(Action<TimeSpan> rest, TimeProvider clock)
{
    long due;

    /// <summary>
    /// Waits until the next frame is due, and returns the seconds between the two. After a late frame the next wait is
    /// shorter; if it was late by more than a whole frame, the schedule starts again. The first frame is due at once.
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
