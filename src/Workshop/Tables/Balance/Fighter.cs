namespace Foothold.Workshop.Tables;

/// <summary>What all fighting units and buildings have in common.</summary>
public abstract class Fighter(Row row)
{
    public Row Row => row;
    public int Id { get; } = row.Whole("id");
    public string Nation { get; } = row.Text("nation");
    public double[] Health { get; } = row.Numbers("hp");
    public double[] Damage { get; } = row.Numbers("dps");
    public double MinRange { get; } = row.Number("atkMinRange");
    public double MaxRange { get; } = row.Number("atkMaxRange");

    /// <summary>The weapon's damage multiplier against soldiers.</summary>
    public double AgainstMen { get; } = row.Number("toMan");
}
