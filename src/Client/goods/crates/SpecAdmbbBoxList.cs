namespace Foothold.Client.pell;

public static class SpecAdmbbBoxList
{
    public sealed class Info(Json row) : CrateRow(row);

    static readonly SpecTable<Dictionary<int, Info>> table = new("SpecAdmobBoxList", json => TableReader.ById(json, row => new Info(row)));

    public static Dictionary<int, Info> GetInfo() => table.Content;

    public static Info? GetInfo(int admob_type) => table.Content.GetValueOrDefault(admob_type);
}
