using System.Globalization;

namespace Foothold.Client;

/// <summary>How long one may be away, and what is shown only once a day.</summary>
public sealed partial class UserData
{
    const int ShownAtMost = 3;

    /// <summary>When the game was last left or come back to.</summary>
    public double exitTime;

    protected override void OnPaused() => exitTime = TFUtil.Time();

    /// <summary>Who comes back after the session has ended logs in again, before anything stale reaches the server.</summary>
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
        // In the village an alert tells him why he has to sign in again
        if (VillageCamera.instance.OrNone() is { } camera)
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
        if (count == ShownAtMost || settings.GetText(dayKey) == today)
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
