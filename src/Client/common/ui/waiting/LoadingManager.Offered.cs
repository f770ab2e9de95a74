namespace Foothold.Client.pell;

/// <summary>The village's waiting sign, by the name under which scenes ask for it.</summary>
public sealed class LoadingManager : Component
{
    public enum TYPE
    {
        NET,
        FILE,
    }

    /// <param name="canclick">What lies behind can still be touched.</param>
    public void Show(TYPE type, bool canclick) => UICommon.instance.OrNone()?.SetLoadingProgress(true, !canclick);

    public void Hide() => UICommon.instance.OrNone()?.SetLoadingProgress(false, false);
}
