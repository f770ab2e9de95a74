namespace Foothold.Client;

/// <summary>Asks for permissions on a phone. The game needs none, so this object removes itself at once.</summary>
public sealed class qz_permmissionChecker : Component
{
    public SceneObject? m_manualSettingGuide;
    public Action? onEnd;

    protected override void OnStarted()
    {
        m_manualSettingGuide?.Active = false;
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
