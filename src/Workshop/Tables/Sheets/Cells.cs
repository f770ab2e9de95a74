namespace Foothold.Workshop.Tables;

/// <summary>Column names with the values written for them, and the line of each.</summary>
public sealed class Cells
{
    readonly Dictionary<string, (string Text, int Line)> cells = [];

    public IEnumerable<string> Names => cells.Keys;

    public (string Text, int Line)? this[string name] => cells.TryGetValue(name, out var cell) ? cell : null;

    public void Add(string name, string text, int line)
    {
        if (!cells.TryAdd(name, (text, line)))
            throw new FormatException($"\"{name}\" is given twice");
    }
}
