using System.Text;
using System.Text.RegularExpressions;

namespace Foothold.Workshop.Tables;

/// <summary>
/// Every text of the game in every language. Each language has a folder of files; texts combined in the same way everywhere
/// are in "all". "{unit0}" in a text inserts the text with that key, "{0}" is a placeholder for the game, "&lt;br&gt;" a line
/// break. Missing translations are shown in English, and missing English texts use the tables' own names.
/// </summary>
public sealed partial class Texts
{
    const string English = "en";
    const string Shared = "all";

    /// <summary>The file with the texts shown before the game has its tables.</summary>
    const string First = "system";

    readonly Dictionary<string, Dictionary<string, TextFile.Line>> languages = new() { [English] = [], [Shared] = [] };
    readonly Dictionary<string, TextFile.Line> fromTables = [];
    readonly Dictionary<string, string> required = [];
    readonly List<string> first = [];
    readonly List<string> faults = [];

    /// <param name="files">Paths that end in "en/units.txt", and their texts.</param>
    public Texts(IReadOnlyDictionary<string, string> files)
    {
        foreach (var (path, text) in files)
        {
            var language = Path.GetFileName(Path.GetDirectoryName(path))!;
            var file = new TextFile(path, text);
            faults.AddRange(file.Faults);
            if (language != Shared && !Languages.Codes.Contains(language))
                faults.Add($"{path}:1: src/Rules/Languages.cs has no language \"{language}\"");
            if (!languages.TryGetValue(language, out var lines))
                lines = languages[language] = [];
            foreach (var line in file.Lines)
                if (!lines.TryAdd(line.Key, line))
                    faults.Add($"{line.Place}: {line.Key} has a text already, in {lines[line.Key].Place}");
            if (language == English && Path.GetFileNameWithoutExtension(path) == First)
                first.AddRange(file.Lines.Select(line => line.Key));
        }
    }

    /// <summary>Notes that a text is used, so that it is reported if it doesn't exist.</summary>
    public string Require(string key, string place)
    {
        required.TryAdd(key, place);
        return key;
    }

    /// <summary>The name that a table gives something. Players see it until English has a text of its own for it.</summary>
    public string Suggest(string key, string text, string place)
    {
        fromTables.TryAdd(key, new(key, text, place));
        return Require(key, place);
    }

    /// <summary>The texts written by hand for one language.</summary>
    public IEnumerable<TextFile.Line> Lines(string language) => languages.TryGetValue(language, out var lines) ? lines.Values : [];

    public bool Has(string key) => Find(English, key) is not null;

    IEnumerable<string> Keys => languages[English].Keys.Concat(languages[Shared].Keys).Concat(fromTables.Keys).Distinct();

    /// <summary>The large table. Call it after all other tables have been calculated.</summary>
    public Json Table()
    {
        var table = Json.NewObject();
        foreach (var key in Keys.Order(StringComparer.Ordinal))
        foreach (var language in Languages.Codes)
        {
            var text = Read(language, key);
            // The game only wraps lines itself in texts with placeholders
            table[key][language] = Place().IsMatch(text) ? text.Replace("<br>", "\n", StringComparison.Ordinal) : text;
        }
        return table;
    }

    /// <summary>The texts shown before the game has its tables: two unused lines, the names, then one text per line.</summary>
    public string FirstTable()
    {
        var table = new StringBuilder("Made from content/texts\n\nidx\t").AppendJoin('\t', Languages.Codes);
        foreach (var key in first)
            table.Append('\n').Append(key).Append('\t').AppendJoin('\t', Languages.Codes.Select(language => Read(language, key)));
        return table.ToString();
    }

    public string Read(string language, string key) => Read(language, key, 0);

    string Read(string language, string key, int depth)
    {
        if (Find(language, key) is not { } line)
            return key;
        if (depth > 8)
            throw new FormatException($"{line.Place}: {key} contains itself");
        return Reference().Replace(line.Text, match => Read(language, match.Groups[1].Value, depth + 1));
    }

    TextFile.Line? Find(string language, string key) =>
        languages.GetValueOrDefault(language)?.GetValueOrDefault(key)
        ?? languages[Shared].GetValueOrDefault(key)
        ?? languages[English].GetValueOrDefault(key)
        ?? fromTables.GetValueOrDefault(key);

    public IEnumerable<string> Faults()
    {
        var keys = Keys.ToHashSet();
        return
        [
            .. faults,
            .. required.Where(key => !keys.Contains(key.Key)).Select(key => $"{key.Value}: there is no text {key.Key}"),
            .. from language in languages.Values
            from line in language.Values
            from Match match in Reference().Matches(line.Text)
            where !keys.Contains(match.Groups[1].Value)
            select $"{line.Place}: there is no text {match.Groups[1].Value}",
            .. from language in languages.Values
            from line in language.Values
            let rest = Reference().Replace(Place().Replace(line.Text, ""), "")
            where rest.Contains('{', StringComparison.Ordinal) || rest.Contains('}', StringComparison.Ordinal)
            select $"{line.Place}: {line.Key} has half a placeholder: it needs both braces, as in {{0}}",
            .. from line in languages[English].Values
            let numbers = Place().Matches(line.Text).Select(match => match.Value).ToHashSet()
            from number in Enumerable.Range(0, numbers.Count)
            where !numbers.Contains($"{{{number}}}")
            select $"{line.Place}: {line.Key} has no {{{number}}}, but a higher number",
            .. from language in languages
            where language.Key is not (English or Shared)
            from line in language.Value.Values
            let fault = !keys.Contains(line.Key) ? $"English has no {line.Key}"
            : Places(Read(language.Key, line.Key)) != Places(Read(English, line.Key))
                ? $"{line.Key} has other placeholders than \"{Read(English, line.Key)}\""
            : null
            where fault is not null
            select $"{line.Place}: {fault}",
            .. from key in first
            where Read(English, key).Contains("<br>", StringComparison.Ordinal)
            select $"{Find(English, key)!.Place}: texts shown before the tables are loaded can't have line breaks",
        ];
    }

    /// <summary>The texts that are still English in some languages. Names from the tables count as English.</summary>
    public IEnumerable<(string Key, string Place, string[] Languages)> Untranslated() =>
        from line in languages[English].Values.Concat(fromTables.Values).DistinctBy(line => line.Key)
        where !languages[Shared].ContainsKey(line.Key)
        let missing = Languages
            .Codes.Where(language => language != English && languages.GetValueOrDefault(language)?.ContainsKey(line.Key) != true)
            .ToArray()
        where missing.Length > 0
        select (line.Key, line.Place, missing);

    static string Places(string text) =>
        string.Join(' ', Place().Matches(text).Select(match => match.Value).Distinct().Order(StringComparer.Ordinal));

    [GeneratedRegex(@"\{\d+\}")]
    private static partial Regex Place();

    [GeneratedRegex(@"\{([A-Za-z_]\w*)\}")]
    private static partial Regex Reference();
}
