namespace Foothold.Client.pell;

/// <summary>The village's waiting sign, under the name that scenes use.</summary>
public sealed class LoadingManager : Component
{
    public enum TYPE
    {
        NET,
        FILE,
    }

    /// <param name="canclick">Whether everything behind the sign can still be touched.</param>
    public void Show(TYPE type, bool canclick)
    {
        if (Enum.IsDefined(type))
            UICommon.instance.OrNull()?.SetLoadingProgress(true, !canclick);
    }

    public void Hide() => UICommon.instance.OrNull()?.SetLoadingProgress(false, false);
}
