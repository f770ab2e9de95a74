namespace Foothold.Client;

/// <summary>Leads new players through their first steps.</summary>
public sealed partial class qz_tutorialmanager : Component
{
    public delegate void FrameDelayedTutorial();

    public static qz_tutorialmanager? instance;
    public static bool tutorialWaitForNetwork, isTutorialRunning, playIntro, lockScreen;
    public FrameDelayedTutorial? fdtr;
    /// <summary>The player's troops in the opening battle, and how many more hits and losses its next step waits for.</summary>
    public readonly List<UnitBattle> runningUnits = [];
    public int unitHitCheck, unitDeadCheck;

    /// <summary>Makes a part of the interface known under the key of the step that points at it.</summary>
    public void AddObject(SceneObject one, string key) { }

    /// <summary>Goes on if this is what the present step waits for.</summary>
    public void CheckTutorial(string key, bool force) { }
    public void CheckIntro() { }
    public void TriggerNextTutorial() { }
    public void TriggerOnce() { }
    public void KillSpecificUnits(int from, int to) { }
    public void EmptyReusableKey() { }
    public void ShowExit(bool show) { }
    public bool ResumeTutorial() => false;
}
