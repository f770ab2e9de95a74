namespace Foothold.Rules;

public class MaterialRow(Json row)
{
    public int id = row["id"].Int;
    public int cost_cash = row["cost_cash"].Int;
    public string? name = row.TextOrNone("name");
    public string? icon = row.TextOrNone("icon_name");
    public string? desc = row.TextOrNone("desc");
}
