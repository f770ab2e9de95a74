namespace Foothold.Client;

public sealed partial class UI_PopupUpgrade
{
    public enum PopupType
    {
        BuildingUpgrade,
    }

    public PopupType popupType => PopupType.BuildingUpgrade;
}
