namespace Foothold.Client;

public sealed partial class WWWHelper
{
    /// <summary>Sends a request of any other room in its turn among the village actions.</summary>
    /// <param name="apiUrl">The path without a slash in front: "Clan/Create".</param>
    public static void PostQueue(string apiUrl, Json reqParam, UserData.dataComplete? _Callback, bool forceSync = true)
    {
        Log.Debug(apiUrl);
        UICommon.instance.OrNone()?.SetLoadingProgress(true, false);
        qz_tutorialmanager.tutorialWaitForNetwork = true;
        Log.Debug($"{Mask(reqParam.ToString())}");
        UserData.Enqueue(new()
        {
            type = UserData.LazyNetworkType.CUSTOM, apiUrl = $"{Talvo.ServerConfigure.GAME_SERVER_HOST}/{apiUrl}", data = reqParam, forceSync = forceSync, onEnd = _Callback,
        });
    }
}
