namespace Foothold.Workshop.Tables;

/// <summary>
/// A building while its row is being calculated, for laws and balance: unrounded results, including columns that the finished
/// table drops.
/// </summary>
public sealed class BuildingKind(Row row) : Fighter(row)
{
    public string Kind { get; } = row.Text("ex_type");
    public int[] Cells { get; } = row.Get("cells") is object[] cells ? Array.ConvertAll(cells, Value.Whole) : [1, 1];

    /// <summary>The buildings whose level limits it.</summary>
    public int[] Reference { get; } = row.Ids("refId");
    public double[] ReferenceLevels { get; } = row.Numbers("refLv");

    /// <summary>How many a player may own with each level of the command centre.</summary>
    public double[] Allowed { get; } = row.Numbers("refCount");

    /// <summary>The command centre that first allows each level.</summary>
    public double[] Rank { get; } = row.Numbers("rank");

    /// <summary>The command centre whose income pays for each level.</summary>
    public double[] PayingCentre { get; } = row.Numbers("paid");
    public int Levels { get; } = row.Whole("levelLimit");

    /// <summary>The other forms that it can be converted into.</summary>
    public int[] ConvertsTo { get; } = row.Ids("transformTo");

    /// <summary>The room for units or ships at each level; for a transport dock, the seconds of a voyage.</summary>
    public double[] UnitCapacity { get; } = row.Numbers("unitCapacity");

    /// <summary>The resource that it produces or stores; -1 if none.</summary>
    public int Resource { get; } = row.Has("ResType") ? row.Whole("ResType") : -1;

    readonly double[][] prices = Goods(row, "price");
    readonly double[][] capacities = Goods(row, "capacity");

    public int[] Price(int level) => At(prices, level);

    public int[] Capacity(int level) => At(capacities, level);

    public bool BelongsTo(string nation) => Nation == "C" || Nation == nation;

    /// <summary>The cells it covers when placed at this one.</summary>
    public IEnumerable<(int X, int Z)> Covered(int x, int z)
    {
        for (var i = 0; i < Cells[0]; i++)
        for (var j = 0; j < Cells[1]; j++)
            yield return (x + i - Cells[0] / 2, z + j - Cells[1] / 2);
    }

    static double[][] Goods(Row row, string what) =>
        [row.Numbers($"{what}Gold"), row.Numbers($"{what}Iron"), row.Numbers($"{what}Gas"), row.Numbers($"{what}Titanium")];

    static int[] At(double[][] goods, int level) => Array.ConvertAll(goods, levels => levels.Length == 0 ? 0 : (int)levels[level - 1]);
}
