namespace Foothold.Stage;

/// <summary>
/// The only clock of a run without a window: it advances only when told to. The local game server uses it as its TimeProvider,
/// so both sides agree on the time, and a wait on the server ends when the game's time has come.
/// </summary>
public sealed class ManualClock(DateTimeOffset start) : TimeProvider
{
    readonly Lock guard = new();
    readonly List<Alarm> alarms = [];
    TimeSpan passed;
    TimeSpan skipped;

    /// <summary>Set whenever somebody starts waiting for this clock.</summary>
    public AutoResetEvent Changed { get; } = new(false);

    public int Waiting
    {
        get
        {
            lock (guard)
                return alarms.Count;
        }
    }

    public TimeSpan Passed => passed;

    /// <summary>How far the time of day has advanced since the start, including skipped hours.</summary>
    public TimeSpan SinceStart => passed + skipped;

    public override DateTimeOffset GetUtcNow() => start + SinceStart;

    /// <summary>Coordinated universal time, so that every machine has the same time zone.</summary>
    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override long GetTimestamp() => passed.Ticks;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    /// <summary>Only advances the time of day: nobody has waited, and no wait ends.</summary>
    public void Skip(TimeSpan time) => skipped += time;

    public void Advance(TimeSpan time)
    {
        Alarm[] due;
        lock (guard)
        {
            passed += time;
            if (!IsAnyDue())
                return;
            due = [.. alarms.Where(a => a.Due <= passed).OrderBy(a => a.Due)];
            alarms.RemoveAll(a => a.Due <= passed);
        }
        foreach (var alarm in due)
            alarm.Ring();
    }

    /// <summary>Called every frame, and nearly always false.</summary>
    bool IsAnyDue()
    {
        foreach (var alarm in alarms)
            if (alarm.Due <= passed)
                return true;
        return false;
    }

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan due, TimeSpan period)
    {
        var alarm = new Alarm(this, () => callback(state));
        alarm.Change(due, period);
        return alarm;
    }

    sealed class Alarm(ManualClock clock, Action ring) : ITimer
    {
        public TimeSpan Due { get; private set; }
        public Action Ring => ring;

        public bool Change(TimeSpan due, TimeSpan period)
        {
            if (period > TimeSpan.Zero)
                throw new NotSupportedException("Repeating timers aren't supported: use the game loop or the system's clock.");
            lock (clock.guard)
            {
                clock.alarms.Remove(this);
                if (due >= TimeSpan.Zero)
                {
                    Due = clock.passed + due;
                    clock.alarms.Add(this);
                }
            }
            clock.Changed.Set();
            return true;
        }

        public void Dispose() => Change(Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);

        public ValueTask DisposeAsync()
        {
            Dispose();
            return ValueTask.CompletedTask;
        }
    }
}
