namespace Foothold.Client;

/// <summary>Leads new players through their first steps.</summary>
public sealed partial class qz_tutorialmanager : Component
{
    public delegate void FrameDelayedTutorial();

    public static qz_tutorialmanager? instance;
    public static bool tutorialWaitForNetwork, isTutorialRunning, playIntro;
    public FrameDelayedTutorial? fdtr;

    /// <summary>Makes a part of the interface known under the key of the step that points at it.</summary>
    public void AddObject(SceneObject one, string key) { }
}
