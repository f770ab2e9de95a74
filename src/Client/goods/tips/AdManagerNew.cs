namespace Foothold.Client;

/// <summary>
/// Decides when something may cover the screen, and when that would be too much. The first request only orders a tip; nothing
/// waits for one, and nothing is said if there is none.
/// </summary>
public sealed class AdManagerNew : Component
{
    /// <summary>Minutes between two tips after battles.</summary>
    const int adShowInterval = 5;

    public static AdManagerNew? instance => World.The<AdManagerNew>();

    float lastAdShowTime;
    Interlude? interstitial;
    Interlude? interstitial_m;
    pell.TipStrip? _bannerView;

    protected override void OnCreated() => Initialization();

    public void Initialization()
    {
        RequestInterstital();
        RequestInterstitalMoodSelection();
    }

    public void RequestInterstital() => Request(tip => interstitial = tip, RequestInterstital);

    public void RequestInterstitalMoodSelection() => Request(tip => interstitial_m = tip, RequestInterstitalMoodSelection);

    /// <summary>Once a tip has been read, the next one is ordered.</summary>
    void Request(Action<Interlude?> keep, Action next)
    {
        keep(null);
        TipStock.Request(
            this,
            tip =>
            {
                tip.Closed += next;
                tip.Closed += () => AppOpenAdManager.instance.OrNull()?.AppOpenAdShow();
                keep(tip);
            }
        );
    }

    /// <summary>After a battle, but not after every battle.</summary>
    public void ShowGenericVideoAd()
    {
        if (Clock.Time - lastAdShowTime < adShowInterval * 60)
            return;
        ShowAdmobInterstitialAd();
        lastAdShowTime = (float)Clock.Time;
    }

    public void ShowAdmobInterstitialAd() => Show(ref interstitial, RequestInterstital);

    /// <summary>Before a campaign or a raid is selected.</summary>
    public void ShowAdmobInterstitialAd_m() => Show(ref interstitial_m, RequestInterstitalMoodSelection);

    static void Show(ref Interlude? tip, Action order)
    {
        if (tip is not { } ready)
        {
            order();
            return;
        }
        tip = null;
        Cover(ready);
    }

    /// <summary>Never two at a time.</summary>
    static void Cover(Interlude interlude)
    {
        if (AppOpenAdManager.instance.OrNull() is { } opening)
            opening.isAdShown = false;
        interlude.Show();
    }

    /// <summary>The truck brings a crate in a short film. The film is the game's own, so there is always one.</summary>
    /// <param name="action">Called when it has arrived. Players who don't wait get nothing.</param>
    public void ShowRewardedVideAdGeneric(int crate, Action action)
    {
        var film = new Interlude(film => UI_Manager.inst!.Open<pell.Delivery>(pell.Delivery.Template.Path)!.Play(crate, film.End));
        film.Earned += action;
        film.Closed += () => AppOpenAdManager.instance.OrNull()?.AppOpenAdShow();
        Cover(film);
    }

    /// <summary>A tip at the bottom of the screen, for as long as a screen wants it.</summary>
    public void ShowBannerAd()
    {
        if (TipStock.HasPages && !_bannerView.Exists())
            CreateBannerView();
    }

    public void CreateBannerView()
    {
        DestroyBannerView();
        _bannerView = pell.TipStrip.Template.Make<pell.TipStrip>();
    }

    public void DestroyBannerView()
    {
        _bannerView.OrNull()?.Object.Destroy();
        _bannerView = null;
    }
}
