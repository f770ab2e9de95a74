namespace Foothold.Workshop.Sound.Music;

/// <summary>Notes as keys: a4 is 69.</summary>
public static class Pitch
{
    /// <summary>The key of a note such as f#4 or bb3.</summary>
    public static int Key(string note) =>
        note.Length > 1 && char.IsAsciiDigit(note[^1])
            ? Class(note[..^1]) + 12 * (note[^1] - '0' + 1)
            : throw new FormatException($"\"{note}\" isn't a note");

    /// <summary>The key of a note without its octave: c is 0, b is 11.</summary>
    public static int Class(string name) =>
        "c d ef g a b".IndexOf(char.ToLowerInvariant(name.FirstOrDefault('?'))) is >= 0 and var key
        && name.Skip(1).All(sign => sign is '#' or 'b')
            ? key + name.Skip(1).Sum(sign => sign == '#' ? 1 : -1)
            : throw new FormatException($"\"{name}\" isn't a note");

    public static string Name(int key) => $"{"c c#d d#e f f#g g#a a#b ".Substring(key % 12 * 2, 2).Trim()}{key / 12 - 1}";

    /// <summary>The first key with this pitch class, from the lowest one upwards.</summary>
    public static int From(int pitchClass, int lowest) => lowest + ((pitchClass - lowest) % 12 + 12) % 12;

    public static double Hertz(double key) => 440 * Math.Pow(2, (key - 69) / 12);
}
