namespace Foothold.Client;

public sealed partial class WWWHelper
{
    /// <summary>Lets the player carry on while the next request is under way.</summary>
    public static void LoadingCanTouch()
    {
        Log.Debug("::LoadingCanTouch::");
        cantouch = true;
    }

    /// <summary>Adds a line of the caller's own to the request log.</summary>
    public static void SaveLog(string txt) => LogAnswer("", txt);
}
