namespace Foothold.Client;

/// <summary>Screens register the buttons that the tutorial can point at.</summary>
public sealed partial class qz_tutorialmanager
{
    /// <summary>The registered buttons, by the names that steps use for them.</summary>
    public Dictionary<string, SceneObject> tutorialObject = [];

    /// <summary>
    /// Registers a button under a name. Each has only one name, and if several share a name, the newest counts.
    /// </summary>
    public void AddObject(SceneObject target, string key)
    {
        // These can't be pressed until the tutorial points at them
        if (isTutorialRunning && key is "UPGRADE_UNIT_NEW" or "UPGRADE_SHIP_NEW" && target.Get<Button>() is { } button)
            button.Interactable = false;
        // If several squads are of one kind, the tutorial points at the first
        if (key.StartsWith("SEND_UNIT_", StringComparison.Ordinal) && GetObject(key).Exists())
            return;
        foreach (var (old, _) in tutorialObject.Where(known => known.Value == target && known.Key != key).ToArray())
            tutorialObject.Remove(old);
        tutorialObject[key] = target;
    }

    public SceneObject? GetObject(string key) => tutorialObject.GetValueOrDefault(key).OrNull();

    /// <summary>Forgets the buttons of squads and campaigns, which are gone after a battle.</summary>
    public void EmptyReusableKey()
    {
        foreach (var key in tutorialObject.Keys.Where(IsOfBattle).ToArray())
            tutorialObject.Remove(key);
        skills.Active = true;

        static bool IsOfBattle(string key) =>
            key is "FIRST_CAMPAIGN" or "FIRST_CAMPAIGN_POPUP" or "PVE_BUTTON2" || key.Contains("SEND_UNIT") || key.Contains("MISSION_");
    }
}
