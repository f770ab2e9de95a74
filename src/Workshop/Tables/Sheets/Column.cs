using System.Globalization;
using System.Text.RegularExpressions;

namespace Foothold.Workshop.Tables;

/// <summary>
/// What a column may contain, as defined in content/tables/columns.txt: "whole per level", "ids in SpecParts", "text
/// unit{id}".
/// </summary>
public sealed partial class Column
{
    public const string Any = "*";

    readonly string[] choices = [];

    /// <summary>Whether the column holds several values, other than one for each level.</summary>
    readonly bool isList;

    /// <summary>How many values the list must have; 0 for any number.</summary>
    readonly int count;

    public Column(string name, string kind)
    {
        Name = name.TrimEnd('?');
        IsOptional = name.EndsWith('?');
        IsHidden = RemoveEnding(" for the workshop", ref kind);
        if (RemoveEnding(" per level", ref kind))
            Levels = "levels";
        if (RemoveEnding(" per centre level", ref kind))
            Levels = "20";
        IsUnique = RemoveEnding(" of its own", ref kind);
        isList = kind.StartsWith("list", StringComparison.Ordinal);
        if (ListOf().Match(kind) is { Success: true } list)
        {
            int.TryParse(list.Groups["count"].Value, CultureInfo.InvariantCulture, out count);
            kind = list.Groups["kind"].Value;
        }
        IsPacked = kind == "tree as text";
        var words = kind.Split(' ', 2);
        Kind = words[0];
        Detail = words.ElementAtOrDefault(1) ?? "";
        if (Detail.StartsWith("in ", StringComparison.Ordinal))
            Detail = Detail[3..];
        if (
            Kind
            is not ("whole" or "signed" or "number" or "yes" or "word" or "text" or "id" or "ids" or "icon" or "one" or "list" or "tree")
        )
            throw new FormatException($"no column holds \"{kind}\"");
        if (Kind == "one")
            choices = Choices(Detail["of ".Length..].Split(' '));
    }

    public string Name { get; }
    public string Kind { get; }
    public string Detail { get; }
    public bool IsOptional { get; }

    /// <summary>Whether the column is only used in the workshop, by other columns.</summary>
    public bool IsHidden { get; }

    /// <summary>Whether no two rows may have the same value.</summary>
    public bool IsUnique { get; }

    /// <summary>Whether the column holds a whole tree that the game expects as one text.</summary>
    public bool IsPacked { get; }

    /// <summary>The name or the number that says how many entries the column has; null for a single value.</summary>
    public string? Levels { get; }

    /// <summary>The key of the text shown to players.</summary>
    public string TextKeyOf(Row row) => Formula.Of(Detail) is { } formula ? Value.Text(formula.Calculate(row)) : Detail;

    /// <summary>Converts a value to what the column holds: in a column of lists, "hp dps" is a list of two words.</summary>
    public object Convert(object value) =>
        isList && value is not object[]
            ? Value.Text(value).Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Value.Read).ToArray()
            : value;

    /// <summary>What is wrong with a value; null if nothing is.</summary>
    public string? FaultOf(object value, Workbook book) =>
        value switch
        {
            object[] list when count > 0 && list.Length != count => $"has {list.Length} values; {count} are needed",
            object[] list when Levels is not null || isList => list.Select(one => FaultOfOne(one, book))
                .FirstOrDefault(fault => fault is not null),
            _ => FaultOfOne(value, book),
        };

    string? FaultOfOne(object value, Workbook book) =>
        Kind switch
        {
            "whole" or "signed" or "number" => FaultOfNumber(value),
            "yes" when value is not bool => $"{Value.Text(value)} is neither true nor false",
            "one" when !choices.Contains(Value.Text(value)) => $"{Value.Text(value)} is none of {string.Join(", ", choices)}",
            "id" or "ids" => Value
                .Text(value)
                .Split('|')
                .Where(id => !book.Table(Detail).Has(id))
                .Select(id => $"{Detail} has no row {id}")
                .FirstOrDefault(),
            _ => null,
        };

    string? FaultOfNumber(object value)
    {
        if (value is not double number)
            return $"{Value.Text(value)} isn't a number";
        if (Kind != "number" && number != Math.Floor(number))
            return $"{Value.Text(value)} isn't a whole number";
        if (Kind != "signed" && number < 0)
            return $"{Value.Text(value)} is below zero";
        return Math.Abs(number) <= int.MaxValue ? null : $"{Value.Text(value)} is more than the game can count";
    }

    /// <summary>"MineKind" stands for all names in that enum, which the game and its server read the column with.</summary>
    static string[] Choices(string[] words) =>
        words is [var name] && Array.Find(typeof(BuildingRow).Assembly.GetTypes(), type => type.IsEnum && type.Name == name) is { } list
            ? Enum.GetNames(list)
            : words;

    /// <summary>"list of word", "list of 5 whole". A plain "list" holds anything.</summary>
    [GeneratedRegex(@"^list of (?:(?<count>\d+) )?(?<kind>.+)$")]
    private static partial Regex ListOf();

    static bool RemoveEnding(string ending, ref string kind)
    {
        if (!kind.EndsWith(ending, StringComparison.Ordinal))
            return false;
        kind = kind[..^ending.Length];
        return true;
    }
}
