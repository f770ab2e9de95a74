using System.Text.RegularExpressions;

namespace Foothold.Workshop.Tables;

/// <summary>Who reads a table, and which columns it has.</summary>
public sealed partial record TableDefinition(Reader ReadBy)
{
    public Dictionary<string, Column> Columns { get; } = [];

    /// <summary>Reads content/tables/columns.txt: "[UnitTable]", and below it a name, a kind and a remark in each line.</summary>
    public static Dictionary<string, TableDefinition> ReadAll(string path, string text)
    {
        var definitions = new Dictionary<string, TableDefinition>();
        var number = 0;
        foreach (var line in text.Split('\n').Select(line => line.TrimEnd()))
        {
            number++;
            if (line.Length == 0 || line[0] == '#')
                continue;
            try
            {
                if (Heading().Match(line) is { Success: true, Groups: var table })
                    definitions.Add(table[1].Value, new(ReaderOf(table[2].Value)));
                else if (Gap().Split(line) is [var column, var kind, ..])
                    definitions.Last().Value.Columns.Add(column.TrimEnd('?'), new(column, kind));
                else
                    throw new FormatException("a column has a name and a kind");
            }
            catch (Exception error) when (error is FormatException or ArgumentException or InvalidOperationException)
            {
                throw new FormatException($"{path}:{number}: {error.Message}");
            }
        }
        return definitions;
    }

    static Reader ReaderOf(string words) =>
        words switch
        {
            "" => Reader.Game,
            "for the server" => Reader.Server,
            "for the workshop" => Reader.Workshop,
            "built in" => Reader.BuiltIn,
            _ => throw new FormatException($"a table can't be \"{words}\""),
        };

    [GeneratedRegex(@"^\[(\w+)\]\s*(.*)$")]
    private static partial Regex Heading();

    [GeneratedRegex(@"\s\s+")]
    private static partial Regex Gap();
}
