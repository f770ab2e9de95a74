namespace Foothold.Client;

/// <summary>A row of a scene that lists the recorded battles of this machine, and shows one of them.</summary>
public sealed class qz_demolistitem : Component
{
    public string demoId = "";
    public SceneObject? idTag;
    public SceneObject? devMenu;

    public void SetDemoInfo(string demoId, int ind)
    {
        this.demoId = demoId;
        TFUtil.SetUiText(idTag?.Get<Label>(), $"{ind} Replay:{demoId}");
    }

    public void StartDemo()
    {
        qz_demomanager.ReplayPlay(demoId, false, null);
        devMenu.OrNone()?.Destroy();
    }
}
