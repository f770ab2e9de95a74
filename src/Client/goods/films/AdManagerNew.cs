namespace Foothold.Client;

/// <summary>Advertisements. There are none so far.</summary>
public static partial class AdManagerNew
{
    public static void ShowGenericVideoAd() { }
    public static void ShowAdmobInterstitialAd_m() { }
    public static void ShowBannerAd() { }
    public static void DestroyBannerView() { }
}
