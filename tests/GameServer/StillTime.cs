namespace Foothold.Tests;

/// <summary>Time stands still, so that nothing is produced. The server's own clock can be put forward.</summary>
sealed class StillTime : TimeProvider
{
    readonly DateTimeOffset now = new(2026, 5, 1, 12, 0, 0, TimeSpan.Zero);

    public override DateTimeOffset GetUtcNow() => now;

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;
}
