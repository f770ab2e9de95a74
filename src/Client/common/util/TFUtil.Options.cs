namespace Foothold.Client;

public static partial class TFUtil
{
    /// <summary>The player's options at the time when they were read.</summary>
    public sealed class OptionData
    {
        public int graphicOption;
        public int systemOption;
        public int nightPushOption;
        public float effectSoundOption;
        public float bgmSoundOption;
        public string language = "en";
        public int defaultFrame = 30;
    }

    public static OptionData GetOptionData()
    {
        var settings = World.Current.Settings;
        var stored = settings.GetText("language", GameIntro.s_forceInstallLanguage);
        var language = Lang.ConvertGameLangCode(stored)!;
        Log.Debug($"language {stored} {language}");
        if (language.Length == 0 || !Lang.IsSupportLanguage(language))
        {
            language = DeriveLanguage();
            settings.SetText("language", language);
        }
        var options = new OptionData
        {
            graphicOption = settings.GetInt("graphicOption"),
            systemOption = settings.GetInt("systemOption"),
            nightPushOption = settings.GetInt("nightPushOption"),
            effectSoundOption = settings.GetFloat("effectSoundOption", 1),
            bgmSoundOption = settings.GetFloat("bgmSoundOption", 1),
            language = language,
        };
        if (options.graphicOption != 0)
            options.defaultFrame = 24;
        return options;
    }

    static string DeriveLanguage()
    {
        var device = Lang.OfDevice(World.Current.Device.Language);
        if (Lang.IsSupportDeviceLanguage(device))
            return Lang.GetLanguageCodeFromDevice(device);
        var fallback = Lang.ConvertGameLangCode(GameIntro.s_fallbackLanguage)!;
        return fallback.Length > 0 && Lang.IsSupportLanguage(fallback) ? fallback : "en";
    }

    public static string clipboard
    {
        get => World.Current.Device.Clipboard;
        set => World.Current.Device.Clipboard = value;
    }

    /// <summary>Returns the server's number for the operating system: 1 would be an iPhone.</summary>
    public static int GetOS() => 0;
}
