namespace Foothold.Rules;

/// <summary>Harbour, army yard and airfield lie outside the field. What belongs there has its place and can't be moved.</summary>
public static class FixedPlaces
{
    static readonly Dictionary<exType, (float X, float Z)[]> places = new()
    {
        [exType.SYD] = [(24, -12)],
        [exType.ASH] = [(41, -9)],
        [exType.TRD] = [(42, -20)],
        [exType.AHA] = [(65, 50)],
        [exType.AIR] = [(71, 40)],
        [exType.TRN] = [(71, 31), (71, 26), (71, 21), (71, 16)],
        [exType.BAR] = [(59, 50)],
    };

    /// <summary>The places of a kind, one after the other; none for what stands on the field.</summary>
    public static (float X, float Z)[] Of(exType kind) => places.GetValueOrDefault(kind, []);
}
