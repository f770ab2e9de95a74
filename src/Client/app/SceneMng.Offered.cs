namespace Foothold.Client;

public sealed partial class SceneMng
{
    public void GoScene(string scene, bool prog, onCompleteDele complete, float alpha)
    {
        GoScene(scene, prog, alpha);
        _callCompleteMethod = complete;
    }

    public void HideProgress() => loading.Object.Active = false;
}
