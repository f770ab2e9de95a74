namespace Foothold.Stage;

/// <summary>
/// The machine's time. On most systems its counter stands still while the machine sleeps; here the sleep counts, or every
/// countdown would be late by it.
/// </summary>
sealed class WakingClock(TimeProvider source) : TimeProvider
{
    /// <summary>No frame takes that long.</summary>
    static readonly TimeSpan ShortestSleep = TimeSpan.FromSeconds(10);

    DateTimeOffset before;
    DateTimeOffset last = source.GetUtcNow();
    long lastCount = source.GetTimestamp();
    long slept;
    bool isBefore;

    public override DateTimeOffset GetUtcNow() => isBefore ? before : source.GetUtcNow();

    public override long TimestampFrequency => source.TimestampFrequency;

    public override long GetTimestamp() => source.GetTimestamp() + slept;

    public override TimeZoneInfo LocalTimeZone => source.LocalTimeZone;

    /// <summary>Whether the machine has slept since the last call. Ask in every frame.</summary>
    public bool HasSlept()
    {
        var now = source.GetUtcNow();
        var count = source.GetTimestamp();
        var away = now - last;
        var counted = source.GetElapsedTime(lastCount, count);
        before = last;
        last = now;
        lastCount = count;
        if (away < ShortestSleep)
            return false;
        if (away > counted)
            slept += (long)((away - counted).TotalSeconds * TimestampFrequency);
        return true;
    }

    /// <summary>
    /// Nobody is told before the machine falls asleep. Who has to know how long the player was away hears of it afterwards,
    /// but at the time of day when it happened.
    /// </summary>
    public void AsBeforeSleep(Action act)
    {
        isBefore = true;
        act();
        isBefore = false;
    }
}
