using System.Text.RegularExpressions;
using Xunit;

namespace Foothold.Tests;

/// <summary>How the code uses the names in src/Rules/Records. The names are read from there.</summary>
public sealed partial class RecordTests
{
    /// <summary>The parameter of an extension block, for records that may have any field.</summary>
    const string AnyRecord = "record";

    static readonly (string Record, string Name, string Key)[] fields =
    [
        .. from file in SourceCode.Files("src/Rules/Records")
        from property in Property().Matches(file.Text)
        select (Extension().Match(file.Text).Groups["record"].Value, property.Groups["name"].Value, property.Groups["key"].Value),
    ];

    static readonly (string Path, string Text)[] users =
    [
        .. from folder in (string[])["src", "bench", "tests"]
        from file in SourceCode.Files(folder)
        where !file.Path.StartsWith("src/Rules/Records", StringComparison.Ordinal)
        select file,
    ];

    /// <summary>
    /// Only fields without a name are read and written by their key. Rows of tables, dictionaries and a JsonObject aren't records; their
    /// keys are always written out.
    /// </summary>
    [Fact]
    public void Fields_with_a_name_are_read_and_written_by_it()
    {
        var names = fields.ToLookup(field => field.Key, field => field.Name);
        Report(
            from file in users
            from use in UseOfKey().Matches(file.Text)
            let key = use.Groups["key"].Value
            where names.Contains(key) && !NoRecord().IsMatch(Statement(file.Text, use.Index))
            select $"{SourceCode.Place(file, use.Index)}: use {string.Join(" or ", names[key])} instead of \"{key}\""
        );
    }

    /// <summary>
    /// A field that a record doesn't have isn't an error, but reads as 0. Variables with the name of an extension's parameter, such as
    /// "user", only have the fields from there.
    /// </summary>
    [Fact]
    public void Records_are_only_asked_for_fields_that_they_have()
    {
        var records = fields.ToLookup(field => field.Name, field => field.Record);
        var kinds = fields.Select(field => field.Record).Except([AnyRecord, "data"]).ToHashSet();
        Report(
            from file in users
            from use in UseOfName().Matches(file.Text)
            let record = use.Groups["record"].Value.ToLowerInvariant()
            let name = use.Groups["name"].Value
            where kinds.Contains(record) && records.Contains(name) && !records[name].Intersect([record, AnyRecord]).Any()
            select $"{SourceCode.Place(file, use.Index)}: a {record} has no {name}"
        );
    }

    static void Report(IEnumerable<string> mistakes)
    {
        Assert.Contains(("building", "UniqueId", "bd_idx"), fields);
        Assert.True(!mistakes.Any(), string.Join('\n', mistakes));
    }

    /// <summary>Returns the beginning of a statement, up to this position.</summary>
    static string Statement(string text, int end) => text[(text.LastIndexOf(';', end) + 1)..end];

    /// <summary>extension([NotNull] IRecord building)</summary>
    [GeneratedRegex(@"extension\(\[NotNull\] \w+ (?<record>\w+)\)")]
    private static partial Regex Extension();

    /// <summary>A property with the last key in its getter.</summary>
    [GeneratedRegex("""public \S+ (?<name>\w+)\s+\{\s+get => [^;]*"(?<key>\w+)"[^;"]*;""")]
    private static partial Regex Property();

    /// <summary>record["key"], record[has ? "key" : "key"], new() { ["key"] = 1 } and fields.Int("key").</summary>
    [GeneratedRegex(
        """
            (?<=[\w)\]!?])\["(?<key>\w+)"\]
            | (?<=\w\[[^]"]+\?\s)"(?<key>\w+)"
            | (?<=:\s)"(?<key>\w+)"\]
            | \["(?<key>\w+)"\]\s=\s
            | \bfields\.(Int|Text)\("(?<key>\w+)"
            """,
        RegexOptions.IgnorePatternWhitespace
    )]
    private static partial Regex UseOfKey();

    [GeneratedRegex(@"\b(?<record>\w+)[!?]?\.(?<name>\w+)\b(?!\()")]
    private static partial Regex UseOfName();

    [GeneratedRegex(@"\b(row|words\.\w+)$|Dictionary<|\bJsonObject\b")]
    private static partial Regex NoRecord();
}
