namespace Foothold.Client;

public static partial class SpecSeasonRwd
{
    public sealed class Info(Json row) : PrizeRow(row);

    /// <summary>What a player gets at the end of a season: a picture's name, and how much of it.</summary>
    public sealed record PlayerReward(string? icon, int amt);

    static readonly SpecTable<Info[]> table = new("SpecSeasonRwd", json => TableReader.Rows(json, row => new Info(row)));

    /// <summary>What each rank brings.</summary>
    public static IEnumerable<Goods> Prizes => table.Content.Select(row => Goods.Read(row.prwd_tp ?? "", row.prwd_amt));

    public static PlayerReward GetPlayerReward(int rnk) =>
        Array.Find(table.Content, row => row.rnk == rnk) is { } row ? new(CheckRwd(row.prwd_tp ?? ""), row.prwd_amt) : new(null, 0);

    public static string? CheckRwd(string code) => new PopupIntelActive.SpyRewardItem(code).icon;
}
