namespace Foothold.Rules;

/// <summary>What a system can call its language, in the order of the settings. Farsi is reported as unknown.</summary>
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

    /// <summary>Chinese in an unknown script, which counts as simplified.</summary>
    Chinese,

    /// <summary>A language that the game doesn't have.</summary>
    Other,
}

/// <summary>One of the game's languages.</summary>
/// <param name="Code">The name used in tables, settings and requests, and for the folder with the texts.</param>
/// <param name="Tag">The standard tag, as systems report it: "de", "zh-Hant".</param>
/// <param name="Name">What its speakers call it.</param>
public sealed record GameLanguage(string Code, DeviceLanguage Device, string Tag, string Name);

/// <summary>The game's languages.</summary>
public static class Languages
{
    public static readonly GameLanguage[] All =
    [
        new("kr", DeviceLanguage.Korean, "ko", "한국어"),
        new("en", DeviceLanguage.English, "en", "English"),
        new("ch", DeviceLanguage.ChineseSimplified, "zh-Hans", "简体中文"),
        new("tw", DeviceLanguage.ChineseTraditional, "zh-Hant", "繁體中文"),
        new("jp", DeviceLanguage.Japanese, "ja", "日本語"),
        new("ru", DeviceLanguage.Russian, "ru", "Русский"),
        new("de", DeviceLanguage.German, "de", "Deutsch"),
        new("th", DeviceLanguage.Thai, "th", "ไทย"),
        new("vi", DeviceLanguage.Vietnamese, "vi", "Tiếng Việt"),
        new("id", DeviceLanguage.Indonesian, "id", "Bahasa Indonesia"),
        new("ms", DeviceLanguage.Malay, "ms", "Bahasa Melayu"),
        new("fr", DeviceLanguage.French, "fr", "Français"),
        new("es", DeviceLanguage.Spanish, "es", "Español"),
        new("fa", DeviceLanguage.Unknown, "fa", "فارسی"),
        new("ar", DeviceLanguage.Arabic, "ar", "العربية"),
    ];

    public static readonly string[] Codes = [.. All.Select(language => language.Code)];
}
