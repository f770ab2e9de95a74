using System.Globalization;
using System.Text.RegularExpressions;
using Foothold.Stage;

namespace Foothold.Workshop.Tables;

/// <summary>The players' texts fit into their places, and exist when the game looks for them.</summary>
static partial class TextLaws
{
    const string Film = "ui_movie_opening_Scene_";

    /// <summary>The maximum length in English; other languages are about as long. The first matching line counts.</summary>
    static readonly (string Keys, int Letters)[] limits =
    [
        ("^(ui|sys)_btn_", 14),
        (@"^(bld_|ship_|(unit|skill|part|mat|up|equip|stage)\d)(?!.*_desc$)", 24),
        ("", 300),
    ];

    public static readonly Law[] All =
    [
        new(
            "everything is said in every language",
            balance =>
                from line in balance.Book.Texts.Untranslated()
                group line by (File: line.Place.Split(':')[0], Languages: string.Join(", ", line.Languages)) into lines
                let first = lines.First()
                let more = lines.Count() - 1
                select more == 0
                    ? $"{first.Place}: {first.Key} is still English in {lines.Key.Languages}"
                    : $"{first.Place}: {first.Key} and {more} more are still English in {lines.Key.Languages}"
        )
        {
            IsReminder = true,
        },
        new(
            "every language marks its texts as English does",
            balance =>
                from language in Languages.Codes
                from line in balance.Book.Texts.Lines(language)
                where Tags(line.Text) != Tags(balance.Book.Texts.Read("en", line.Key))
                select $"{line.Place}: {line.Key} has other tags than \"{balance.Book.Texts.Read("en", line.Key)}\""
        ),
        new(
            "percentages look the same in texts as beside them",
            balance =>
                from language in Languages.All
                let sign = Language.Of(language.Tag).PercentSign
                from line in balance.Book.Texts.Lines(language.Code)
                where PercentSign().Matches(line.Text).Any(match => match.Value != sign)
                select $"{line.Place}: {line.Key} needs \"{sign}\" behind its numbers"
        ),
        // Their first letter decides the direction, as in all chat, and most names are in Latin letters
        new(
            "neighbours keep to the direction of their language",
            balance =>
                from language in Languages.Codes
                from line in balance.Book.Texts.Lines(language)
                where line.Key.StartsWith("talk_", StringComparison.Ordinal) && line.Text.StartsWith('{') && HasArabic(line.Text)
                select $"{line.Place}: {line.Key} begins with a name, and needs a right-to-left mark (U+200F) before it"
        ),
        new(
            "texts are as short as their places",
            balance =>
                from line in balance.Book.Texts.Lines("en")
                let limit = limits.First(limit => Regex.IsMatch(line.Key, limit.Keys)).Letters
                where line.Text.Length > limit
                select $"{line.Place}: {line.Key} has room for {limit.ToString(CultureInfo.InvariantCulture)} letters"
        ),
        new(
            "what the game finds by a code or a number is there",
            balance =>
                from one in ((string File, string Key)[])
                    [
                        .. from refusal in Enum.GetNames<ResultCode>().Concat(Enum.GetNames<ResponseCode>())
                        where refusal is not ("RESULT_CODE_OK" or "OK")
                        select ("en/refusals", refusal),
                        .. Numbered("en/tips", "ui_loading_battle_tip_", 24),
                        .. Numbered("en/tips", "ui_loading_manage_tip_", 20),
                        .. Numbered("all/film", Film, 20),
                    ]
                where !balance.Book.Texts.Has(one.Key)
                select $"content/texts/{one.File}.txt:1: there is no text {one.Key}"
        ),
        new(
            "the film shows one line at a time",
            balance =>
            {
                var lines = balance
                    .Book.Texts.Lines("all")
                    .Where(line => line.Key.StartsWith(Film, StringComparison.Ordinal))
                    .Select(line => (line.Place, Times: Times().Match(line.Text)))
                    .ToArray();
                double Time(int line, int which) =>
                    lines[line].Times.Success
                        ? double.Parse(lines[line].Times.Groups[which].Value, CultureInfo.InvariantCulture)
                        : double.NaN;
                return from line in Enumerable.Range(0, lines.Length)
                    where !(Time(line, 1) < Time(line, 2) && (line == 0 || Time(line - 1, 2) <= Time(line, 1)))
                    select $"{lines[line].Place}: its times must follow the line before, as in {{film_1}}$1.5$3";
            }
        ),
    ];

    static IEnumerable<(string File, string Key)> Numbered(string file, string name, int count) =>
        Enumerable.Range(1, count).Select(number => (file, name + number.ToString(CultureInfo.InvariantCulture)));

    /// <summary>Other languages may have their line breaks elsewhere.</summary>
    static string Tags(string text) =>
        string.Join(' ', Tag().Matches(text).Select(match => match.Value).Where(tag => tag != "<br>").Order(StringComparer.Ordinal));

    static bool HasArabic(string text) => text.AsSpan().ContainsAnyInRange('\u0600', '\u06FF');

    [GeneratedRegex(@"\s*%")]
    private static partial Regex PercentSign();

    [GeneratedRegex("</?[a-z]+[^<>]*>")]
    private static partial Regex Tag();

    [GeneratedRegex(@"^[^$]+\$([\d.]+)\$([\d.]+)$")]
    private static partial Regex Times();
}
