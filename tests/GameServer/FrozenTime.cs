namespace Foothold.Tests;

/// <summary>The time is stopped, so that nothing is produced. The server's own clock can be put forward.</summary>
sealed class FrozenTime : TimeProvider
{
    readonly DateTimeOffset now = new(2026, 5, 1, 12, 0, 0, TimeSpan.Zero);

    public override DateTimeOffset GetUtcNow() => now;

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;
}
