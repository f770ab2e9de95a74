namespace Foothold.Client;

public static class SpecAchievement
{
    static readonly SpecTable<Dictionary<string, AchievementUnit>> table = new("SpecAchievement", AchievementTable.Read);
    static readonly SpecTable<Dictionary<string, Goods[]>> rewards = new("SpecRewardList", AchievementTable.ReadRewards);

    public static Dictionary<string, AchievementUnit> GetSpec() => table.Content;

    /// <summary>Returns the rewards in a list.</summary>
    public static Goods[] Rewards(string key) => rewards.Content.GetValueOrDefault(key, []);
}
