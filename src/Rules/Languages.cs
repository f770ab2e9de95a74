namespace Foothold.Rules;

/// <summary>The game's languages, by the codes used in tables, settings and requests.</summary>
public static class Languages
{
    public static readonly string[] Codes = ["kr", "en", "ch", "tw", "jp", "ru", "de", "th", "vi", "id", "ms", "fr", "es", "fa", "ar"];
}
