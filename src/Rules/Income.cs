namespace Foothold.Rules;

/// <summary>How mines, refineries and their like fill up.</summary>
public static class Income
{
    /// <param name="held">What it held before.</param>
    /// <param name="bonus">What the command centre and its own equipment add, as a fraction.</param>
    public static double After(double seconds, double held, int anHour, double bonus, int room) =>
        Math.Min(room, held + Math.Max(0, seconds) / 3600 * anHour * (1 + bonus));
}
