namespace Foothold.Stage;

/// <summary>
/// The machine's time. On most systems its counter stops while the machine is asleep; here that time is included, or every
/// countdown would be late by it.
/// </summary>
sealed class SleepAwareClock(TimeProvider source) : TimeProvider
{
    /// <summary>A longer pause between two frames means that the machine was asleep: no frame takes this long.</summary>
    static readonly TimeSpan shortestSleep = TimeSpan.FromSeconds(10);

    DateTimeOffset lastAwake;
    DateTimeOffset last = source.GetUtcNow();
    long lastCount = source.GetTimestamp();
    long slept;
    bool showsLastAwake;

    public override DateTimeOffset GetUtcNow() => showsLastAwake ? lastAwake : source.GetUtcNow();

    public override long TimestampFrequency => source.TimestampFrequency;

    public override long GetTimestamp() => source.GetTimestamp() + slept;

    public override TimeZoneInfo LocalTimeZone => source.LocalTimeZone;

    /// <summary>Whether the machine has been asleep since the last call. Call it every frame.</summary>
    public bool HasSlept()
    {
        var now = source.GetUtcNow();
        var count = source.GetTimestamp();
        var away = now - last;
        var counted = source.GetElapsedTime(lastCount, count);
        lastAwake = last;
        last = now;
        lastCount = count;
        if (away < shortestSleep)
            return false;
        if (away > counted)
            slept += (long)((away - counted).TotalSeconds * TimestampFrequency);
        return true;
    }

    /// <summary>
    /// Programs aren't warned before the machine falls asleep. This runs an action afterwards, but with the time of day at
    /// which it fell asleep.
    /// </summary>
    public void RunAsBeforeSleep(Action act)
    {
        showsLastAwake = true;
        act();
        showsLastAwake = false;
    }
}
