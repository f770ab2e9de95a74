namespace Foothold.Client;

/// <summary>For callers that close the box themselves, or want their own values passed back with the answer.</summary>
public sealed partial class PopUp
{
    public delegate void onCompleteDele(Dictionary<string, string> values);
    public delegate bool onCompleteDeleBool(Dictionary<string, string> values);

    /// <summary>Closes the box like the back button; null if none is shown.</summary>
    public static OnCompleteDeleNoParams? onCancel => IsShown ? () => Leave() : null;

    public static SceneObject? ShowPopUp(int type, string msg, onCompleteDele? complete, Dictionary<string, string> values) =>
        Ask(type, msg, () => complete?.Invoke(values), "POPUP_CONFIRM")?.Object;

    public static SceneObject? ShowPopUpBool(int type, string msg, onCompleteDeleBool? complete, Dictionary<string, string> values) =>
        ShowPopUpBool(type, msg, () => complete?.Invoke(values) == true);
}
