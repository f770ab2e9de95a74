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

    /// <summary>Counts a deed that the game has noticed by itself; the server's next answer will confirm it.</summary>
    public void Count(Deed deed) => Record(deed, done => done + 1);

    /// <summary>Records how far the player has come, if the game has noticed it by itself.</summary>
    public void Reach(Deed deed, int total) => Record(deed, done => Math.Max(done, total));

    void Record(Deed deed, Func<long, long> count)
    {
        if (AchievementTable.Record(SpecAchievement.GetSpec(), data!.GoalProgress, deed, count))
            RaiseMerged("achieve_his");
    }

    public void QuestCheck() => LeftMenu.instance?.ShowQuests(CheckAchievementReward());
}
