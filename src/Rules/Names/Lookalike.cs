using System.Text;

namespace Foothold.Rules;

/// <summary>Finds names that look the same, whichever alphabets their letters come from.</summary>
public static class Lookalike
{
    // csharpier-ignore
    /// <summary>
    /// Letters of other alphabets, small capitals, strokes and a number, and the Latin letters that they look like. The alphabets
    /// are Cyrillic, Greek, Coptic, Cherokee, Lisu, Armenian, and single strokes and rings of Korean and Chinese.
    /// </summary>
    static readonly Dictionary<char, char> latin = Pairs(
        ("АВЕЅІЈКМНОРСТУХԚԜҮӀ", "ABESIJKMHOPCTYXQWYI"),
        ("аеѕіјкорсухһԁԛԝӏ",  "aesijkopcyxhdqwl"),
        ("ΑΒΕΖΗΙΚΜΝΟΡΤΥΧ",    "ABEZHIKMNOPTYX"),
        ("αγικνορτυχ",        "ayikvoptux"),
        ("ⲀⲂⲈⲎⲒⲔⲘⲚⲞⲢⲤⲦⲨⲬ",    "ABEHIKMNOPCTYX"),
        ("ᎠᎡᎢᎩᎪᎫᎬᎳᎷᎻᏀᏃᏒᏔᏕᏙᏚᏞᏟᏢᏦᏴ", "DRTYAJEWMHGZRWSVSLCPKB"),
        ("ꓐꓑꓓꓔꓖꓗꓙꓚꓜꓝꓟꓠꓡꓢꓣꓦꓧꓪꓫꓬꓮꓰꓲꓳꓴ", "BPDTGKJCZFMNLSRVHWXYAEIOU"),
        ("ᴀʙᴄᴅᴇꜰɢʜɪᴊᴋʟᴍɴᴏᴘʀꜱᴛᴜᴠᴡʏᴢ", "ABCDEFGHIJKLMNOPRSTUVWYZ"),
        ("ՏՍՕսօց",            "SUOuog"),
        ("ıɑɡ\u1175丨〇\u110B",   "iagllOO"),
        ("ǀ׀∣│|",             "lllll"),
        ("0",                 "O")
    );

    static Dictionary<char, char> Pairs(params (string Foreign, string Latin)[] alphabets) =>
        alphabets.SelectMany(one => one.Foreign.Zip(one.Latin)).ToDictionary(pair => pair.First, pair => pair.Second);

    /// <summary>Whether one name could be mistaken for the other. Capitals and wide spaces make no difference.</summary>
    public static bool AreAlike(string name, string other)
    {
        var (one, two) = (InLatin(name), InLatin(other));
        return AreSame(one, two) || AreSame(WithStrokes(one), WithStrokes(two));
    }

    static bool AreSame(string one, string two) => string.Equals(one, two, StringComparison.OrdinalIgnoreCase);

    /// <summary>Replaces each capital I by a small l, which looks the same.</summary>
    static string WithStrokes(string name) => name.Replace('I', 'l');

    static string InLatin(string name)
    {
        var look = new StringBuilder();
        // A second dot on these letters falls on the first, and pictures are the same in colour
        var seen = name.Normalize(NormalizationForm.FormKC)
            .Replace("i\u0307", "i")
            .Replace("j\u0307", "j")
            .Replace($"{Nickname.EmojiSelector}", "");
        foreach (var word in seen.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            foreach (var letter in word)
                look.Append(
                    latin.TryGetValue(letter, out var same) || latin.TryGetValue(char.ToUpperInvariant(letter), out same)
                        ? same
                        : Plain(letter)
                );
            look.Append(' ');
        }
        return look.ToString();
    }

    /// <summary>Returns the most common of the hyphens, apostrophes, dots or commas that look like this one.</summary>
    static char Plain(char sign) =>
        sign switch
        {
            (>= '\u2010' and <= '\u2015') or '\u2043' or '\u2212' or '\u02D7' => '-',
            '`' or '\u2018' or '\u201B' or '\u2032' or (>= '\u02B9' and <= '\u02BD') or '\u02C8' or '\u055A' or '\uA78C' => '\u2019',
            '\u2022' or '\u2027' or '\u2219' or '\u22C5' or '\u30FB' or '\u1427' => '\u00B7',
            '\u201A' => ',',
            _ => sign,
        };
}
