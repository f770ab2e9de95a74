namespace Foothold.Rules;

/// <summary>The player's local day. At its end, the market and the gift crates are refilled.</summary>
public static class LocalDay
{
    /// <summary>Returns how long it takes until the next midnight.</summary>
    public static TimeSpan UntilMidnight(this TimeZoneInfo zone, DateTimeOffset now)
    {
        var midnight = TimeZoneInfo.ConvertTime(now, zone).Date.AddDays(1);
        var end = now;
        // The clocks may change before that. In some countries they do so at midnight, and a single correction goes too far
        for (var i = 0; i < 3; i++)
            end += midnight - TimeZoneInfo.ConvertTime(end, zone).DateTime;
        return end - now;
    }
}
