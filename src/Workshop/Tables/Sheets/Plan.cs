/*
 * Turns the text of the column definitions into one plan for each table, in a single pass from top
 * to bottom. A heading starts a plan, and a column line goes to the plan started last, so it is
 * only valid below a heading. Blank lines and lines that start with "#" are skipped.
 */
using System.Text.RegularExpressions;

namespace Foothold.Workshop.Tables;

/// <summary>Who reads a table, and which columns it has.</summary>
public sealed partial record Plan(Reader For)
{
    public Dictionary<string, Column> Columns { get; } = [];

    /// <summary>"[UnitTable]" and below it a name, a kind and a remark in each line.</summary>
    public static Dictionary<string, Plan> ReadAll(string path, string text)
    {
        var plans = new Dictionary<string, Plan>();
        var number = 0;
        foreach (var line in text.Split('\n').Select(line => line.TrimEnd()))
        {
            // Skipped lines are counted too, so the number in an error matches the text.
            number++;
            if (line.Length == 0 || line[0] == '#')
                continue;
            // A repeated table or column raises ArgumentException, and a column above the first
            // heading makes Last() raise InvalidOperationException. Both leave here as a
            // FormatException with path and line.
            try
            {
                if (Heading().Match(line) is { Success: true, Groups: var table })
                    plans.Add(table[1].Value, new(ReaderOf(table[2].Value)));
                else if (Gap().Split(line) is [var column, var kind, ..])
                    plans.Last().Value.Columns.Add(column.TrimEnd('?'), new(column, kind));
                else
                    throw new FormatException("a column has a name and a kind");
            }
            catch (Exception slip) when (slip is FormatException or ArgumentException or InvalidOperationException)
            {
                throw new FormatException($"{path}:{number}: {slip.Message}");
            }
        }
        return plans;
    }

    static Reader ReaderOf(string words) =>
        words switch
        {
            "" => Reader.Game,
            "for the server" => Reader.Server,
            "for the workshop" => Reader.Workshop,
            "built in" => Reader.BuiltIn,
            _ => throw new FormatException($"no table is \"{words}\""),
        };

    [GeneratedRegex(@"^\[(\w+)\]\s*(.*)$")]
    private static partial Regex Heading();

    [GeneratedRegex(@"\s\s+")]
    private static partial Regex Gap();
}
