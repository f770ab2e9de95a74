namespace Foothold.Client;

/// <summary>The tip for players returning to the game, if there is one and nothing else covers the screen.</summary>
public sealed partial class AppOpenAdManager : Component
{
    sealed class GameState
    {
        public bool CanShowAppOpen = true;
    }

    const double FirstDelay = 0.3;
    const double NextDelay = 1;
    public static readonly TimeSpan APPOPEN_TIMEOUT = TimeSpan.FromHours(4);

    public static AppOpenAdManager? instance => World.The<AppOpenAdManager>();
    public static ref bool CanShowAppOpen => ref World.Current.Of<GameState>().CanShowAppOpen;

    /// <summary>Whether a tip may be shown, because nothing else covers the screen.</summary>
    public bool isAdShown = true;
    public bool FirstTimeOpen = true;
    Interlude? appOpenAd;
    DateTimeOffset appOpenExpireTime;

    public bool IsAppOpenAdAvailable => appOpenAd is not null && Clock.LocalNow < appOpenExpireTime;

    protected override void OnStarted() => RequestAndLoadAppOpenAd();

    public void RequestAndLoadAppOpenAd() =>
        TipStock.Request(
            this,
            tip =>
            {
                appOpenAd = tip;
                appOpenExpireTime = Clock.LocalNow + APPOPEN_TIMEOUT;
                tip.Closed += RequestAndLoadAppOpenAd;
                if (!FirstTimeOpen)
                    return;
                FirstTimeOpen = false;
                CallAfter(FirstDelay, ShowAppOpenAd);
            }
        );

    public void ShowAppOpenAd()
    {
        if (!IsAppOpenAdAvailable)
        {
            FirstTimeOpen = false;
            RequestAndLoadAppOpenAd();
        }
        // No tip while a battle is slowed down or paused
        else if (isAdShown && Clock.Scale == 1)
        {
            var tip = appOpenAd!;
            appOpenAd = null;
            tip.Show();
        }
    }

    protected override void OnResumed()
    {
        if (CanShowAppOpen)
            ShowAppOpenAd();
    }

    /// <summary>Called when something else no longer covers the screen: allows a tip again after a moment.</summary>
    public void AppOpenAdShow() => CallAfter(NextDelay, setAdShowFalse);

    /// <summary>Allows a tip again.</summary>
    public void setAdShowFalse() => isAdShown = true;
}
