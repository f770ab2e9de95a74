using System.Globalization;
using System.Text;

namespace Foothold.Rules;

/// <summary>The rules for players' names. Client and server both use them, so that nobody is refused after choosing.</summary>
public static class Nickname
{
    const string Forbidden = "~!@#$%^&*()=+|\\/:;?\"<>'";
    const int MinWidth = 3;
    const int MaxWidth = 16;
    const int MaxMarks = 2;

    // Letters according to Unicode, but invisible
    const string Invisible = "\u115F\u1160\u3164\uFFA0\u2800\u034F\u17B4\u17B5";
    const char Joiner = '\u200D';
    const char NonJoiner = '\u200C';
    internal const char EmojiSelector = '\uFE0F';

    /// <summary>
    /// The virama of each Indian script, which removes a vowel. A joiner after it changes the look of what follows.
    /// </summary>
    const string Viramas = "\u094D\u09CD\u0A4D\u0ACD\u0B4D\u0BCD\u0C4D\u0CCD\u0D4D\u0DCA";

    /// <summary>Arabic letters that never join the next one: a non-joiner after them is invisible.</summary>
    const string NonJoining = "\u0621\u0622\u0623\u0624\u0625\u0627\u0629\u062F\u0630\u0631\u0632\u0648\u0671\u0688\u0691\u0698";

    public static bool HasForbiddenLetter(string name) =>
        ForbiddenSign(name) is not null || !Enumerable.Range(0, name.Length).All(at => IsVisible(name, at));

    /// <summary>The first of the signs in a name that no name can have; null if there is none. All of them can be seen.</summary>
    public static char? ForbiddenSign(string name) => name.AsSpan().IndexOfAny(Forbidden) is >= 0 and var at ? name[at] : null;

    /// <summary>
    /// Whether the character at this position can be seen. Invisible ones could make two names look the same.
    /// </summary>
    static bool IsVisible(string name, int at) =>
        name[at] switch
        {
            ' ' => true,
            // Persian and Indian words need these, and look different without them
            Joiner or NonJoiner => at > 0
                && at + 1 < name.Length
                && char.IsLetter(name[at + 1])
                && (
                    Viramas.Contains(name[at - 1])
                    || name[at] == NonJoiner && Joins(name[at - 1]) && name[at + 1] is >= '\u0620' and <= '\u06FF'
                ),
            var letter when char.IsLowSurrogate(letter) => at > 0 && char.IsHighSurrogate(name[at - 1]),
            var letter when char.IsHighSurrogate(letter) && (at + 1 == name.Length || !char.IsLowSurrogate(name[at + 1])) => false,
            // Makes a picture colourful, and comes with it from every keyboard
            EmojiSelector => at > 0 && char.IsSymbol(name, char.IsLowSurrogate(name[at - 1]) ? Math.Max(0, at - 2) : at - 1),
            // These only choose between two shapes of the character before them
            (>= '\uFE00' and <= '\uFE0F') or (>= '\u180B' and <= '\u180F') or '\uDB40' => false,
            var letter => !Invisible.Contains(letter)
                && CharUnicodeInfo.GetUnicodeCategory(name, at)
                    is not (
                        UnicodeCategory.Control
                        or UnicodeCategory.Format
                        or UnicodeCategory.SpaceSeparator
                        or UnicodeCategory.LineSeparator
                        or UnicodeCategory.ParagraphSeparator
                        or UnicodeCategory.PrivateUse
                        or UnicodeCategory.OtherNotAssigned
                    ),
        };

    static bool Joins(char letter) => letter is >= '\u0620' and <= '\u06D5' && char.IsLetter(letter) && !NonJoining.Contains(letter);

    /// <summary>
    /// The width of a name: a Korean, Chinese or Japanese letter counts as two, and the marks above and below a letter as
    /// nothing.
    /// </summary>
    public static int Width(string name)
    {
        var width = 0;
        var marks = 0;
        foreach (var letter in name.EnumerateRunes())
        {
            marks = IsMark(letter) ? marks + 1 : 0;
            // Beyond this number, marks do count
            if (marks is 0 or > MaxMarks)
                width += IsWide(letter.Value) ? 2 : 1;
        }
        return width;
    }

    static bool IsMark(Rune letter) => Rune.GetUnicodeCategory(letter) is UnicodeCategory.NonSpacingMark or UnicodeCategory.Format;

    static bool IsWide(int letter) =>
        letter switch
        {
            >= 0x1100 and <= 0x11FF => true, // Parts of Korean letters
            >= 0x2E80 and <= 0xA4CF => true, // Han and kana with their signs
            >= 0xAC00 and <= 0xD7A3 => true, // Korean letters
            >= 0xF900 and <= 0xFAFF => true, // More of Han
            >= 0xFF01 and <= 0xFF60 => true, // Wide Latin ones
            >= 0x1F000 => true, // Pictures
            _ => false,
        };

    /// <summary>Returns the text key for what is wrong with a name, or null.</summary>
    public static string? Fault(string name)
    {
        if (name.Length == 0)
            return "ui_nick_input_error_blank";
        if (HasForbiddenLetter(name))
            return "ui_nick_input_error_text";
        if (Alphabet.IsMixed(name))
            return "ui_nick_input_error_mixed";
        var width = Width(name);
        if (width < MinWidth)
            return "ui_nick_input_error_short";
        return width > MaxWidth ? "ui_nick_input_error_long" : null;
    }
}
