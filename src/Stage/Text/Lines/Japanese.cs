namespace Foothold.Stage;

/// <summary>
/// Japanese has no spaces, but readers expect lines to end between phrases: a noun or verb with the hiragana that follow it. A new
/// phrase usually begins where the text changes from hiragana to another script.
/// </summary>
static class Japanese
{
    public const char FirstHiragana = 'ぁ';
    public const char LastHiragana = 'ゖ';

    /// <summary>Particles, and other endings, after which a word may begin with a Han character.</summary>
    const string Endings = "をはがにでとのへもくな";

    /// <summary>Particles that follow a foreign word. Behind a Han character, they may be part of a verb.</summary>
    const string AfterForeignWords = "はがにとのも";

    /// <summary>Letters that often belong to the particle before them, as in "には".</summary>
    const string Continuing = "はがをにでとのへもかねよなだや";

    /// <summary>Prefixes of politeness.</summary>
    const string Polite = "おご";

    /// <summary>Frequent words that are written in hiragana only.</summary>
    static readonly string[] words = ["ください", "あります", "ありません", "すべて", "もっと", "とても", "みんな", "あなた"];

    public static void Mark(ReadOnlySpan<char> text, Span<Break> breaks)
    {
        for (var at = 1; at < text.Length; at++)
            if (
                breaks[at] == Break.Usual
                && char.IsLetterOrDigit(text[at - 1])
                && char.IsLetterOrDigit(text[at])
                && !BeginsPhrase(text, at)
            )
                breaks[at] = Break.InWord;
    }

    /// <summary>Whether a phrase begins here.</summary>
    static bool BeginsPhrase(ReadOnlySpan<char> text, int at)
    {
        var last = text[at - 1];
        var before = at > 1 ? text[at - 2] : ' ';
        if (!IsHiragana(last))
            return false;
        if (!IsHiragana(text[at]))
            // A single letter between two Han characters joins them to one word, as in "見張り台"
            return !Polite.Contains(last) && (!IsHan(before) || !IsHan(text[at]) || Endings.Contains(last));
        foreach (var word in words)
            if (text[at..].StartsWith(word, StringComparison.Ordinal))
                return true;
        return last == 'を'
            || !Continuing.Contains(text[at])
                && (last == 'は' && IsHan(before) || AfterForeignWords.Contains(last) && Breaks.IsKatakana(before));
    }

    static bool IsHiragana(char letter) => letter is >= FirstHiragana and <= LastHiragana;

    static bool IsHan(char letter) => letter is >= '\u4E00' and <= '\u9FFF' or '々';
}
