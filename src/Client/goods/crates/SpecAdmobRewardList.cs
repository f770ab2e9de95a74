namespace Foothold.Client.pell;

public abstract class SpecAdmobRewardList : CrateContentTable
{
    public sealed class Info(Json row) : CrateContentRow(row);

    static readonly SpecTable<Dictionary<int, Info>> table = new(
        "SpecAdmobRewardList",
        json => TableReader.ById(json, row => new Info(row))
    );

    public static Dictionary<int, Info> GetInfo() => table.Content;

    public static Info? GetInfo(int admob_type) => table.Content.GetValueOrDefault(admob_type);
}
