namespace Foothold.Client;

/// <summary>All goals that there are, in the order in which they are shown.</summary>
public sealed class qz_challengemanager : Component
{
    public static qz_challengemanager? instance;

    public IReadOnlyDictionary<string, AchievementUnit> list => SpecAchievement.GetSpec();

    protected override void OnCreated() => instance = this;

    protected override void OnDestroyed()
    {
        if (instance == this)
            instance = null;
    }

    public AchievementUnit GetUnitByKey(string key) => list[key];
}
