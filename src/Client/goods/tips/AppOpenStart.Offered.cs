namespace Foothold.Client;

/// <summary>Shows a single tip when a scene begins, as soon as there is one.</summary>
public sealed class AppOpenStart : Component
{
    Interlude? appOpenAd;
    bool isShowingAppOpenAd;

    public bool IsAppOpenAdAvailable => appOpenAd is not null && !isShowingAppOpenAd;

    protected override void OnStarted() => RequestAndLoadAppOpenAd();

    public void RequestAndLoadAppOpenAd() =>
        TipStock.Request(
            this,
            tip =>
            {
                appOpenAd = tip;
                ShowAppOpenAd();
            }
        );

    public void ShowAppOpenAd()
    {
        // No tip while a battle is slowed down or paused
        if (!IsAppOpenAdAvailable || Clock.Scale != 1)
            return;
        isShowingAppOpenAd = true;
        appOpenAd!.Show();
    }
}
