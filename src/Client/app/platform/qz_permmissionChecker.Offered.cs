namespace Foothold.Client;

/// <summary>Where a phone would ask for its permissions. None are needed, so it goes at once.</summary>
public sealed class qz_permmissionChecker : Component
{
    public Button? m_requestButton;
    public Button? m_settingsButton;
    public SceneObject? m_manualSettingGuide;
    public Action? onEnd;

    protected override void OnStarted()
    {
        if (m_manualSettingGuide is not null)
            m_manualSettingGuide.Active = false;
        Run(End());
    }

    IEnumerator<Wait> End()
    {
        yield return Wait.EndOfFrame;
        onEnd?.Invoke();
        Object.Destroy();
    }

    public void OpenPermission() { }

    public void OnSettings() { }

    public void OnQuit() => World.Quit();
}
