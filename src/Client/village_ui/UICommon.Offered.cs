namespace Foothold.Client;

/// <summary>What screens of another shape would need.</summary>
public sealed partial class UICommon
{
    public static void SetMiddleBlackActive(bool state) { }

    public static void SetFullWidgetSize(SceneObject one) { }

    public void SetRatioFlexible() { }
}
