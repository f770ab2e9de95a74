namespace Foothold.Client;

/// <summary>The player's progress towards the goals, and the rewards ready to collect.</summary>
public sealed partial class UserData
{
    public Json GetAchievementRewardByKey(string _key) => data!.GoalRewards["r" + _key];

    public Json GetAchievementHistoryByKey(string _key) => data!.GoalProgress["a" + _key];

    /// <summary>How many achievements have a reward waiting.</summary>
    public int CheckAchievementReward()
    {
        if (qz_challengemanager.instance.OrNull() is not { } goals)
            return 0;
        var waiting = 0;
        foreach (var (key, goal) in goals.list)
        {
            var claimed = GetAchievementRewardByKey(key).Int;
            if (claimed < AchievementUnit.HighestGrade && GetAchievementHistoryByKey(key).Int >= goal.GetSubUnitByRank(claimed + 1).count)
                waiting++;
        }
        return waiting;
    }

    public void QuestCheck() => LeftMenu.instance?.ShowQuests(CheckAchievementReward());
}
