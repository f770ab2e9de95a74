using System.Text.RegularExpressions;
using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>Knows what stands in the place of an English text while the game speaks another language.</summary>
static partial class Interpreter
{
    /// <summary>A text with places for values has to say this much itself, or it would mean everything.</summary>
    const int FewestLetters = 2;

    static readonly Dictionary<string, string[]> known = [];
    static (string Language, int Texts) spoken;

    /// <summary>The text itself, and all that it can be there. Stars stand for any letters, as in what was asked for.</summary>
    public static string[] Versions(string text)
    {
        if (Lang.langCode == "en")
            return [text];
        // More texts come with the game's data
        var now = (Lang.langCode, Lang.systemLanguage.Count + (Lang.languageData?.Count ?? 0));
        if (now != spoken)
            known.Clear();
        spoken = now;
        if (!known.TryGetValue(text, out var versions))
        {
            versions = [text, .. Pairs().Select(pair => Translate(text, pair.English, pair.Here)).OfType<string>().Distinct()];
            known.Add(text, versions);
        }
        return versions;
    }

    static IEnumerable<(string English, string Here)> Pairs()
    {
        foreach (var texts in Lang.systemLanguage.Values)
            if (texts.TryGetValue("en", out var english) && texts.TryGetValue(Lang.langCode, out var here))
                yield return (english, here);
        foreach (var texts in Lang.languageData ?? Json.NewArray())
            if (texts.Has("en") && texts.Has(Lang.langCode))
                yield return (texts["en"].Text, texts[Lang.langCode].Text);
    }

    static string? Translate(string text, string english, string here)
    {
        english = Plain(english);
        here = Plain(here);
        if (english.Length > 0 && text.Trim('*', ' ') == english)
            return text.Replace(english, here, StringComparison.Ordinal);
        // Its stars stand for letters of this text, and perhaps for others around it
        if (Sights.Fits(text, english))
        {
            var before = text.StartsWith('*') ? "*" : "";
            var after = text.EndsWith('*') ? "*" : "";
            return before + Place().Replace(here, "*") + after;
        }
        if (!english.Contains('{') || Place().Replace(english, "").Count(char.IsLetter) < FewestLetters)
            return null;
        var values = Regex.Match(text, $"^{Value().Replace(Regex.Escape(english), "(?<v$1>.+)")}$", RegexOptions.Singleline).Groups;
        return values[0].Success ? Place().Replace(here, place => Name(values[$"v{place.Groups[1].Value}"].Value)) : null;
    }

    /// <summary>A value may be a name that has its own word here.</summary>
    static string Name(string value) =>
        Pairs().Where(pair => pair.English == value).Select(pair => Plain(pair.Here)).Distinct().ToArray() switch
        {
            [] => value,
            [var only] => only,
            _ => "*",
        };

    static string Plain(string text) => Markup.Strip(text.Replace("<br>", "\n", StringComparison.Ordinal));

    [GeneratedRegex(@"\{(\d+)\}")]
    private static partial Regex Place();

    /// <summary>The same in a text whose signs mean themselves.</summary>
    [GeneratedRegex(@"\\\{(\d+)\}")]
    private static partial Regex Value();
}
