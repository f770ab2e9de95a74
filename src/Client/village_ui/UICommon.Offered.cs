namespace Foothold.Client;

public sealed partial class UICommon
{
    public bool initialized => netLoading is not null;

    // The interface fits every screen shape by itself, so these have nothing to do

    public static void SetMiddleBlackActive(bool state) { }

    public static void SetFullWidgetSize(SceneObject one) { }

    public void SetRatioFlexible() { }
}
