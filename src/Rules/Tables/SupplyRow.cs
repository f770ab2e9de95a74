namespace Foothold.Rules;

/// <summary>What equipment is upgraded with.</summary>
public class SupplyRow(Json row)
{
    public int id = row["id"].Int;
    public string? type = row.TextOrNone("type");
    public string? name = row.TextOrNone("name");
    public string? icon_name = row.TextOrNone("icon_name");
    public string? desc = row.TextOrNone("desc");
}
