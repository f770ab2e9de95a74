using System.Collections.Frozen;

namespace Foothold.Client;

/// <summary>The connection to a phone's system. On desktops it does nothing.</summary>
public sealed class qz_AndroidExtension : Component
{
    sealed class GameState
    {
        public string countryCode = "KR";
        public bool isFacebookLogined;
    }

    public static qz_AndroidExtension? instance => World.The<qz_AndroidExtension>();
    public static ref string countryCode => ref World.Current.Of<GameState>().countryCode;
    public static readonly FrozenDictionary<string, int> countryCodeToOrder = new Dictionary<string, int>
    {
        ["ko"] = 2,
        ["en"] = 3,
        ["ja"] = 8,
        ["de"] = 10,
    }.ToFrozenDictionary();
    public static ref bool isFacebookLogined => ref World.Current.Of<GameState>().isFacebookLogined;

    public bool IsPermissionGranted() => Say("IsPermissionGranted", false);

    public bool IsNeedPermissionManualSettings() => Say("IsNeedPermissionManualSettings", false);

    public string GetNeededPermissionsInfo() => Say("GetNeededPermissionsInfo", "");

    public void RequestPermissions() => Log.Debug("RequestPermissions");

    public void OpenApplicationSettings() => Log.Debug("OpenApplicationSettings");

    public static void SendFirebaseLog(string name) => Log.Debug($"Firebase LogEvent Sent : {name}");

    public static void SendFirebaseLog(string name, string parameter, string value) =>
        Log.Debug($"Firebase LogEvent Sent : {name} , {parameter} , {value}");

    public int GetCountryOrder() => 2;

    public void FaceBookInit() { }

    public void InitFirebasePush() { }

    public void FacebookAuth() { }

    public void SetFacebookDeepLinkCallback() { }

    public void SendAdjustLog(string token) { }

    static T Say<T>(string line, T answer)
    {
        Log.Debug(line);
        return answer;
    }
}
