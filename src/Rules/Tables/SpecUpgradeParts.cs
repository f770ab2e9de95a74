namespace Foothold.Rules;

/// <summary>What equipment is upgraded with.</summary>
public abstract class SpecUpgradeParts
{
    public class Info(Json row)
    {
        public int id = row["id"].Int;
        public string? type = row.TextOrNone("type"), name = row.TextOrNone("name"), icon_name = row.TextOrNone("icon_name"), desc = row.TextOrNone("desc");
    }
}
