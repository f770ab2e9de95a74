namespace Foothold.Client.pell;

public abstract class SpecAdmbbBoxList : Rules.SpecAdmbbBoxList
{
    static readonly SpecTable<Dictionary<int, Info>> table = new("SpecAdmobBoxList", Read);

    public static Dictionary<int, Info> GetInfo() => table.Content;

    public static Info? GetInfo(int admob_type) => table.Content.GetValueOrDefault(admob_type);
}

public abstract class SpecAdmobRewardList : Rules.SpecAdmobRewardList
{
    static readonly SpecTable<Dictionary<int, Info>> table = new("SpecAdmobRewardList", Read);

    public static Dictionary<int, Info> GetInfo() => table.Content;

    public static Info? GetInfo(int admob_type) => table.Content.GetValueOrDefault(admob_type);
}
