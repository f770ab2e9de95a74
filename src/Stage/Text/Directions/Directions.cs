/*
 * Classifies a code point in up to four stages: a table for ASCII, a list of exceptions, the
 * Unicode category and finally the block. Of is the entry and calls ByKind, which passes on to
 * ByBlock whatever its category doesn't settle, letters above all. Bidi and BidiSequence build on
 * the result. AreInDisplayOrder stands apart: it only counts characters of a line and doesn't use
 * the classification.
 */
using System.Globalization;

namespace Foothold.Stage;

/// <summary>
/// The direction of characters. The framework doesn't provide it: it is derived from their category, with the exceptions in
/// Of.
/// </summary>
static class Directions
{
    /// <summary>
    /// Expects a whole code point, so surrogate pairs must be combined before the call. The
    /// exceptions must come before ByKind, which would decide otherwise: U+200F has the category
    /// Format and would be BN. Digits differ as well: U+0660 to U+0669 are AN, but U+06F0 to U+06F9
    /// are EN.
    /// </summary>
    public static Direction Of(int letter) =>
        letter switch
        {
            <= 0x7F => ascii[letter],
            0x202A => Direction.LRE,
            0x202B => Direction.RLE,
            0x202C => Direction.PDF,
            0x202D => Direction.LRO,
            0x202E => Direction.RLO,
            0x2066 => Direction.LRI,
            0x2067 => Direction.RLI,
            0x2068 => Direction.FSI,
            0x2069 => Direction.PDI,
            0x200E => Direction.L,
            0x200F => Direction.R,
            0x061C => Direction.AL,
            >= 0x0660 and <= 0x0669 or 0x066B or 0x066C or 0x06DD or >= 0x0600 and <= 0x0605 or 0x0890 or 0x0891 or 0x08E2 => Direction.AN,
            0x0609 or 0x060A or 0x066A or 0x00B0 or 0x00B1 or 0x2213 or >= 0x2030 and <= 0x2034 or 0xFF03 or 0xFF05 => Direction.ET,
            0x00A0 or 0x060C or 0x202F or 0x2044 or 0xFF0C or 0xFF0E or 0xFF0F or 0xFF1A => Direction.CS,
            0x2212 or 0x207A or 0x207B or 0x208A or 0x208B or 0xFF0B or 0xFF0D => Direction.ES,
            0x00B2 or 0x00B3 or 0x00B9 or 0x2070 => Direction.EN,
            >= 0x2074 and <= 0x2079 => Direction.EN,
            >= 0x2080 and <= 0x2089 => Direction.EN,
            >= 0x06F0 and <= 0x06F9 => Direction.EN,
            >= 0xFF10 and <= 0xFF19 => Direction.EN,
            _ => ByKind(letter),
        };

    /// <summary>
    /// Whether the line has Arabic letters that were already joined and put in visual order by somebody else.
    /// </summary>
    public static bool AreInDisplayOrder(ReadOnlySpan<char> line)
    {
        // A quick way out for lines without any presentation form, which then need no counting.
        if (!line.ContainsAnyInRange('\uFB50', '\uFEFC'))
            return false;
        int joined = 0;
        int plain = 0;
        // Compares letters in presentation forms with ordinary ones. Characters between the two
        // ranges of forms count for neither side.
        foreach (var letter in line)
            if (letter is >= '\uFB50' and <= '\uFBFF' or >= '\uFE80' and <= '\uFEFC')
                joined++;
            else if (letter is >= '\u0620' and <= '\u06D5')
                plain++;
        // Needs a clear majority: three forms and one plain letter give true, two of each give
        // false.
        return joined > plain;
    }

    /// <summary>
    /// The condition on the last group applies to all three of its categories. Punctuation, symbols
    /// and numbers outside those ranges belong to a script and follow its block: the Arabic
    /// semicolon U+061B becomes AL, while the bullet U+2022 is ON. In ByBlock the first match wins,
    /// so the narrow AL ranges have to stay above the wide R ranges that contain them.
    /// </summary>
    static Direction ByKind(int letter) =>
        CharUnicodeInfo.GetUnicodeCategory(letter) switch
        {
            UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark => Direction.NSM,
            UnicodeCategory.Format or UnicodeCategory.Control => Direction.BN,
            UnicodeCategory.SpaceSeparator or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator => Direction.WS,
            UnicodeCategory.CurrencySymbol => Direction.ET,
            UnicodeCategory.DashPunctuation
            or UnicodeCategory.OpenPunctuation
            or UnicodeCategory.ClosePunctuation
            or UnicodeCategory.ConnectorPunctuation
            or UnicodeCategory.InitialQuotePunctuation
            or UnicodeCategory.FinalQuotePunctuation
            or UnicodeCategory.MathSymbol
            or UnicodeCategory.ModifierSymbol => Direction.ON,
            UnicodeCategory.OtherPunctuation
            or UnicodeCategory.OtherSymbol
            or UnicodeCategory.OtherNumber when letter is < 0x0590 or >= 0x2010 and < 0x3200 or >= 0xFE10 and < 0x10000 or >= 0x1F000 =>
                Direction.ON,
            _ => ByBlock(letter),
        };

    /// <summary>Letters have the direction of their Unicode block.</summary>
    static Direction ByBlock(int letter) =>
        letter switch
        {
            >= 0x0600 and <= 0x07BF => Direction.AL,
            >= 0x0860 and <= 0x08FF => Direction.AL,
            >= 0xFB50 and <= 0xFDFF => Direction.AL,
            >= 0xFE70 and <= 0xFEFF => Direction.AL,
            >= 0x1EC70 and <= 0x1EFFF => Direction.AL,
            >= 0x0590 and <= 0x08FF => Direction.R,
            >= 0xFB1D and <= 0xFB4F => Direction.R,
            >= 0x10800 and <= 0x10FFF => Direction.R,
            >= 0x1E800 and <= 0x1EFFF => Direction.R,
            _ => Direction.L,
        };

    /// <summary>
    /// Indexed by character code, so it needs all 128 entries in order. Tab and line breaks must be
    /// matched before the general case for control characters, or they would be ignored as BN
    /// instead of counting as spaces. Brackets end up as ON, which BidiSequence requires to pair
    /// them.
    /// </summary>
    static readonly Direction[] ascii =
    [
        .. Enumerable
            .Range(0, 128)
            .Select(static letter =>
                (char)letter switch
                {
                    >= '0' and <= '9' => Direction.EN,
                    >= 'A' and <= 'Z' or >= 'a' and <= 'z' => Direction.L,
                    '+' or '-' => Direction.ES,
                    '#' or '$' or '%' => Direction.ET,
                    ',' or '.' or '/' or ':' => Direction.CS,
                    ' ' or '\t' or '\n' or '\r' or '\f' or '\v' => Direction.WS,
                    < ' ' or '\x7F' => Direction.BN,
                    _ => Direction.ON,
                }
            ),
    ];
}
