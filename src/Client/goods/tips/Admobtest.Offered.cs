namespace Foothold.Client;

/// <summary>For trying out the tips.</summary>
public sealed class Admobtest : Component
{
    public void Caller() => AppOpenAdManager.instance.OrNull()?.ShowAppOpenAd();
}
