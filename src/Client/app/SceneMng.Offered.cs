namespace Foothold.Client;

public sealed partial class SceneMng
{
    /// <summary>Changes the scene, and removes the cover for scenes that don't do so themselves.</summary>
    public void GoScene(string scene, bool prog, onCompleteDele complete, float alpha)
    {
        this.alpha = alpha;
        Begin(GoAndShow(scene, prog, complete));
    }

    IEnumerator<Wait> GoAndShow(string scene, bool prog, onCompleteDele complete)
    {
        yield return Run(GoLoading(scene, prog));
        HideLoadingUi(complete);
    }

    public void HideProgress() => loading.Object.Active = false;
}
