namespace Foothold.GameServer;

/// <summary>A season lasts a month; it ends on the last day, when everybody rests.</summary>
public readonly record struct Season(DateTimeOffset Now)
{
    const double RestSeconds = 86400;

    public static Season At(ServerClock clock) => At(clock.Now);

    /// <param name="time">In Unix seconds.</param>
    public static Season At(double time) => new(DateTimeOffset.FromUnixTimeSeconds((long)time));

    /// <summary>The seconds until the next season begins.</summary>
    public long SecondsLeft => (long)(new DateTimeOffset(Now.Year, Now.Month, 1, 0, 0, 0, TimeSpan.Zero).AddMonths(1) - Now).TotalSeconds;
    public long SecondsOfPlay => Math.Max(0, SecondsLeft - (long)RestSeconds);
    public bool IsOver => SecondsLeft <= RestSeconds;

    /// <summary>How much of the season has passed, from 0 to 1.</summary>
    public double Progress => 1 - SecondsOfPlay / (DateTime.DaysInMonth(Now.Year, Now.Month) * RestSeconds - RestSeconds);

    /// <summary>The season's number, which increases by one each month.</summary>
    public int Number => Now.Year * 12 + Now.Month;

    /// <summary>Increases by two each month, because the last day counts separately.</summary>
    public int Step => Number * 2 + (IsOver ? 1 : 0);
}
