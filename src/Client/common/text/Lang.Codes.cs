namespace Foothold.Client;

/// <summary>Finds the game's language for the one that the device reports.</summary>
public sealed partial class Lang
{
    public enum DeviceLanguage
    {
        Korean,
        English,
        ChineseTraditional,
        ChineseSimplified,
        Japanese,
        Russian,
        German,
        Thai,
        Vietnamese,
        Indonesian,
        Malay,
        French,
        Spanish,
        Unknown,
        Arabic,
        Chinese,
        Other,
    }

    public static readonly IReadOnlyDictionary<DeviceLanguage, string> s_deviceLanguage = new OrderedDictionary<DeviceLanguage, string>
    {
        [DeviceLanguage.Korean] = "kr",
        [DeviceLanguage.English] = "en",
        [DeviceLanguage.ChineseTraditional] = "tw",
        [DeviceLanguage.ChineseSimplified] = "ch",
        [DeviceLanguage.Japanese] = "jp",
        [DeviceLanguage.Russian] = "ru",
        [DeviceLanguage.German] = "de",
        [DeviceLanguage.Thai] = "th",
        [DeviceLanguage.Vietnamese] = "vi",
        [DeviceLanguage.Indonesian] = "id",
        [DeviceLanguage.Malay] = "ms",
        [DeviceLanguage.French] = "fr",
        [DeviceLanguage.Spanish] = "es",
        [DeviceLanguage.Unknown] = "fa",
        [DeviceLanguage.Arabic] = "ar",
    };

    /// <summary>Returns the language for the device's code. Farsi is reported as undetermined.</summary>
    public static DeviceLanguage OfDevice(string language) =>
        language switch
        {
            "ko" => DeviceLanguage.Korean,
            "en" => DeviceLanguage.English,
            "zh-Hant" => DeviceLanguage.ChineseTraditional,
            "zh-Hans" => DeviceLanguage.ChineseSimplified,
            "ja" => DeviceLanguage.Japanese,
            "ru" => DeviceLanguage.Russian,
            "de" => DeviceLanguage.German,
            "th" => DeviceLanguage.Thai,
            "vi" => DeviceLanguage.Vietnamese,
            "id" => DeviceLanguage.Indonesian,
            "ms" => DeviceLanguage.Malay,
            "fr" => DeviceLanguage.French,
            "es" => DeviceLanguage.Spanish,
            Device.Undetermined => DeviceLanguage.Unknown,
            "ar" => DeviceLanguage.Arabic,
            _ => DeviceLanguage.Other,
        };

    static DeviceLanguage Normalize(DeviceLanguage language) =>
        language == DeviceLanguage.Chinese ? DeviceLanguage.ChineseSimplified : language;

    public static bool IsSupportDeviceLanguage(DeviceLanguage language) => s_deviceLanguage.ContainsKey(Normalize(language));

    public static string GetLanguageCodeFromDevice(DeviceLanguage language)
    {
        if (s_deviceLanguage.TryGetValue(Normalize(language), out var code))
            return code;
        Log.Info($"Not support language - {language}");
        return "en";
    }

    public static DeviceLanguage GetDeviceLanguageEnum(string code)
    {
        foreach (var (language, known) in s_deviceLanguage)
            if (known == ConvertGameLangCode(code))
                return language;
        Log.Info($"Not support language - {code}");
        return DeviceLanguage.English;
    }

    public static string? ConvertGameLangCode(string? code) =>
        code switch
        {
            "ko" => "kr",
            "zh-cn" or "zh-ch" or "cn" => "ch",
            "zh-tw" => "tw",
            "ja" => "jp",
            _ => code,
        };

    public static bool IsSupportLanguage(string? code)
    {
        var known = s_gameLanguageCodes.Contains(code);
        if (!known)
            Log.Info($"Not support languageCode: {code}");
        return known;
    }
}
