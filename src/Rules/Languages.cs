namespace Foothold.Rules;

/// <summary>What the game speaks, by the codes that its tables, settings and requests use.</summary>
public static class Languages
{
    public static readonly string[] Codes = ["kr", "en", "ch", "tw", "jp", "ru", "de", "th", "vi", "id", "ms", "fr", "es", "fa", "ar"];
}
