namespace Foothold.Client;

public static class SpecSteal
{
    public sealed class Info(Json row) : LootRow(row);

    static readonly SpecTable<Info[]> table = new("SpecPvpSteal", json => TableReader.Groups(json, row => new Info(row)));

    public static void Init() => _ = table.Content;

    public static Info? GetInfo(int specid, int lv) => Array.Find(table.Content, row => row.id == specid && row.lv == lv);
}
