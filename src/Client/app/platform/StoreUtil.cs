namespace Foothold.Client.RegionalStore;

/// <summary>The regional publisher's store on a phone. Here there is none.</summary>
public static class StoreUtil
{
    public static void RateUsAction() => Log.Debug("rateUsAction");
}
