using System.Globalization;

namespace Foothold.Rules;

/// <summary>
/// The emblem of a clan, as it is sent and stored: "3|0|7" is the fourth symbol in the eighth colour on the first shape.
/// </summary>
public readonly record struct Emblem(int Symbol, int Shape, int Colour)
{
    public const int Symbols = 24;
    public const int Shapes = 12;
    public const int Colours = 16;

    static readonly int[] counts = [Symbols, Shapes, Colours];

    /// <summary>Parses an untrusted text: an invalid part counts as 0.</summary>
    public static Emblem Read(string text)
    {
        var parts = text.Split('|');
        return new(Part(0), Part(1), Part(2));

        int Part(int index) =>
            index < parts.Length
            && int.TryParse(parts[index], NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            && number < counts[index]
                ? number
                : 0;
    }

    /// <summary>Whether parsing a text and writing it again gives the same text.</summary>
    public static bool IsValid(string text) => Read(text).ToString() == text;

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Symbol}|{Shape}|{Colour}");
}
