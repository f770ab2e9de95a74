namespace Foothold.Client;

/// <summary>The achievements, once they are set up.</summary>
public sealed partial class qz_challengemanager : Component
{
    public static qz_challengemanager? _instance;
    public readonly Dictionary<string, AchievementUnit> list = [];

    public AchievementUnit? GetUnitByKey(string key) => list.GetValueOrDefault(key);
}

/// <summary>One achievement and its grades.</summary>
public sealed partial class AchievementUnit
{
    public readonly List<AchievementSubUnit> subs = [];

    /// <summary>The grade of this rank, or the first one.</summary>
    public AchievementSubUnit? GetSubUnitByRank(int rank) => subs.Find(sub => sub.grade == rank) ?? subs.FirstOrDefault();
}

public sealed partial class AchievementSubUnit
{
    public int grade, count;
}
