namespace Foothold.Client;

/// <summary>What the platform offers beside the game: notices, attribution, facts about the device.</summary>
public sealed partial class qz_socialhandler : Component
{
    static qz_socialhandler? instance;
    public static qz_socialhandler? Instance => instance.OrNone();
    public static bool useTracking;

    public void AdbrixOneTimeExperiences(string name)
    {
        if (useTracking) Log.Debug("AdbrixOneTimeExperiences()");
    }

    public void ClearLocalNotification() { }
    public void ClearRemoteNotification() { }
    public string GET_TIMEZONE() => TimeZoneInfo.Local.StandardName;
}
