using System.Text.RegularExpressions;
using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>Finds the current language's equivalent of an English text.</summary>
static partial class Interpreter
{
    /// <summary>A text with placeholders needs at least this many letters of its own, or it would match everything.</summary>
    const int MinLetters = 2;

    sealed class Memory
    {
        public readonly Dictionary<string, string[]> known = [];
        public (string Language, int Texts) spoken;
    }

    /// <summary>
    /// Returns a text with all its possible translations. Asterisks stand for any letters, as in the original.
    /// </summary>
    public static string[] Versions(string text)
    {
        if (Lang.langCode == "en")
            return [text];
        var memory = World.Current.Of<Memory>();
        // More texts come with the game's data
        var now = (Lang.langCode, Lang.systemLanguage.Count + (Lang.languageData?.Count ?? 0));
        if (now != memory.spoken)
            memory.known.Clear();
        memory.spoken = now;
        if (!memory.known.TryGetValue(text, out var versions))
        {
            versions = [text, .. Pairs().Select(pair => Translate(text, pair.English, pair.Here)).OfType<string>().Distinct()];
            memory.known.Add(text, versions);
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
        // The asterisks in the journey's text stand for letters of this text, and perhaps for others around it
        if (ScreenSearch.Fits(text, english))
        {
            var before = text.StartsWith('*') ? "*" : "";
            var after = text.EndsWith('*') ? "*" : "";
            return before + Place().Replace(here, "*") + after;
        }
        if (!english.Contains('{') || Place().Replace(english, "").Count(char.IsLetter) < MinLetters)
            return null;
        var values = Regex.Match(text, $"^{Value().Replace(Regex.Escape(english), "(?<v$1>.+)")}$", RegexOptions.Singleline).Groups;
        return values[0].Success ? Place().Replace(here, place => Name(values[$"v{place.Groups[1].Value}"].Value)) : null;
    }

    /// <summary>Translates a value in a text, which may itself be a name.</summary>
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

    /// <summary>Finds places such as {0} in a text whose special characters have been escaped.</summary>
    [GeneratedRegex(@"\\\{(\d+)\}")]
    private static partial Regex Value();
}
