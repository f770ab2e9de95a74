using System.Globalization;
using System.Text;

namespace Foothold.Journeys;

/// <summary>The words of one line, read one by one. Anything in quotation marks is one word.</summary>
sealed class Words
{
    readonly List<(string Text, bool Quoted)> words = [];
    int at;

    public Words(string line)
    {
        for (var i = 0; i < line.Length; )
            if (char.IsWhiteSpace(line[i]))
                i++;
            else if (line[i] == '#')
                break;
            else
                words.Add(line[i] == '"' ? (ReadQuoted(line, ref i), true) : (ReadPlain(line, ref i), false));
    }

    public bool AtEnd => at == words.Count;

    /// <summary>Whether the next word is quoted text, not part of the language.</summary>
    public bool AtQuoted => !AtEnd && words[at].Quoted;

    /// <summary>Consumes the next words if they are these.</summary>
    public bool Take(string wanted)
    {
        var isNext = IsNext(wanted);
        if (isNext)
            at += wanted.Split(' ').Length;
        return isNext;
    }

    public bool IsNext(string wanted)
    {
        var parts = wanted.Split(' ');
        return at + parts.Length <= words.Count && !parts.Where((part, i) => words[at + i] != (part, false)).Any();
    }

    public void Need(string word)
    {
        if (!Take(word))
            throw new JourneyException($"Expected {word}, not {Rest}.");
    }

    public string Text(string what) => AtEnd ? throw new JourneyException($"{what} is missing.") : words[at++].Text;

    public double Number(string what)
    {
        var text = Text(what);
        return double.TryParse(text, CultureInfo.InvariantCulture, out var number) && double.IsFinite(number)
            ? number
            : throw new JourneyException($"{what} must be a number, not {text}.");
    }

    /// <summary>Reads the name of a value, in any letter case.</summary>
    public T Choice<T>(string what)
        where T : struct, Enum
    {
        var text = Text(what);
        return Enum.TryParse<T>(text, ignoreCase: true, out var value) && Enum.IsDefined(value)
            ? value
            : throw new JourneyException($"{what} must be one of {string.Join(", ", Enum.GetNames<T>()).ToLowerInvariant()}, not {text}.");
    }

    /// <summary>Reads a whole number that is only part of a word, such as the "3" in "25 3 20 20".</summary>
    public static int Whole(string text, NumberStyles style = NumberStyles.None) =>
        int.TryParse(text, style, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new JourneyException($"{text} isn't a whole number.");

    public string Rest =>
        AtEnd ? "the end of the line" : string.Join(' ', words.Skip(at).Select(word => word.Quoted ? $"\"{word.Text}\"" : word.Text));

    static string ReadPlain(string line, ref int i)
    {
        var from = i;
        while (i < line.Length && !char.IsWhiteSpace(line[i]))
            i++;
        return line[from..i];
    }

    static string ReadQuoted(string line, ref int i)
    {
        var text = new StringBuilder();
        for (i++; i < line.Length && line[i] != '"'; i++)
        {
            var isEscaped = line[i] == '\\' && i + 1 < line.Length;
            if (isEscaped)
                i++;
            text.Append(isEscaped && line[i] == 'n' ? '\n' : line[i]);
        }
        if (i == line.Length)
            throw new JourneyException("A quotation mark is missing.");
        i++;
        return text.ToString();
    }
}
