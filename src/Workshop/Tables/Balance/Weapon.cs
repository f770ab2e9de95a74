namespace Foothold.Workshop.Tables;

/// <summary>What everything that fights has in common.</summary>
public abstract class Weapon(Row row)
{
    public Row Row => row;
    public int Id { get; } = row.Whole("id");
    public string Nation { get; } = row.Text("nation");
    public double[] Health { get; } = row.Numbers("hp");
    public double[] Damage { get; } = row.Numbers("dps");
    public double Near { get; } = row.Number("atkMinRange");
    public double Far { get; } = row.Number("atkMaxRange");

    /// <summary>What its damage to soldiers is multiplied with.</summary>
    public double AgainstMen { get; } = row.Number("toMan");
}
