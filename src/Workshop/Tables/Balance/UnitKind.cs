namespace Foothold.Workshop.Tables;

/// <summary>A unit while its row is being calculated, for laws and balance.</summary>
public sealed class UnitKind(Row row) : Fighter(row)
{
    public double AgainstBuildings { get; } = row.Number("tosteel");
    public int Size { get; } = row.Whole("unitSize");
    public int Levels { get; } = row.Whole("maxLevel");
    public int[] Parts { get; } = row.Ids("partsId");
    public double[] Research { get; } = row.Numbers("researchCost");

    /// <summary>The level of the academy or the laboratory required for each level.</summary>
    public double[] Needs { get; } = row.Numbers("techBuildingLv");
}
