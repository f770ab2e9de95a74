namespace Foothold.Client.RegionalStore;

/// <summary>The regional publisher's store on a phone. On desktops there is none.</summary>
public static class StoreUtil
{
    public static void RateUsAction() => Log.Debug("rateUsAction");
}
