namespace Foothold.Client.pell;

/// <summary>The film that rewards anyone who watches it to the end, without the window of crates.</summary>
public sealed class AdmobDefault : MonoSingleton<AdmobDefault>
{
    /// <summary>Always true: the film is part of the game.</summary>
    public bool GetLoaded() => true;

    public void Init() => LoadRewardAd();

    public void LoadRewardAd() => AdManagerNew.instance.OrNull()?.RequestRewardVideo();

    public void Reload() => LoadRewardAd();

    public void Show(Action action) => AdManagerNew.instance.OrNull()?.ShowAdmobRewarded(action);
}
