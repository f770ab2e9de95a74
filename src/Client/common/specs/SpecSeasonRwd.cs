namespace Foothold.Client;

public static partial class SpecSeasonRwd
{
    public sealed class Info(Json row) : PrizeRow(row);

    /// <summary>A player's reward at the end of a season: the name of its icon, and the amount.</summary>
    public sealed record PlayerReward(string? icon, int amt);

    static readonly SpecTable<Info[]> table = new("SpecSeasonRwd", json => TableReader.Rows(json, row => new Info(row)));

    /// <summary>The prize for each rank.</summary>
    public static IEnumerable<Goods> Prizes => table.Content.Select(row => Goods.Read(row.prwd_tp ?? "", row.prwd_amt));

    public static PlayerReward GetPlayerReward(int rnk) =>
        Array.Find(table.Content, row => row.rnk == rnk) is { } row ? new(CheckRwd(row.prwd_tp ?? ""), row.prwd_amt) : new(null, 0);

    public static string? CheckRwd(string code) => new PopupIntelActive.SpyRewardItem(code).icon;
}
