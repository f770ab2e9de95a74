namespace Foothold.Client;

/// <summary>The message box of the whole game. One is shown at a time.</summary>
public sealed partial class PopUp : Component
{
    public delegate void OnCompleteDeleNoParams();

    public static bool IsShown => false;

    public static SceneObject? ShowAlert(string msg, OnCompleteDeleNoParams? complete = null)
    {
        Log.Debug("_msg : " + msg);
        return null;
    }

    public static SceneObject? ShowPopUpWithOKCANCEL(int type, string msg, OnCompleteDeleNoParams? complete, OnCompleteDeleNoParams? cancel, SceneObject? additional = null) => null;

    public static void SetStrings(SceneObject pop, string okay, string nope, string title) { }
}
