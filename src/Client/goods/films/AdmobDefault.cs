namespace Foothold.Client.pell;

/// <summary>Keeps a film at hand that pays whoever sees its end, and says when there is one.</summary>
public sealed class AdmobDefault : MonoSingleton<AdmobDefault>
{
    public event Action? loadComplete;
    public event Action? rewordAction;
    Interlude? rewardedAd;

    public bool isLoaded => rewardedAd is not null;

    /// <summary>The last one was seen to its end.</summary>
    public bool isEarnedReward { get; private set; }

    protected override void OnEnabled() => LoadRewardAd();

    public void LoadRewardAd()
    {
        rewardedAd = null;
        FilmStock.Request(
            this,
            film =>
            {
                rewardedAd = film;
                film.Closed += LoadRewardAd;
                film.Closed += () => rewordAction?.Invoke();
                loadComplete?.Invoke();
            }
        );
    }

    /// <param name="action">Runs when it has been seen. If there is none yet, one is ordered and nothing else happens.</param>
    public void Show(Action? action)
    {
        isEarnedReward = false;
        if (rewardedAd is not { } film)
        {
            LoadRewardAd();
            return;
        }
        film.Earned += () =>
        {
            isEarnedReward = true;
            action?.Invoke();
        };
        film.Show();
    }
}
