using System.Globalization;
using System.Text;

namespace Foothold.Stage;

/// <summary>
/// Arabic and Farsi with each letter in the form that joins its neighbours, in the order in which it is seen. Plain text
/// needs none of this: a label joins and orders it by itself. It is for code that lays out such lines on its own.
/// </summary>
public static class Joined
{
    enum Form
    {
        Alone,
        Last,
        First,
        Middle,
    }

    // The forms of a letter follow each other in Unicode, so the table makes itself from what each of them stands for
    static readonly Dictionary<string, (char Alone, int Forms)> forms = MakeForms();

    static Dictionary<string, (char, int)> MakeForms()
    {
        var made = new Dictionary<string, (char Alone, int Forms)>();
        foreach (var form in Enumerable.Range(0xFE80, 0x7D).Concat(Enumerable.Range(0xFB50, 0xB0)).Select(code => (char)code))
        {
            var letters = form.ToString().Normalize(NormalizationForm.FormKC);
            if (!made.TryGetValue(letters, out var known))
                made[letters] = (form, 1);
            else if (known.Alone + known.Forms == form)
                made[letters] = known with { Forms = known.Forms + 1 };
        }
        return made;
    }

    /// <summary>Whether this line was joined and ordered before it came here.</summary>
    public static bool IsInDisplayOrder(ReadOnlySpan<char> line)
    {
        if (!line.ContainsAnyInRange('\uFB50', '\uFEFC'))
            return false;
        int joined = 0;
        int plain = 0;
        foreach (var letter in line)
            if (letter is >= '\uFB50' and <= '\uFBFF' or >= '\uFE80' and <= '\uFEFC')
                joined++;
            else if (letter is >= '\u0620' and <= '\u06D5')
                plain++;
        return joined > plain;
    }

    /// <summary>Without vowel signs, with the digits as they are. Lines stay apart.</summary>
    public static string Shape(string text) => string.Join('\n', text.Split('\n').Select(ShapeLine));

    static string ShapeLine(string line)
    {
        if (!line.AsSpan().ContainsAnyInRange('\u0600', '\u06FF'))
            return line;
        var letters = Join(
            string.Concat(
                line.Where(letter => letter < '\u0600' || CharUnicodeInfo.GetUnicodeCategory(letter) != UnicodeCategory.NonSpacingMark)
            )
        );
        var levels = new byte[letters.Length];
        var order = new int[letters.Length];
        Bidi.Level(letters, 1, levels);
        Bidi.Order(levels, order);
        var seen = new StringBuilder(letters.Length);
        foreach (var at in order)
            if (CharUnicodeInfo.GetUnicodeCategory(letters[at]) != UnicodeCategory.Format)
                seen.Append(
                    levels[at] % 2 == 0 ? letters[at] : (char)HarfBuzzSharp.UnicodeFunctions.Default.GetMirroring((uint)letters[at])
                );
        return seen.ToString();
    }

    static string Join(string line)
    {
        var joined = new StringBuilder(line.Length);
        for (int at = 0, length; at < line.Length; at += length)
        {
            // Lam and alef share one form
            length = at + 1 < line.Length && forms.ContainsKey(line.Substring(at, 2)) ? 2 : 1;
            if (!forms.TryGetValue(line.Substring(at, length), out var letter))
            {
                joined.Append(line[at]);
                continue;
            }
            var before = at > 0 && JoinsNext(line[at - 1]);
            var after = length == 1 && letter.Forms == 4 && at + 1 < line.Length && JoinsLast(line[at + 1]);
            var form = (before && letter.Forms > 1, after) switch
            {
                (true, true) => Form.Middle,
                (true, _) => Form.Last,
                (_, true) => Form.First,
                _ => Form.Alone,
            };
            joined.Append((char)(letter.Alone + (int)form));
        }
        return joined.ToString();
    }

    const char Kashida = '\u0640';

    static bool JoinsNext(char letter) => letter == Kashida || forms.TryGetValue(letter.ToString(), out var known) && known.Forms == 4;

    static bool JoinsLast(char letter) => letter == Kashida || forms.TryGetValue(letter.ToString(), out var known) && known.Forms > 1;
}
