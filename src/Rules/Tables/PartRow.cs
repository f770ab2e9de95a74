namespace Foothold.Rules;

/// <summary>A part that the parts factory makes from materials.</summary>
public class PartRow(Json row)
{
    public int id = row["id"].Int;
    public int need_0 = Need(row, "need_0");
    public int need_1 = Need(row, "need_1");
    public int need_2 = Need(row, "need_2");
    public int cost_time = row["cost_time"].Int;
    public int cost_gold = row["cost_gold"].Int;
    public int ref_lv = row["ref_lv"].Int;
    public int xp = row["xp"].Int;
    public string? name = row.TextOrNull("name");
    public string? icon_name = row.TextOrNull("icon_name");
    public string? need_count = row.TextOrNull("need_count");
    public string? desc = row.TextOrNull("desc");

    /// <summary>The materials needed to make the part.</summary>
    public IEnumerable<(int Material, int Count)> Needs =>
        ((int[])[need_0, need_1, need_2]).Zip(TableReader.Split(need_count ?? "0")).Where(need => need.First >= 0);

    /// <summary>Returns the number of a material; -1 for none, because there is a material 0.</summary>
    static int Need(Json row, string key) => row.Has(key) ? row[key].Int : -1;
}
