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
        // Western digits stand with western separators, and the narrow space of some languages closes up between bold digits
        numbers = (NumberFormatInfo)(RightToLeft ? NumberFormatInfo.InvariantInfo : culture.NumberFormat).Clone();
        numbers.NumberGroupSeparator = numbers.NumberGroupSeparator.Replace('\u202F', '\u00A0');
    }

    /// <summary>By its international name: "de", "ar", "zh-Hant".</summary>
    public static Language Of(string name) => known.GetOrAdd(name, static name => new(name));

    public string Name { get; }
    public bool RightToLeft { get; }

    /// <summary>Found when the first text is written: a run that shows nothing never looks through the machine's fonts.</summary>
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

    /// <summary>Some fonts shape a letter as the language does.</summary>
    internal HarfBuzzSharp.Language Shapes => field ??= new(Name);

    /// <summary>Names one after the other: with commas, as the language writes them.</summary>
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

    /// <summary>The same with a form of its own, such as "0.##" for what may have a rest.</summary>
    public string Number(double value, string form) => value.ToString(form, numbers);
}
