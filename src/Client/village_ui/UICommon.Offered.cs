namespace Foothold.Client;

public sealed partial class UICommon
{
    public bool initialized => netLoading is not null;

    /// <param name="title">"" for the usual one.</param>
    public static void ShowAlert(string title, string content, PopUp.OnCompleteDeleNoParams? okCB) =>
        PopUp.SetStrings(PopUp.ShowAlert(content, okCB), "", "", title);

    // The interface fits every screen shape by itself, so these have nothing to do

    public static void SetMiddleBlackActive(bool state) { }

    public static void SetFullWidgetSize(SceneObject one) { }

    public void SetRatioFlexible() { }
}
