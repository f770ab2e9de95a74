using System.Globalization;
using System.Text;

namespace Foothold.Stage;

/// <summary>Determines where lines may be broken.</summary>
static class Breaks
{
    public const char SoftHyphen = '\u00AD';
    const char NoWidth = '\u200B';

    // In Chinese and Japanese, lines may begin with any character except these; French puts a space before some of them
    const string NeverFirst =
        "!?,.:;)]}%»…‥›’”‰℃°、。，．・：；？！）］｝〕〉》」』】ゝゞ々ー～〜％ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ،؛؟٪";
    const string NeverLast = "([{«‹‘“（［｛〔〈《「『【¥$€￥＄#＃";

    /// <summary>Returns how suitable a line break before each letter is.</summary>
    public static Break[] Find(string text)
    {
        var breaks = new Break[text.Length];
        var at = 0;
        while (at < text.Length)
        {
            var next = at + LetterLength(text, at);
            if (next < text.Length)
                breaks[next] = Between(text, at, next);
            at = next;
        }
        if (text.AsSpan().ContainsAnyInRange(Thai.First, Thai.Last))
            Thai.Mark(text, breaks);
        if (text.AsSpan().ContainsAnyInRange(Japanese.FirstHiragana, Japanese.LastHiragana))
            Japanese.Mark(text, breaks);
        return breaks;
    }

    /// <summary>The length of what a reader sees as one character.</summary>
    public static int LetterLength(string text, int at) =>
        text[at] < '\u0300' && (at + 1 == text.Length || text[at + 1] < '\u0300') ? 1 : StringInfo.GetNextTextElementLength(text, at);

    static Break Between(string text, int at, int next)
    {
        char last = text[next - 1];
        char first = text[next];
        if (last == '\n')
            return Break.Always;
        if (first is ' ' or '\n' or NoWidth or SoftHyphen || Binds(last) || Binds(first))
            return Break.Never;
        if (last is ' ' or NoWidth)
            return NeverFirst.Contains(first) && (next + 1 == text.Length || !char.IsLetterOrDigit(text[next + 1]))
                ? Break.Never
                : Break.Usual;
        if (last == SoftHyphen)
            return Break.Hyphen;
        if (last is '-' or '–' or '—')
            return char.IsLetter(first) && at > 0 && text[at - 1] != ' ' ? Break.Usual : Break.Anywhere;
        if (NeverFirst.Contains(first) || NeverLast.Contains(last))
            return Break.Anywhere;
        if (IsKatakana(last) && IsKatakana(first))
            return Break.InWord;
        if (IsEastAsian(text, at) || IsEastAsian(text, next))
            return char.IsDigit(last) ? Break.InWord : Break.Usual;
        return IsKorean(last) && IsKorean(first) ? Break.InWord : Break.Anywhere;
    }

    static bool Binds(char letter) => letter is '\u00A0' or '\u202F' or '\u2060' or '\uFEFF' or '\u2011';

    /// <summary>Katakana spell foreign words, which aren't broken. The dot between two names belongs to neither.</summary>
    public static bool IsKatakana(char letter) => letter is >= 'ァ' and <= 'ヺ' or 'ー';

    static bool IsKorean(char letter) => letter is >= '가' and <= '힣';

    /// <summary>Han characters, kana and pictographs: there are no spaces between them.</summary>
    static bool IsEastAsian(string text, int at) =>
        text[at] is >= '\u2E80' and <= '\uA4CF' or >= '\uF900' and <= '\uFAFF' or >= '\uFF01' and <= '\uFF9F'
        || char.IsHighSurrogate(text[at]) && Rune.TryGetRuneAt(text, at, out var letter) && letter.Value is >= 0x1F000 and < 0x40000;
}
