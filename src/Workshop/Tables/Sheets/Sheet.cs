using System.Text.RegularExpressions;

namespace Foothold.Workshop.Tables;

/// <summary>
/// A text file that reads like a spreadsheet. Cells are separated by two or more spaces. "#" begins a comment, "[name]" a
/// section. Above a line of dashes are values shared by all rows; below it come the column names and then the rows. Indented
/// lines belong to the row above. "-" is an empty cell.
/// </summary>
public sealed partial class Sheet
{
    string[]? header;

    public Sheet(string path, string text)
    {
        Path = path;
        Name = System.IO.Path.GetFileNameWithoutExtension(path);
        var section = WholeFile;
        var number = 0;
        foreach (var written in text.Split('\n'))
        {
            number++;
            var line = Comment().Replace(written, "").TrimEnd();
            if (line.Length == 0)
                continue;
            AtLine(
                number,
                () =>
                {
                    if (line == "[unused]")
                        Unused = section = new("unused", null);
                    else if (line[0] == '[' && line[^1] == ']')
                        Sections.Add(section = new(line[1..^1], WholeFile));
                    else if (line.All(letter => letter == '-') && line.Length > 2)
                        BeginRows(ref section);
                    else if (section.Lines is { } lines)
                        ReadRow(lines, line, number);
                    else
                        ReadCommon(section, line, number);
                }
            );
        }
        // Without sections, the file is a single one; sections that only serve as a basis for others have no rows
        if (Sections.Count == 0)
            Sections.Add(new("", WholeFile));
        Sections.RemoveAll(one => one.Lines is null && Sections.Exists(other => other.Parent == one));
    }

    public string Name { get; }
    public string Path { get; }
    public Section WholeFile { get; } = new("", null);
    public List<Section> Sections { get; } = [];

    /// <summary>The content of unused positions, in a table whose rows are found by position.</summary>
    public Section? Unused { get; private set; }

    /// <summary>The line with this row's number, and its section.</summary>
    public (Cells Cells, Section Section) Line(string id)
    {
        foreach (var section in Sections)
        foreach (var (cells, _) in section.Lines ?? [])
            if (cells["id"]?.Text == id)
                return (cells, section);
        throw new FormatException($"there is no row {id}");
    }

    /// <summary>Runs something for a line, whose number is added to error messages.</summary>
    public T AtLine<T>(int line, Func<T> action)
    {
        try
        {
            return action();
        }
        catch (FormatException error) when (!HasPlace(error))
        {
            throw new FormatException($"{Path}:{line}: {error.Message}");
        }
    }

    void AtLine(int line, Action action) =>
        AtLine(
            line,
            () =>
            {
                action();
                return true;
            }
        );

    void BeginRows(ref Section section)
    {
        if (section == WholeFile)
            Sections.Add(section = new("", WholeFile));
        if (section == Unused)
            throw new FormatException("[unused] can't have rows: they belong above it");
        // More rows with other columns
        section.Lines ??= [];
        header = null;
    }

    void ReadRow(List<(Cells Cells, int Line)> rows, string line, int number)
    {
        var cells = Gap().Split(line.Trim());
        if (header is null)
        {
            header = cells;
            return;
        }
        if (line[0] == ' ')
        {
            if (rows.Count == 0 || cells.Length != 2)
                throw new FormatException("an indented line must have a column and its value, and belongs below a row");
            rows[^1].Cells.Add(cells[0], cells[1], number);
            return;
        }
        if (cells.Length != header.Length)
            throw new FormatException($"{cells.Length} cells for {header.Length} columns; separate them with at least two spaces");
        var row = new Cells();
        for (var i = 0; i < cells.Length; i++)
            if (cells[i] != "-")
                row.Add(header[i], cells[i], number);
        rows.Add((row, number));
    }

    void ReadCommon(Section section, string line, int number)
    {
        if (Each().Match(line) is { Success: true, Groups: var each })
            section.Loops.Add((each[1].Value, Formula.Of("=" + each[2].Value)!, number));
        else if (line.StartsWith("if ", StringComparison.Ordinal))
            section.Loops.Add((null, Formula.Of("=" + line[3..])!, number));
        else if (line.StartsWith("place ", StringComparison.Ordinal))
            section.Place = (line[6..].Trim(), number);
        else if (line.StartsWith("like ", StringComparison.Ordinal))
            section.Parent =
                Sections.Find(one => one.Name == line[5..] && one != section)
                ?? throw new FormatException($"no section above is called \"{line[5..]}\"");
        else if (Gap().Split(line.Trim(), 2) is [var name, var value])
            section.Common.Add(name, value, number);
        else
            throw new FormatException($"\"{line}\" has no value; separate it from its name with at least two spaces");
    }

    public static bool HasPlace(FormatException error) => PlacePrefix().IsMatch(error.Message);

    [GeneratedRegex(@"(^|\s\s)#.*")]
    private static partial Regex Comment();

    [GeneratedRegex(@"\s\s+")]
    private static partial Regex Gap();

    [GeneratedRegex(@"^each (\w+) in (.+)")]
    private static partial Regex Each();

    [GeneratedRegex(@"^[^\s:]+:\d+: ")]
    private static partial Regex PlacePrefix();
}
