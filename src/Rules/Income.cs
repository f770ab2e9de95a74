namespace Foothold.Rules;

/// <summary>How mines, refineries and other producers fill up.</summary>
public static class Income
{
    /// <summary>Calculates how much a producer holds after this time.</summary>
    /// <param name="held">How much it held before.</param>
    /// <param name="bonus">What the command centre and the building's own equipment add, as a fraction.</param>
    public static double After(double seconds, double held, int hourlyOutput, double bonus, int capacity) =>
        Math.Min(capacity, held + Math.Max(0, seconds) / 3600 * hourlyOutput * (1 + bonus));
}
