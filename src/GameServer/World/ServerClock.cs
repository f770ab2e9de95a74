using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>
/// The single clock for all timed actions. It can be put forward, never back; but the machine's own clock may have been wrong,
/// and then some times on record are in the distant future. <see cref="IsAhead"/> and <see cref="IsRecent"/> take no notice of
/// those.
/// </summary>
public sealed class ServerClock(TimeProvider source)
{
    const double SecondsOfDay = 86400;
    double skipped;

    public TimeProvider Source => source;

    /// <summary>The current time, in Unix seconds.</summary>
    public double Now => source.GetUtcNow().ToUnixTimeMilliseconds() / 1000.0 + Volatile.Read(ref skipped);

    public long Second => (long)Now;

    /// <summary>The local day: this server's players live where it is running. Increases by one at midnight.</summary>
    public int Day => DayOf(Now);

    public int DayOf(double time) => (int)Math.Floor(LocalTime(time) / SecondsOfDay);

    /// <summary>Seconds until midnight.</summary>
    public double SecondsUntilMidnight => source.LocalTimeZone.UntilMidnight(DateTimeOffset.UnixEpoch.AddSeconds(Now)).TotalSeconds;

    double LocalTime(double time) => time + source.LocalTimeZone.GetUtcOffset(DateTimeOffset.FromUnixTimeSeconds((long)time)).TotalSeconds;

    /// <summary>Whether a time is still to come.</summary>
    /// <param name="longest">How many seconds ahead it can be if the clock was right when it was set.</param>
    public bool IsAhead(double time, double longest) => time - Now is > 0 and var left && left < longest + 1;

    /// <summary>Whether something happened within the last few seconds.</summary>
    public bool IsRecent(double time, double seconds) => Now - time is >= 0 and var age && age < seconds;

    /// <summary>Uses up part of an allowance that refills with time, and returns whether there was enough left.</summary>
    /// <param name="full">When the allowance is full again.</param>
    /// <param name="cost">The seconds in which this part refills.</param>
    /// <param name="all">The seconds in which all of it refills.</param>
    public bool TryUse(ref double full, double cost, double all)
    {
        var then = (IsAhead(full, all) ? full : Now) + cost;
        if (then > Now + all)
            return false;
        full = then;
        return true;
    }

    public void Skip(double seconds) => Volatile.Write(ref skipped, skipped + Math.Max(0, seconds));
}
