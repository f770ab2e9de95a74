namespace Foothold.Client;

public abstract class SpecSteal : Rules.SpecSteal
{
    static readonly SpecTable<List<Info>> table = new("SpecPvpSteal", json => [.. Read(json)]);

    public static void Init() => _ = table.Content;

    public static Info? GetInfo(int specid, int lv) => table.Content.Find(row => row.id == specid && row.lv == lv);
}
