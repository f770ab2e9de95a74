namespace Foothold.Rules;

public abstract class SpecMaterial
{
    public class Info(Json row)
    {
        public int id = row["id"].Int;
        public int cost_cash = row["cost_cash"].Int;
        public string? name = row.TextOrNone("name");
        public string? icon = row.TextOrNone("icon_name");
        public string? desc = row.TextOrNone("desc");
    }
}
