namespace Foothold.Client;

/// <summary>A marker that reserves a boat's place, and disappears shortly after the boat has come back.</summary>
public sealed class Bg_Countdown : Component
{
    public float timer = 1;
    public float countReset;
    public SceneObject? landingObj;
    public SceneObject? boundObj;
    public Visual? mesh;

    protected override void OnStarted()
    {
        mesh = boundObj?.Get<Visual>();
        countReset = timer;
    }

    protected override void OnFrame()
    {
        if (mesh is null || !landingObj.Exists())
            return;
        if (!landingObj.ActiveInTree)
        {
            if (mesh.Enabled)
                return;
            mesh.Enabled = true;
            Log.Debug("standby");
        }
        else if (mesh.Enabled && (timer -= Clock.FrameTime) < 0)
        {
            mesh.Enabled = false;
            timer = countReset;
        }
    }
}
