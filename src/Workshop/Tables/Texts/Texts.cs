using System.Text;
using System.Text.RegularExpressions;

namespace Foothold.Workshop.Tables;

/// <summary>
/// Every text of the game in every language. English comes from en.txt and from the tables, where names and descriptions
/// stand in their rows; what another language doesn't have yet is shown in English.
/// </summary>
public sealed partial class Texts
{
    public static readonly string[] Languages = ["kr", "en", "ch", "tw", "jp", "ru", "de", "th", "vi", "id", "ms", "fr", "es", "fa", "ar"];

    readonly Dictionary<string, TextFile> files;
    readonly Dictionary<string, TextFile.Line> english;
    readonly Dictionary<string, string> wanted = [];
    readonly List<string> clashes = [];

    public Texts(IReadOnlyDictionary<string, string> sources)
    {
        files = sources.ToDictionary(file => Path.GetFileNameWithoutExtension(file.Key), file => new TextFile(file.Key, file.Value));
        english = new(files["en"].Lines);
    }

    /// <summary>"@key" in a table names a text that stands elsewhere.</summary>
    public string Want(string key, string place)
    {
        wanted.TryAdd(key, place);
        return key;
    }

    /// <summary>The key under which the game finds a text that stands in a table.</summary>
    public string KeyOf(Column column, Row row, string text, string place)
    {
        var key = Formula.Of(column.Detail) is { } formula ? Value.Text(formula.Calculate(row)) : column.Detail;
        if (!english.TryAdd(key, new(text, "", place)) && english[key].Text != text) clashes.Add($"{place}: {key} is also \"{english[key].Text}\" in {english[key].Place}");
        return key;
    }

    public bool Has(string key) => english.ContainsKey(key);

    public string English(string key) => english[key].Text;

    /// <summary>The large table, once all other tables are there.</summary>
    public Json Table()
    {
        var table = Json.NewObject();
        foreach (var (key, line) in english.OrderBy(text => text.Key, StringComparer.Ordinal))
        {
            var texts = table[key] = Json.NewObject();
            foreach (var language in Languages)
            {
                var text = Find(language, key) ?? line.Text;
                // The game breaks lines by itself only where it fills in no values
                texts[language] = Place().IsMatch(text) ? text.Replace("<br>", "\n", StringComparison.Ordinal) : text;
            }
        }
        return table;
    }

    /// <summary>What the game shows before it has its tables: two lines that nobody reads, the names, then a text in each line.</summary>
    public string FirstTable()
    {
        var table = new StringBuilder("Made from content/texts\n\nidx\t").AppendJoin('\t', Languages).Append('\n');
        foreach (var (key, line) in files["en"].Lines.Where(text => text.Value.Section == TextFile.First))
            table.Append(key).Append('\t').AppendJoin('\t', Languages.Select(language => Find(language, key) ?? line.Text)).Append('\n');
        return table.ToString().TrimEnd('\n');
    }

    string? Find(string language, string key) => files.GetValueOrDefault(language)?.Lines.GetValueOrDefault(key)?.Text;

    public IEnumerable<string> Faults() =>
    [
        .. files.Values.SelectMany(file => file.Faults), .. clashes,
        .. wanted.Where(key => !Has(key.Key)).Select(key => $"{key.Value}: there is no text {key.Key}"),
        .. from file in files
           where file.Key != "en"
           from text in file.Value.Lines
           let fault = !Languages.Contains(file.Key) ? $"the game speaks no \"{file.Key}\"" : !Has(text.Key) ? $"nothing in English is called {text.Key}" : Places(text.Value.Text) != Places(English(text.Key)) ? $"{text.Key} has other places than \"{English(text.Key)}\"" : null
           where fault is not null
           select $"{text.Value.Place}: {fault}",
        .. files["en"].Lines.Where(text => text.Value.Section == TextFile.First && text.Value.Text.Contains("<br>", StringComparison.Ordinal)).Select(text => $"{text.Value.Place}: texts before the tables have one line"),
    ];

    /// <summary>How many texts each language still lacks.</summary>
    public IEnumerable<(string Language, int Missing)> Missing() => Languages.Where(language => language != "en").Select(language => (language, english.Keys.Count(key => Find(language, key) is null)));

    static string Places(string text) => string.Join(' ', Place().Matches(text).Select(match => match.Value).Distinct().Order(StringComparer.Ordinal));

    [GeneratedRegex(@"\{\d+\}")]
    private static partial Regex Place();
}
