using System.Text;

namespace Foothold.Rules;

/// <summary>
/// Keeps letters of different alphabets apart: a single foreign letter in a word is there to make it look like somebody else's
/// name.
/// </summary>
public static class Alphabet
{
    enum Kind
    {
        /// <summary>Digits, signs and pictures, which stand beside any letter.</summary>
        None,
        Latin,
        Greek,
        Cyrillic,

        /// <summary>Chinese, Japanese and Korean, in which Latin letters are common.</summary>
        EastAsian,

        /// <summary>All other scripts. They aren't mixed in practice, so they needn't be distinguished.</summary>
        Other,
    }

    /// <summary>Whether a word has letters from several alphabets. Each word may have its own: "DJ Вася".</summary>
    public static bool IsMixed(string name) =>
        name.Normalize(NormalizationForm.FormKC).Split(' ').Any(word => !GoTogether([.. word.EnumerateRunes().Select(KindOf).Distinct()]));

    static bool GoTogether(HashSet<Kind> kinds)
    {
        kinds.Remove(Kind.None);
        if (kinds.Contains(Kind.EastAsian))
            kinds.Remove(Kind.Latin);
        return kinds.Count < 2;
    }

    static Kind KindOf(Rune letter) =>
        !Rune.IsLetter(letter)
            ? Kind.None
            : letter.Value switch
            {
                < 0x0370 or (>= 0x1D00 and <= 0x1DBF) or (>= 0x1E00 and <= 0x1EFF) => Kind.Latin,
                (>= 0x2C60 and <= 0x2C7F) or (>= 0xA720 and <= 0xA7FF) or (>= 0xAB30 and <= 0xAB6F) => Kind.Latin,
                <= 0x03FF or (>= 0x1F00 and <= 0x1FFF) => Kind.Greek,
                <= 0x052F or (>= 0x1C80 and <= 0x1C8F) or (>= 0xA640 and <= 0xA69F) => Kind.Cyrillic,
                (>= 0x1100 and <= 0x11FF) or (>= 0x2E80 and <= 0xA4CF) => Kind.EastAsian,
                (>= 0xA960 and <= 0xA97F) or (>= 0xAC00 and <= 0xD7FF) => Kind.EastAsian,
                (>= 0xF900 and <= 0xFAFF) or (>= 0x20000) => Kind.EastAsian,
                _ => Kind.Other,
            };
}
