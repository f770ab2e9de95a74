namespace Foothold.Client;

/// <summary>For developers: a recorded battle of this machine.</summary>
public sealed class qz_demolistitem : Component
{
    public string demoId = "";
    public SceneObject? idTag;
    public SceneObject? devMenu;

    public void SetDemoInfo(string demoId, int ind)
    {
        this.demoId = demoId;
        if (idTag?.Get<Label>() is { } label)
            label.Text = $"{ind} Replay:{demoId}";
    }

    public void StartDemo()
    {
        qz_demomanager.ReplayPlay(demoId, false, null);
        devMenu.OrNone()?.Destroy();
    }
}
