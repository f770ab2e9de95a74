namespace Foothold.Stage;

/// <summary>
/// Thai has no spaces between words. A word list of the whole language is large; these few words stand around nearly all
/// others, and some vowels are written first in their syllable. Together they give enough places to end a line.
/// </summary>
static class Thai
{
    public const char First = '\u0E00', Last = '\u0E7F';

    const string LeadingVowels = "เแโใไ";
    /// <summary>Signs that belong to the syllable before them.</summary>
    const string Following = "ะัาำิีึืุู็่้๊๋์";

    static readonly string[] words =
    [
        .. "สำหรับ สามารถ ต้องการ กำลัง กรุณา โจมตี ระดับ ทหาร หรือ เพื่อ เมื่อ ต้อง และ ของ คุณ ไม่ ได้ แล้ว กับ จาก ให้ นี้ นั้น อยู่ ถูก เป็น แต่ โดย ด้วย ก่อน ถึง อีก ทุก ซึ่ง ที่ จะ ว่า".Split(' ').OrderByDescending(word => word.Length),
    ];

    public static void Mark(ReadOnlySpan<char> text, Span<Break> breaks)
    {
        for (var at = 0; at < text.Length; at++)
        {
            if (LeadingVowels.Contains(text[at]) && at > 0 && text[at - 1] is not ('ะ' or 'ำ')) Allow(at, breaks, text);
            foreach (var word in words)
            {
                var end = at + word.Length;
                if (!text[at..].StartsWith(word, StringComparison.Ordinal) || end < text.Length && Following.Contains(text[end])) continue;
                Allow(at, breaks, text);
                Allow(end, breaks, text);
                at = end - 1;
                break;
            }
        }
    }

    static void Allow(int at, Span<Break> breaks, ReadOnlySpan<char> text)
    {
        if (at > 0 && at < text.Length && breaks[at] == Break.Anywhere && IsThai(text[at - 1]) && IsThai(text[at])) breaks[at] = Break.Usual;
    }

    static bool IsThai(char letter) => letter is >= First and <= Last;
}
