namespace Foothold.Rules;

public abstract class SpecMaterial
{
    public class Info(Json row)
    {
        public int id = row["id"].Int, cost_cash = row["cost_cash"].Int;
        public string? name = row.TextOrNone("name"), icon = row.TextOrNone("icon_name"), desc = row.TextOrNone("desc");
    }
}
