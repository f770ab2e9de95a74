namespace Foothold.Rules;

/// <summary>How mines, refineries and other producers fill up.</summary>
public static class Income
{
    /// <summary>How much a producer holds after some time.</summary>
    /// <param name="held">How much it held before.</param>
    /// <param name="bonus">What the command centre and the building's own equipment add, as a fraction.</param>
    public static double After(double seconds, double held, int anHour, double bonus, int room) =>
        Math.Min(room, held + Math.Max(0, seconds) / 3600 * anHour * (1 + bonus));
}
