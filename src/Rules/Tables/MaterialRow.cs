namespace Foothold.Rules;

/// <summary>A material from which the parts factory makes parts.</summary>
public class MaterialRow(Json row)
{
    public int id = row["id"].Int;
    public int cost_cash = row["cost_cash"].Int;
    public string? name = row.TextOrNull("name");
    public string? icon = row.TextOrNull("icon_name");
    public string? desc = row.TextOrNull("desc");
}
