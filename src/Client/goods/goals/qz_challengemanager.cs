namespace Foothold.Client;

/// <summary>All goals, in display order.</summary>
public sealed partial class qz_challengemanager : Component
{
    public static qz_challengemanager? instance => World.The<qz_challengemanager>();

    public IReadOnlyDictionary<string, AchievementUnit> list => SpecAchievement.GetSpec();

    public AchievementUnit GetUnitByKey(string key) => list[key];
}
