namespace Foothold.Rules;

/// <summary>A supply for upgrading equipment.</summary>
public class SupplyRow(Json row)
{
    public int id = row["id"].Int;
    public string? type = row.TextOrNull("type");
    public string? name = row.TextOrNull("name");
    public string? icon_name = row.TextOrNull("icon_name");
    public string? desc = row.TextOrNull("desc");
}
