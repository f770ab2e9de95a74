namespace Foothold.Client;

/// <summary>The kind of device and the shop the game came from, as determined at the first start.</summary>
public static class GamePlatform
{
    public const int GlobalMarket = 12;
    public const int RegionalMarket = 14;

    public sealed record Info(string platform_type, string platform_user_id, int os_type, int current_market, string country);

    public static int Market => Talvo.ServerConfigure.s_isMenaMarket ? RegionalMarket : GlobalMarket;

    public static Info GetPlat()
    {
        var settings = World.Current.Settings;
        if (settings.GetText("platform_type").Length == 0)
            SetPlatform(new("AN", settings.DeviceId, 0, Market, "KR"));
        return new(
            settings.GetText("platform_type"),
            settings.GetText("platform_user_id"),
            settings.GetInt("os_type"),
            settings.GetInt("current_market"),
            settings.GetText("country")
        );
    }

    public static void SetPlatform(Info info)
    {
        var settings = World.Current.Settings;
        settings.SetText("platform_type", info.platform_type);
        settings.SetText("platform_user_id", info.platform_user_id);
        settings.SetInt("os_type", info.os_type);
        settings.SetInt("current_market", info.current_market);
        settings.SetText("country", info.country);
    }
}
