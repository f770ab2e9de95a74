using System.Text;

namespace Foothold.Rules;

/// <summary>Names that nobody can tell apart are one name, whatever alphabets their letters come from.</summary>
public static class Lookalike
{
    // csharpier-ignore
    /// <summary>Cyrillic and Greek letters and a number, and the Latin ones that they look like.</summary>
    static readonly Dictionary<char, char> latin = Pairs(
        ("АВЕЅІЈКМНОРСТУХԚԜ", "ABESIJKMHOPCTYXQW"),
        ("аеѕіјкорсухһԁԛԝӏ",  "aesijkopcyxhdqwl"),
        ("ΑΒΕΖΗΙΚΜΝΟΡΤΥΧ",    "ABEZHIKMNOPTYX"),
        ("αγικνορτυχ",        "ayikvoptux"),
        ("0",                 "O")
    );

    static Dictionary<char, char> Pairs(params (string Foreign, string Latin)[] alphabets) =>
        alphabets.SelectMany(one => one.Foreign.Zip(one.Latin)).ToDictionary(pair => pair.First, pair => pair.Second);

    /// <summary>
    /// The same text for all names that look like this one. Capitals and wide spaces make no other name; so an i is an l, as the eye
    /// takes their capital and small letter for each other.
    /// </summary>
    public static string Of(string name)
    {
        var look = new StringBuilder();
        foreach (var word in name.Normalize(NormalizationForm.FormKC).Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            foreach (var letter in word)
                look.Append(
                    latin.TryGetValue(letter, out var same) || latin.TryGetValue(char.ToUpperInvariant(letter), out same) ? same : letter
                );
            look.Append(' ');
        }
        return look.ToString().ToLowerInvariant().Replace('i', 'l');
    }
}
