namespace Foothold.Client;

/// <summary>Shows one film after the start of the game, as soon as there is one, and never another.</summary>
public sealed class AppOpenStart : Component
{
    public static AppOpenStart? instance;

    public bool isShowingAppOpenAd;
    public bool FirstTimeforeground = true;
    Interlude? appOpenAd;

    public bool IsAppOpenAdAvailable => !isShowingAppOpenAd && appOpenAd is not null;

    protected override void OnCreated() => instance ??= this;

    protected override void OnDestroyed()
    {
        if (instance == this)
            instance = null;
    }

    protected override void OnStarted() => RequestAndLoadAppOpenAd();

    public void RequestAndLoadAppOpenAd() =>
        FilmStock.Request(
            this,
            film =>
            {
                appOpenAd = film;
                if (FirstTimeforeground)
                    ShowAppOpenAd();
            }
        );

    public void ShowAppOpenAd()
    {
        FirstTimeforeground = false;
        if (!IsAppOpenAdAvailable)
            return;
        isShowingAppOpenAd = true;
        appOpenAd!.Show();
    }
}
