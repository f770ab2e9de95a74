namespace Foothold.Client;

/// <summary>Waiting signs, dialogs and visits: what all screens of the village share.</summary>
public sealed partial class UICommon : Component
{
    public const string UI_FINAL = "UI/Final/", BUILDING_EQUIP_KEY = "epuipStat";

    public static UICommon? instance;

    public void SetLoadingProgress(bool type, bool noTouch) { }
}
