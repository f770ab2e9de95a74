namespace Foothold.Client;

/// <summary>A place to try tips from.</summary>
public sealed class Admobtest : Component
{
    public void Caller() => AppOpenAdManager.instance.OrNull()?.ShowAppOpenAd();
}
