namespace Foothold.Client;

/// <summary>For developers: shows a tip, to try it out.</summary>
public sealed class Admobtest : Component
{
    public void Caller() => AppOpenAdManager.instance.OrNull()?.ShowAppOpenAd();
}
