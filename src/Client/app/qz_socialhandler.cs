namespace Foothold.Client;

/// <summary>The platform's services: accounts, achievements, notifications, attribution, device details.</summary>
public sealed partial class qz_socialhandler : Component
{
    sealed class GameState
    {
        public bool isInit;
        public bool useTracking = true;
        public IPlatformPlayer? Player;
        public Func<IAppleAuthManager>? Apple;
    }

    public delegate void OnAuthenticationComplete(bool success);

    const double MinNotificationDelay = 60;
    static qz_socialhandler? instance => World.The<qz_socialhandler>();
    static ref bool isInit => ref World.Current.Of<GameState>().isInit;

    public static ref bool useTracking => ref World.Current.Of<GameState>().useTracking;

    /// <summary>The platform's account service. Set this and Apple when porting the game to a platform with accounts.</summary>
    public static ref IPlatformPlayer? Player => ref World.Current.Of<GameState>().Player;
    public static ref Func<IAppleAuthManager>? Apple => ref World.Current.Of<GameState>().Apple;

    public static qz_socialhandler? Instance => instance.OrNull();

    protected override void OnStarted()
    {
        Log.Debug("** Native SystemInfo __*");
        Log.Debug($"GET_TIMEZONE {GET_TIMEZONE()}");
    }

    public string GET_TIMEZONE() => TimeZoneInfo.Local.StandardName;

    public static long GetDeviceFreeSpace() => World.Current.Data.FreeSpace;

    public void SetUpIOS(OnAuthenticationComplete? completion)
    {
        if (Player is not { IsAuthenticated: false } player)
            completion?.Invoke(Player is not null);
        else
            player.Authenticate(success => completion?.Invoke(success));
    }

    /// <summary>Signs in with Google Play. On desktops this always fails, and says so at once.</summary>
    public void SetUpGooglePlay(OnAuthenticationComplete? completion)
    {
        Log.Debug("SetUpGooglePlay");
        World.Settings.SetInt("auto_sign_in", 0);
        completion?.Invoke(false);
    }

    public bool IsGoogleplayAuthenticated() => false;

    public void LogoutGooglePlay(OnAuthenticationComplete? completion) { }

    public void CheckAchieve() => Log.Debug("CheckAchieve");

    public void LoadAchievement(string id = "") => Log.Debug("LoadAchievement");

    public void SendAchievement(string id, double progress, Action? completion) => Log.Debug($"progress reporting : {id}");

    public void ClearLocalNotification() { }

    public void ClearRemoteNotification() { }

    public void InsertLocalNotification(string message, int typeKey, double delay)
    {
        if (World.Settings.GetInt("systemOption") == 1 || delay < MinNotificationDelay)
            return;
        Log.Debug($"{message},{typeKey},{delay} , {Clock.LocalNow.AddSeconds(delay).DateTime}");
    }

    public void SendAnalytics(string key) => Log.Debug($"Send Analytics {key}");

    public static void AdbrixInit()
    {
        if (isInit)
            return;
        isInit = true;
        Track("AdbrixInit()");
        AdbrixSetHandler();
    }

    public static void AdbrixSetHandler() => Track("AdbrixSetHandler()");

    public void AdbrixOneTimeExperiences(string name) => Track("AdbrixOneTimeExperiences()");

    public void AdbrixActivity(string name, string sub) => Track("AdbrixActivity()");

    public void AdbrixSetFBDeepLink() { }

    public void RetrieveIOSPushToken() { }

    static void Track(string line)
    {
        if (useTracking)
            Log.Debug(line);
    }
}
