namespace Foothold.Client;

public abstract class SpecAchievement : Rules.SpecAchievement
{
    static readonly SpecTable<Dictionary<string, AchievementUnit>> table = new("SpecAchievement", Read);
    static readonly SpecTable<Dictionary<string, Goods[]>> rewards = new("SpecRewardList", ReadRewards);

    public static Dictionary<string, AchievementUnit> GetSpec() => table.Content;

    /// <summary>What a list of rewards pays.</summary>
    public static Goods[] Rewards(string key) => rewards.Content.GetValueOrDefault(key, []);
}
