namespace Foothold.Rules;

/// <summary>
/// The harbour, the army yard and the airfield are outside the field. Their buildings have fixed places and can't be moved.
/// </summary>
public static class FixedPlaces
{
    static readonly Dictionary<exType, (int X, int Z)[]> places = new()
    {
        [exType.SYD] = [(24, -12)],
        [exType.ASH] = [(41, -9)],
        [exType.TRD] = [(42, -20)],
        [exType.AHA] = [(65, 50)],
        [exType.AIR] = [(71, 40)],
        [exType.TRN] = [(71, 31), (71, 26), (71, 21), (71, 16)],
        [exType.BAR] = [(59, 50)],
    };

    /// <summary>The places for a kind of building, in order; none if it is built on the field.</summary>
    public static (int X, int Z)[] Of(exType kind) => places.GetValueOrDefault(kind, []);

    /// <summary>The first place that no building of this kind has; null if there is none.</summary>
    /// <param name="taken">The places of all buildings of this kind.</param>
    public static (int X, int Z)? FirstFree(exType kind, IEnumerable<(int X, int Z)> taken)
    {
        foreach (var place in Of(kind).Except(taken))
            return place;
        return null;
    }
}
