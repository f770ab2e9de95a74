namespace Foothold.Client;

/// <summary>A mark that keeps a place free, and vanishes soon after somebody has come to it.</summary>
public sealed class Bg_Countdown : Component
{
    public float timer = 1, countReset;
    public SceneObject? landingObj, boundObj;
    public Visual? mesh;

    protected override void OnStarted() => (mesh, countReset) = (boundObj?.Get<Visual>(), timer);

    protected override void OnFrame()
    {
        if (mesh is null || !landingObj.Exists()) return;
        if (!landingObj.ActiveInTree)
        {
            if (mesh.Enabled) return;
            mesh.Enabled = true;
            Log.Debug("standby");
        }
        else if (mesh.Enabled && (timer -= Clock.FrameTime) < 0) (mesh.Enabled, timer) = (false, countReset);
    }
}
