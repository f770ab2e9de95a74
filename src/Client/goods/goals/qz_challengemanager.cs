namespace Foothold.Client;

/// <summary>All goals that there are, in the order in which they are shown.</summary>
public sealed class qz_challengemanager : Component
{
    public static qz_challengemanager? instance => World.The<qz_challengemanager>();

    public IReadOnlyDictionary<string, AchievementUnit> list => SpecAchievement.GetSpec();

    public AchievementUnit GetUnitByKey(string key) => list[key];
}
