using static Foothold.Rules.EquipmentTable;

namespace Foothold.Rules;

/// <summary>
/// How much all equipment of a building or of a kind of unit adds to each value: ranges in cells, the rest as a fraction.
/// </summary>
public class EquipmentBonus
{
    static readonly Status[] all = Enum.GetValues<Status>();

    public static readonly EquipmentBonus None = new();

    readonly float[] sums = new float[all.Length];

    public EquipmentBonus() { }

    /// <param name="sum">Returns what the equipment adds to a value.</param>
    public EquipmentBonus(Func<Status, float> sum)
    {
        foreach (var status in all)
            this[status] = sum(status);
    }

    public ref float this[Status status] => ref sums[(int)status];

    /// <summary>What is added to a value. Equipment never makes one smaller.</summary>
    public float Added(Status status) => MathF.Max(0, this[status]);

    /// <summary>The factor by which a value is multiplied.</summary>
    public float Factor(Status status) => 1 + Added(status);
}
