namespace Foothold.Client;

/// <summary>The fewest and the most gems that each way of earning them brings, according to the tables.</summary>
static class GemSources
{
    public static (int Least, int Most) Goals =>
        Gems(SpecAchievement.GetSpec().Values.SelectMany(goal => goal.grades).SelectMany(grade => SpecAchievement.Rewards(grade.rwdGIgrd)));

    public static (int Least, int Most) DailyGifts => Gems(SpecVars.GetVisitItems().Select(qz_attendanceChild.GiftOf));

    public static (int Least, int Most) Crates =>
        Gems(
            pell.SpecAdmobRewardList.GetInfo()
                .Values.SelectMany(crate => crate.rewards)
                .SelectMany(reward => (Goods[])[Goods.Read(reward.id, reward.min), Goods.Read(reward.id, reward.max)])
        );

    public static (int Least, int Most) Season => Gems(SpecSeasonRwd.Prizes);

    public static (int Least, int Most) Clearing => (0, Rules.Clearing.MaxGems);

    static (int Least, int Most) Gems(IEnumerable<Goods> paid)
    {
        int[] gems = [.. paid.Where(one => one is { Kind: GoodsKind.Resource, Number: Goods.Gems }).Select(one => one.Count)];
        return gems.Length > 0 ? (gems.Min(), gems.Max()) : (0, 0);
    }
}
