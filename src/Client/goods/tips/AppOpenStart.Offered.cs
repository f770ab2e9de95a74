namespace Foothold.Client;

/// <summary>Shows a tip when a scene begins.</summary>
public sealed class AppOpenStart : Component
{
    public bool IsAppOpenAdAvailable => AppOpenAdManager.instance.OrNull()?.IsAppOpenAdAvailable == true;

    protected override void OnStarted() => ShowAppOpenAd();

    public void RequestAndLoadAppOpenAd() => AppOpenAdManager.instance.OrNull()?.RequestAndLoadAppOpenAd();

    public void ShowAppOpenAd() => AppOpenAdManager.instance.OrNull()?.ShowAppOpenAd();
}
