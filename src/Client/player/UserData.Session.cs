using System.Globalization;

namespace Foothold.Client;

/// <summary>Ends the session of players who were away for too long, and limits some windows to one appearance a day.</summary>
public sealed partial class UserData
{
    const int MaxAppearances = 3;

    /// <summary>When the player last left the game or came back to it.</summary>
    public double exitTime;

    protected override void OnPaused() => exitTime = TFUtil.Time();

    /// <summary>
    /// Logs players in again if they return after the session has expired, before anything stale reaches the server.
    /// </summary>
    protected override void OnResumed()
    {
        if (qz_socialhandler.Instance is { } platform)
        {
            platform.ClearLocalNotification();
            platform.ClearRemoteNotification();
        }
        var away = TFUtil.Time() - exitTime;
        exitTime = TFUtil.Time();
        Log.Debug($"away for {away:0.0} s");
        if (away <= LoginMng.logoutTimer)
            return;
        // In the village, an alert explains why they have to sign in again
        if (VillageCamera.instance.OrNull() is { } camera)
            camera.LogOut();
        else
            SceneMng.Instance.GoScene("Intro", false, 0);
    }

    public bool GetPopupProduct() => MayShowToday("productDay", "productCount");

    public bool GetPopupNews() => MayShowToday("popupnews_v0.1", "poupnewsCount_v0.1");

    bool MayShowToday(string dayKey, string countKey)
    {
        var settings = World.Settings;
        var today = Clock.LocalNow.ToString("dd", CultureInfo.InvariantCulture);
        var count = settings.GetInt(countKey);
        if (count == MaxAppearances || settings.GetText(dayKey) == today)
            return false;
        settings.SetText(dayKey, today);
        settings.SetInt(countKey, count + 1);
        return true;
    }

    public string GetUserTimeZone()
    {
        var zone = qz_socialhandler.Instance?.GET_TIMEZONE() ?? "";
        Log.Debug(zone);
        return zone;
    }
}
