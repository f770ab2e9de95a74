using System.Text;

namespace Foothold.Rules;

/// <summary>Treats names that nobody can tell apart as identical, whichever alphabets their letters come from.</summary>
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

    /// <summary>Whether one could be mistaken for the other. Capitals and wide spaces make no difference.</summary>
    public static bool AreOne(string name, string other)
    {
        var (one, two) = (InLatin(name), InLatin(other));
        return AreSame(one, two) || AreSame(WithStrokes(one), WithStrokes(two));
    }

    static bool AreSame(string one, string two) => string.Equals(one, two, StringComparison.OrdinalIgnoreCase);

    /// <summary>A capital I and a small l look the same.</summary>
    static string WithStrokes(string name) => name.Replace('I', 'l');

    static string InLatin(string name)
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
        return look.ToString();
    }
}
