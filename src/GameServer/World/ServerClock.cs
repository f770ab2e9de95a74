namespace Foothold.GameServer;

/// <summary>The one clock of all timed actions. It can be put forward, never back.</summary>
public sealed class ServerClock(TimeProvider source)
{
    const double SecondsOfDay = 86400;
    double skipped;

    public TimeProvider Source => source;

    /// <summary>Unix seconds.</summary>
    public double Now => source.GetUtcNow().ToUnixTimeMilliseconds() / 1000.0 + Volatile.Read(ref skipped);

    public long Second => (long)Now;

    /// <summary>The day by the clock on the wall: players of this server live where it stands. Rises by one at midnight.</summary>
    public int Day => (int)Math.Floor(OnTheWall / SecondsOfDay);

    /// <summary>Seconds until midnight.</summary>
    public double LeftOfDay => SecondsOfDay - (OnTheWall - Day * SecondsOfDay);

    double OnTheWall => Now + source.LocalTimeZone.GetUtcOffset(DateTimeOffset.FromUnixTimeSeconds(Second)).TotalSeconds;

    public void Skip(double seconds) => Volatile.Write(ref skipped, skipped + Math.Max(0, seconds));
}
