using System.Collections.Concurrent;
using System.Globalization;

namespace Foothold.Stage;

/// <summary>How a language is written: its direction, its fonts, its numbers.</summary>
public sealed class Language
{
    static readonly ConcurrentDictionary<string, Language> known = [];
    static readonly ConcurrentDictionary<string, Fonts> fonts = [];

    readonly NumberFormatInfo numbers;

    Language(string name)
    {
        Name = name;
        var culture = CultureInfo.GetCultureInfo(name);
        RightToLeft = culture.TextInfo.IsRightToLeft;
        // Western digits use western separators, and the narrow space of some languages is too narrow between bold digits
        numbers = (NumberFormatInfo)(RightToLeft ? NumberFormatInfo.InvariantInfo : culture.NumberFormat).Clone();
        numbers.NumberGroupSeparator = numbers.NumberGroupSeparator.Replace('\u202F', '\u00A0');
        PercentSign = culture.NumberFormat.PercentPositivePattern == 0 ? " %" : "%";
    }

    /// <summary>The language with this tag: "de", "ar", "zh-Hant".</summary>
    public static Language Of(string name) => known.GetOrAdd(name, static name => new(name));

    public string Name { get; }
    public bool RightToLeft { get; }

    /// <summary>The percent sign behind a number, after a space in languages that put one there.</summary>
    public string PercentSign { get; }

    /// <summary>
    /// The language's fonts. The machine's fonts are only searched with the first text, so never in runs that show nothing.
    /// </summary>
    internal Fonts Fonts =>
        field ??= fonts.GetOrAdd(
            Name switch
            {
                "ja" => "JP",
                "ko" => "KR",
                "zh-Hant" => "TC",
                _ => "SC",
            },
            static han => new(han)
        );

    /// <summary>The language for HarfBuzz, because some fonts shape letters differently for each.</summary>
    internal HarfBuzzSharp.Language ShapingLanguage => field ??= new(Name);

    /// <summary>Joins names with commas, in the style of the language.</summary>
    public string List(IEnumerable<string> names) =>
        string.Join(
            Name switch
            {
                "ja" or "zh-Hans" or "zh-Hant" => "、",
                "ar" or "fa" => "، ",
                _ => ", ",
            },
            names
        );

    /// <summary>A whole number in groups of digits: 1,284,500.</summary>
    public string Number(long value) => value.ToString("N0", numbers);

    /// <summary>A number in a custom format, such as "0.##" for optional decimals.</summary>
    public string Number(double value, string form) => value.ToString(form, numbers);
}
