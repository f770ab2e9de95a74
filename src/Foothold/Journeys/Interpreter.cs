using System.Text.RegularExpressions;
using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>Knows what stands in the place of an English text while the game speaks another language.</summary>
static partial class Interpreter
{
    /// <summary>A text with places for values has to say this much, or it would mean everything.</summary>
    const int FewestLetters = 4;

    static readonly Dictionary<string, string[]> known = [];
    static (string Language, int Texts) spoken;

    /// <summary>The text itself, and all that it can be there. Stars stand for any letters, as in what was asked for.</summary>
    public static string[] Versions(string text)
    {
        if (Lang.langCode == "en") return [text];
        // More texts come with the game's data
        var now = (Lang.langCode, Lang.systemLanguage.Count + (Lang.languageData?.Count ?? 0));
        if (now != spoken) known.Clear();
        spoken = now;
        if (!known.TryGetValue(text, out var versions)) known.Add(text, versions = [text, .. Pairs().Where(pair => Means(text, pair.English)).Select(pair => Pattern(pair.Here)).Distinct()]);
        return versions;
    }

    static IEnumerable<(string English, string Here)> Pairs()
    {
        foreach (var texts in Lang.systemLanguage.Values)
            if (texts.TryGetValue("en", out var english) && texts.TryGetValue(Lang.langCode, out var here)) yield return (english, here);
        foreach (var texts in Lang.languageData ?? Json.NewArray())
            if (texts.Has("en") && texts.Has(Lang.langCode)) yield return (texts["en"].Text, texts[Lang.langCode].Text);
    }

    static bool Means(string text, string english)
    {
        var pattern = Pattern(english);
        return Sights.Fits(text, pattern) || pattern.Contains('*') && pattern.Count(char.IsLetter) >= FewestLetters && Sights.Fits(pattern, text);
    }

    static string Pattern(string text) => Place().Replace(Markup.Strip(text.Replace("<br>", "\n", StringComparison.Ordinal)), "*");

    [GeneratedRegex(@"\{\d+\}")]
    private static partial Regex Place();
}
