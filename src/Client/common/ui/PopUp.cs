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
}
