namespace Foothold.Client;

public sealed partial class UICommon
{
    public bool initialized => netLoading is not null;

    // What screens of another shape would need

    public static void SetMiddleBlackActive(bool state) { }

    public static void SetFullWidgetSize(SceneObject one) { }

    public void SetRatioFlexible() { }
}
