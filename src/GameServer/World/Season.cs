namespace Foothold.GameServer;

/// <summary>A season lasts a month; it ends on the last day, when everybody rests.</summary>
public readonly record struct Season(DateTimeOffset Now)
{
    const double RestSeconds = 86400;

    public static Season At(ServerClock clock) => new(DateTimeOffset.FromUnixTimeSeconds(clock.Second));

    /// <summary>The seconds until the next season begins.</summary>
    public long SecondsLeft => (long)(new DateTimeOffset(Now.Year, Now.Month, 1, 0, 0, 0, TimeSpan.Zero).AddMonths(1) - Now).TotalSeconds;
    public long SecondsOfPlay => Math.Max(0, SecondsLeft - (long)RestSeconds);
    public bool IsOver => SecondsLeft <= RestSeconds;

    /// <summary>How much of the season has passed, from 0 to 1.</summary>
    public double Progress => 1 - SecondsOfPlay / (DateTime.DaysInMonth(Now.Year, Now.Month) * RestSeconds - RestSeconds);

    /// <summary>The season's number, which increases by one each month.</summary>
    public int Number => Now.Year * 12 + Now.Month;
}
