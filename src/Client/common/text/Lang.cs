using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Foothold.Client;

/// <summary>
/// Every text the player sees, by its key. A small table is available from the start; the large one arrives with the game's
/// data. On a label, this component translates what the template put there.
/// </summary>
public sealed partial class Lang : Component
{
    sealed class GameState
    {
        public readonly List<Regex> rejections = [];
        public List<string> rejectionList = [];
        public string langCode = "en";
        public Dictionary<string, Dictionary<string, string>> systemLanguage = [];
        public Json? languageData;
        public bool systemLangInit;
        public bool normalLangInit;
    }

    public const char SPLIT = '\t';
    public const string LINE_SPLIT = "\r\n|\n\r|\n|\r";

    public static readonly string[] s_gameLanguageCodes = Languages.Codes;

    /// <summary>The current language; everything on the screen follows it at once.</summary>
    public static string langCode
    {
        get => World.Current.Of<GameState>().langCode;
        set
        {
            World.Current.Of<GameState>().langCode = value;
            World.Current.Language = Language.Of(Array.Find(Languages.All, language => language.Code == value)?.Tag ?? value);
        }
    }

    /// <summary>The small table: by key and language.</summary>
    public static ref Dictionary<string, Dictionary<string, string>> systemLanguage => ref World.Current.Of<GameState>().systemLanguage;

    /// <summary>The large table: by key and language.</summary>
    public static ref Json? languageData => ref World.Current.Of<GameState>().languageData;
    public static ref bool systemLangInit => ref World.Current.Of<GameState>().systemLangInit;
    public static ref bool normalLangInit => ref World.Current.Of<GameState>().normalLangInit;

    static string? SystemText(string key) =>
        systemLanguage.TryGetValue(key, out var texts) && texts.TryGetValue(langCode, out var text) ? text : null;

    public static string Get(string? key)
    {
        if (string.IsNullOrEmpty(key))
            return "MSG_NULL";
        if (SystemText(key) is { } system)
            return WithLineBreaks(system);
        if (!normalLangInit)
        {
            Log.Warning($"The text {key} was requested too early");
            return "[LANG-NOT-INIT] " + key;
        }
        var (text, found) = Find(key);
        if (found && text.Contains("{0}", StringComparison.Ordinal))
            Log.Error($"The text {key} has a placeholder without a value");
        return found ? WithLineBreaks(text) : text;
    }

    /// <summary>Returns a text with the values in place of "{0}", "{1}" and so on. Line breaks in the text are kept.</summary>
    public static string Get(string key, params string[] values)
    {
        if (SystemText(key) is { } system)
            return Fill(system, values);
        if (!normalLangInit)
            return key;
        var (text, found) = Find(key);
        return found ? Fill(text, values) : text;
    }

    public static string GetSystem(string key, params string[] values)
    {
        if (!systemLanguage.ContainsKey(key))
            return key;
        return SystemText(key) is { } text ? Fill(text, values) : key + " [SYSLANG-COUNTRY-MISS]";
    }

    static (string Text, bool Found) Find(string key)
    {
        var texts = languageData![key];
        if (!texts.Exists)
        {
            // Some callers pass whole sentences instead of keys. They are shown as they are
            if (key.All(letter => char.IsAsciiLetterOrDigit(letter) || letter == '_'))
                Log.Error($"No text {key}");
            else
                Log.Warning($"No text {key}");
            return (key, false);
        }
        if (texts.Has(langCode))
            return (texts[langCode].Text, true);
        Log.Warning($"No text {key} in {langCode}");
        return ($"[NC:{key},{langCode}]", false);
    }

    static string WithLineBreaks(string text) => text.Replace("<br>", "\n", StringComparison.Ordinal);

    /// <summary>
    /// Fills the values into a text. A placeholder without a value is left as it is: a text must never stop the game.
    /// </summary>
    static string Fill(string text, string[] values)
    {
        if (values.Length == 0)
            return text;
        var full = new StringBuilder();
        for (var i = 0; i < text.Length; i++)
        {
            var isDoubled = i + 1 < text.Length && text[i + 1] == text[i];
            if (text[i] is '{' or '}' && isDoubled)
            {
                full.Append(text[i]);
                i++;
            }
            else if (PlaceholderAt(text, i, out var end) is { } place && place < values.Length)
            {
                full.Append(values[place]);
                i = end;
            }
            else
                full.Append(text[i]);
        }
        return full.ToString();
    }

    /// <summary>Returns the number of the placeholder, such as "{0}", that begins there; null if none does.</summary>
    static int? PlaceholderAt(string text, int start, out int end)
    {
        end = text[start] == '{' ? text.IndexOf('}', start) : -1;
        if (end < 0)
            return null;
        return int.TryParse(text.AsSpan(start + 1, end - start - 1), NumberStyles.None, null, out var place) ? place : null;
    }

    public static void InitSystemLanguage(string? systemText, string? rejectionText)
    {
        Log.Debug("InitSystemLanguage");
        if (systemLangInit)
            return;
        langCode = TFUtil.GetOptionData().language;
        InitRejection(rejectionText);
        systemLanguage = [];
        foreach (var row in ReadCsv(systemText, 2, 3) ?? [])
            if (row.TryGetValue("idx", out var key) && key.Length > 0)
                systemLanguage.TryAdd(key, s_gameLanguageCodes.Where(row.ContainsKey).ToDictionary(code => code, code => row[code]));
        systemLangInit = true;
    }

    /// <summary>
    /// Reads a table with cells separated by tabs. Rows beginning with "#" and columns beginning with "X" are comments.
    /// </summary>
    public static List<Dictionary<string, string>>? ReadCsv(string? systemText, int headerRow, int dataStartRow)
    {
        if (systemText is null)
            return null;
        var lines = SplitLines(systemText);
        if (lines.Length <= headerRow)
            return [];
        var names = lines[headerRow].Split(SPLIT);
        var rows = new List<Dictionary<string, string>>();
        foreach (var cells in lines.Skip(dataStartRow).Select(line => line.Split(SPLIT)).Where(cells => !cells[0].StartsWith('#')))
        {
            var row = new Dictionary<string, string>();
            for (var i = 0; i < Math.Min(names.Length, cells.Length); i++)
                if (!names[i].StartsWith('X'))
                    row[names[i]] = cells[i];
            if (row.Count > 0)
                rows.Add(row);
        }
        return rows;
    }

    static string[] SplitLines(string text) => Regex.Split(text, LINE_SPLIT);

    public static void InitLanguage(string? languageText)
    {
        langCode = TFUtil.GetOptionData().language;
        if (languageText is null)
            return;
        languageData = Json.Parse(languageText);
        normalLangInit = true;
    }
}
