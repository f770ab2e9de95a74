namespace Foothold.Client;

/// <summary>Finds the game's language for the one that the device reports.</summary>
public sealed partial class Lang
{
    public static readonly IReadOnlyDictionary<DeviceLanguage, string> s_deviceLanguage = new OrderedDictionary<DeviceLanguage, string>(
        Languages.All.OrderBy(language => language.Device).Select(language => KeyValuePair.Create(language.Device, language.Code))
    );

    /// <summary>Returns the language for the device's tag. Farsi is reported as undetermined.</summary>
    public static DeviceLanguage OfDevice(string tag) =>
        tag == Device.Undetermined
            ? DeviceLanguage.Unknown
            : Array.Find(Languages.All, language => language.Tag == tag)?.Device ?? DeviceLanguage.Other;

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
