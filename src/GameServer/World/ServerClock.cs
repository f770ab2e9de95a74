namespace Foothold.GameServer;

/// <summary>The single clock for all timed actions. It can be put forward, never back.</summary>
public sealed class ServerClock(TimeProvider source)
{
    const double SecondsOfDay = 86400;
    double skipped;

    public TimeProvider Source => source;

    /// <summary>Unix seconds.</summary>
    public double Now => source.GetUtcNow().ToUnixTimeMilliseconds() / 1000.0 + Volatile.Read(ref skipped);

    public long Second => (long)Now;

    /// <summary>The local day: this server's players live where it is running. Increases by one at midnight.</summary>
    public int Day => DayOf(Now);

    public int DayOf(double time) => (int)Math.Floor(OnTheWall(time) / SecondsOfDay);

    /// <summary>Seconds until midnight.</summary>
    public double SecondsUntilMidnight => (Day + 1) * SecondsOfDay - OnTheWall(Now);

    double OnTheWall(double time) => time + source.LocalTimeZone.GetUtcOffset(DateTimeOffset.FromUnixTimeSeconds((long)time)).TotalSeconds;

    public void Skip(double seconds) => Volatile.Write(ref skipped, skipped + Math.Max(0, seconds));
}
