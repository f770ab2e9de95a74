namespace Foothold.Client;

/// <summary>The login scene, from the data files to the village.</summary>
public sealed partial class LoginMng : Component
{
    public static LoginMng? inst;

    /// <summary>Real time at which the last server time came.</summary>
    public static double atReceiveServerTime;

    /// <summary>How long one may be away before the login runs again, in seconds.</summary>
    public static float logoutTimer = 300;

    public SceneObject? canvas;

    public static void ShowLoadingCircle() { }
}
