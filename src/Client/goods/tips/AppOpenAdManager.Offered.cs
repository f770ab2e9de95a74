namespace Foothold.Client;

public sealed partial class AppOpenAdManager
{
    /// <summary>Lets the game continue at its normal speed after a tip.</summary>
    public void OnClose() => Clock.Scale = 1;

    /// <summary>Discards the tip that is waiting to be shown.</summary>
    public void DestroyAppOpenAd() => appOpenAd = null;
}
