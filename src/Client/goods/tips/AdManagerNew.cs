namespace Foothold.Client;

/// <summary>
/// Shows tips that cover the screen, but not too often. A tip has to be loaded first: if none is ready, the request only orders one
/// for the next time.
/// </summary>
public sealed partial class AdManagerNew : Component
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

    public void RequestInterstital() => Request(tip => interstitial = tip, RegisterEventHandlers);

    public void RequestInterstitalMoodSelection() => Request(tip => interstitial_m = tip, RegisterEventHandlers_m);

    void Request(Action<Interlude?> keep, Action<Interlude> register)
    {
        keep(null);
        TipStock.Request(
            this,
            tip =>
            {
                register(tip);
                keep(tip);
            }
        );
    }

    /// <summary>Orders the next tip for the end of a battle as soon as this one has been read.</summary>
    public void RegisterEventHandlers(Interlude tip)
    {
        tip.Closed += RequestInterstital;
        tip.Closed += Uncover;
    }

    /// <summary>Orders the next tip for the choice of a battle as soon as this one has been read.</summary>
    public void RegisterEventHandlers_m(Interlude tip)
    {
        tip.Closed += RequestInterstitalMoodSelection;
        tip.Closed += Uncover;
    }

    /// <summary>Shows a tip after a battle, if the last one was long enough ago.</summary>
    public void ShowGenericVideoAd()
    {
        if (Clock.Time - lastAdShowTime < adShowInterval * 60)
            return;
        ShowAdmobInterstitialAd();
        lastAdShowTime = (float)Clock.Time;
    }

    public void ShowAdmobInterstitialAd() => Show(ref interstitial, RequestInterstital);

    /// <summary>Shows a tip before the player chooses between campaign and raids.</summary>
    /// <param name="then">Called once the player has closed the tip, or immediately if there is none.</param>
    public void ShowAdmobInterstitialAd_m(Action? then = null)
    {
        var tip = interstitial_m;
        Show(ref interstitial_m, RequestInterstitalMoodSelection);
        if (tip is null)
            then?.Invoke();
        else
            tip.Closed += then;
    }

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

    /// <summary>Covers the screen, and makes sure that the tip for returning players doesn't appear on top.</summary>
    static void Cover(Interlude interlude)
    {
        if (AppOpenAdManager.instance.OrNull() is { } opening)
            opening.isAdShown = false;
        interlude.Show();
    }

    /// <summary>Allows the tip for returning players again, because nothing covers the screen any more.</summary>
    static void Uncover() => AppOpenAdManager.instance.OrNull()?.AppOpenAdShow();

    /// <summary>Shows the film of the truck that brings a gift crate. It is part of the game, so it is always available.</summary>
    /// <param name="action">Called when the truck has arrived, but not if the player closes the film early.</param>
    public void ShowRewardedVideAdGeneric(int crate, Action action)
    {
        var film = new Interlude(film => UI_Manager.inst!.Open<pell.Delivery>(pell.Delivery.Template.Path)!.Play(crate, film.End));
        film.Earned += action;
        film.Closed += Uncover;
        Cover(film);
    }

    /// <summary>Shows a tip at the bottom of the screen, until it is removed with DestroyBannerView.</summary>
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
