namespace Foothold.Client;

public sealed partial class qz_tutorialmanager
{
    public static qz_tutorialmanager? _instance => instance;

    /// <summary>What the arrow points at, which is always the highlighted button or place.</summary>
    public SceneObject? guidArrowTarget => buttonTarget;

    public void SetArrowPosition(SceneObject? target)
    {
        if (target.Exists())
            buttonTarget = target;
    }

    /// <summary>Shows the adjutant with the words of the current step.</summary>
    public void ShowDialog(tutorialFunc then)
    {
        ShowDialog(Lang.Get(currentTutorial!.scriptKey));
        then();
    }

    /// <param name="time">Has no effect: the camera decides how long it takes.</param>
    /// <param name="then">Called once the camera has zoomed out; never if setZoom is false.</param>
    public void ForceCameraPosition(Vector3 position, float time, tutorialFunc? then, bool setZoom)
    {
        if (setZoom)
            ZoomOut(() => then?.Invoke());
        ForceCameraPosition(position, setZoom: false);
    }
}
