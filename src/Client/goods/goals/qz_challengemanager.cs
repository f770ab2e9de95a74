#pragma warning disable CS8981 // The player's state knows it by this name
namespace Foothold.Client;

/// <summary>All goals that there are, in the order in which they are shown.</summary>
public sealed class qz_challengemanager : Component
{
    public static qz_challengemanager? _instance;
    public static qz_challengemanager? instance => _instance;

    public IReadOnlyDictionary<string, AchievementUnit> list => SpecAchievement.GetSpec();

    protected override void OnCreated() => _instance = this;

    protected override void OnDestroyed()
    {
        if (_instance == this)
            _instance = null;
    }

    public AchievementUnit? GetUnitByKey(string key) => list.GetValueOrDefault(key);
}
