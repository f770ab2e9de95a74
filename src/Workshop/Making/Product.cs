namespace Foothold.Workshop.Making;

/// <summary>The result of a job: files of its own, and lines for its folder's lists, such as "index.tsv".</summary>
public sealed class Product
{
    public List<(string Name, byte[] Bytes)> Files { get; } = [];
    public List<(string List, string Line)> Lines { get; } = [];

    /// <summary>Adds a line of cells to a list. Numbers look the same on every machine.</summary>
    public void Add(string list, params ReadOnlySpan<object> cells)
    {
        var texts = new string[cells.Length];
        for (var i = 0; i < cells.Length; i++)
            texts[i] = FormattableString.Invariant($"{cells[i]}");
        Lines.Add((list, string.Join('\t', texts)));
    }
}
