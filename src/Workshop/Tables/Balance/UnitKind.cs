namespace Foothold.Workshop.Tables;

/// <summary>A unit while its row is being worked out, for laws and balance.</summary>
public sealed class UnitKind(Row row) : Weapon(row)
{
    public Target Target { get; } =
        row.Text("attribute") switch
        {
            "Man" => Target.Men,
            "Ac" => Target.Cars,
            _ => Target.Tanks,
        };
    public string Weapon { get; } = row.Text("weaponType");
    public double AgainstBuildings { get; } = row.Number("tosteel");
    public double Speed { get; } = row.Number("moveSpeed");
    public int Size { get; } = row.Whole("unitSize");
    public int Levels { get; } = row.Whole("maxLevel");
    public int[] Parts { get; } = row.Ids("partsId");
    public double[] Training { get; } = row.Numbers("trainCost");
    public double[] Research { get; } = row.Numbers("researchCost");

    /// <summary>Level of the academy or the laboratory that each level needs.</summary>
    public double[] Needs { get; } = row.Numbers("techBuildingLv");
    public bool Jumps { get; } = row.Number("parachute") > 0;
    public bool IsInfantry { get; } = row.Text("techType") == "Academy";

    readonly double[][] counts = [row.Numbers("p_cnt1"), row.Numbers("p_cnt2")];

    /// <summary>The parts that the step from a level to the next one takes.</summary>
    public IEnumerable<(int Part, int Count)> PartsFrom(int level) => Parts.Select((part, slot) => (part, (int)counts[slot][level]));
}
