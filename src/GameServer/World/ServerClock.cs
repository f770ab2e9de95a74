namespace Foothold.GameServer;

/// <summary>The one clock of all timed actions. It can be put forward, never back.</summary>
public sealed class ServerClock(TimeProvider source)
{
    double skipped;

    public TimeProvider Source => source;

    /// <summary>Unix seconds.</summary>
    public double Now => source.GetUtcNow().ToUnixTimeMilliseconds() / 1000.0 + Volatile.Read(ref skipped);

    public long Second => (long)Now;

    public void Skip(double seconds) => Volatile.Write(ref skipped, skipped + Math.Max(0, seconds));
}
