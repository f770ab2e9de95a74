namespace Foothold.Client;

/// <summary>A row in a scene's own list of the replays on this machine. Pressing it starts the replay.</summary>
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
        devMenu.OrNull()?.Destroy();
    }
}
