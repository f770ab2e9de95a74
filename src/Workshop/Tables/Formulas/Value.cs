using System.Globalization;

namespace Foothold.Workshop.Tables;

/// <summary>The possible contents of a cell: a number, a boolean, a text, a list of these, a row or a table.</summary>
public static class Value
{
    static readonly CultureInfo plain = CultureInfo.InvariantCulture;

    /// <summary>Parses a cell as written by hand: "12%", "true", "1 3 5 8" and words.</summary>
    public static object Read(string cell) =>
        cell switch
        {
            "\"\"" => "",
            "true" => true,
            "false" => false,
            _ when TryNumber(cell, out var number) => number,
            _ when cell.Contains(' ') && cell.Split(' ') is var pieces && pieces.All(piece => TryNumber(piece, out _)) => pieces
                .Select(piece => Read(piece))
                .ToArray(),
            _ => cell,
        };

    static bool TryNumber(string text, out double number)
    {
        var isShare = text.EndsWith('%');
        if (
            !double.TryParse(isShare ? text[..^1] : text, NumberStyles.AllowLeadingSign | NumberStyles.AllowDecimalPoint, plain, out number)
        )
            return false;
        if (isShare)
            number /= 100;
        return true;
    }

    public static double Number(object value) =>
        value switch
        {
            double number => number,
            "" => throw new FormatException("a number is missing"),
            _ => throw new FormatException($"{Text(value)} isn't a number"),
        };

    public static int Whole(object value) =>
        Number(value) is var number && number == Math.Floor(number)
            ? (int)number
            : throw new FormatException($"{Text(value)} isn't a whole number");

    public static bool IsTrue(object value) =>
        value is bool yes ? yes : throw new FormatException($"{Text(value)} is neither true nor false");

    public static IReadOnlyList<object> List(object value) =>
        value as IReadOnlyList<object> ?? throw new FormatException(value is "" ? "a list is missing" : $"{Text(value)} isn't a list");

    public static string Text(object value, string? format = null) =>
        value switch
        {
            string text => text,
            bool yes => yes ? "true" : "false",
            // The sum of many small steps may be slightly off a round number
            double number => Math.Round(number, 8).ToString(format, plain),
            IEnumerable<object> list => $"[{string.Join(", ", list.Select(one => Text(one)))}]",
            _ => value.ToString()!,
        };

    public static Json Tree(object value) => value is IEnumerable<object> list ? Json.NewArray(list.Select(Tree)) : Text(value);
}
