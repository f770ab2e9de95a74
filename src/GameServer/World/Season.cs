namespace Foothold.GameServer;

/// <summary>A season lasts a month; it ends on the last day, when everybody rests.</summary>
public readonly record struct Season(DateTimeOffset Now)
{
    const double Rest = 86400;

    public static Season At(ServerClock clock) => new(DateTimeOffset.FromUnixTimeSeconds(clock.Second));

    /// <summary>Seconds until the next one begins.</summary>
    public long SecondsLeft => (long)(new DateTimeOffset(Now.Year, Now.Month, 1, 0, 0, 0, TimeSpan.Zero).AddMonths(1) - Now).TotalSeconds;
    public long SecondsOfPlay => Math.Max(0, SecondsLeft - (long)Rest);
    public bool IsOver => SecondsLeft <= Rest;

    /// <summary>How much of it has passed, from 0 to 1.</summary>
    public double Progress => 1 - SecondsOfPlay / (DateTime.DaysInMonth(Now.Year, Now.Month) * Rest - Rest);

    /// <summary>Rises with every season.</summary>
    public int Number => Now.Year * 12 + Now.Month;
}
