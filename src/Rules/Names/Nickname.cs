using System.Globalization;
using System.Text;

namespace Foothold.Rules;

/// <summary>What a player may be called. Both sides ask here, so that nobody is refused after choosing.</summary>
public static class Nickname
{
    const string Forbidden = "~!@#$%^&*()=+|\\/:;?\"<>'";
    const int TooNarrow = 2, Widest = 16;

    /// <summary>Letters to Unicode, and nothing to the eye.</summary>
    const string Blank = "\u115F\u1160\u3164\uFFA0\u2800\u034F\u17B4\u17B5";
    const char Joiner = '\u200D', NonJoiner = '\u200C';

    public static bool HasForbiddenLetter(string name)
    {
        for (var i = 0; i < name.Length; i++)
            if (Forbidden.Contains(name[i]) || !IsSeen(name, i)) return true;
        return false;
    }

    /// <summary>Two players must not look alike because one of them has letters that nobody sees.</summary>
    static bool IsSeen(string name, int at) => name[at] switch
    {
        ' ' => true,
        // Persian and Indian words need them, but only inside
        Joiner or NonJoiner => at > 0 && at + 1 < name.Length && char.IsLetter(name[at - 1]) && char.IsLetter(name[at + 1]),
        var letter when char.IsLowSurrogate(letter) => at > 0 && char.IsHighSurrogate(name[at - 1]),
        var letter when char.IsHighSurrogate(letter) && (at + 1 == name.Length || !char.IsLowSurrogate(name[at + 1])) => false,
        var letter => !Blank.Contains(letter) && CharUnicodeInfo.GetUnicodeCategory(name, at) is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.SpaceSeparator or UnicodeCategory.LineSeparator
            or UnicodeCategory.ParagraphSeparator or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned),
    };

    /// <summary>How much room it takes: a Korean or Chinese letter counts for two.</summary>
    public static int Width(string name)
    {
        var bytes = Encoding.UTF8.GetBytes(name);
        var plain = bytes.Count(one => one < 0x80);
        return plain + (bytes.Length - plain) / 3 * 2;
    }

    /// <summary>The key of what is wrong with it, or null.</summary>
    public static string? Fault(string name) =>
        HasForbiddenLetter(name) ? "ui_nick_input_error_text" :
        Width(name) is var width && width <= TooNarrow ? name.Length == 0 ? "ui_nick_input_error_blank" : "ui_nick_input_error_short" :
        width > Widest ? "ui_nick_input_error_long" : null;
}
