namespace Foothold.Workshop.Tables;

/// <summary>Rows that have something in common: everything above the dashes applies to each line below them.</summary>
public sealed class Section(string name, Section? above)
{
    public string Name => name;

    /// <summary>Where all other values come from: the section that it is "like", or the whole file.</summary>
    public Section? Above { get; set; } = above;

    public Cells Common { get; } = new();

    /// <summary>
    /// "each part in SpecParts" makes a row for every part, and several such lines one for every combination. Without a name
    /// it is a condition that excludes some of them: "if part.xp > 5".
    /// </summary>
    public List<(string? Name, Formula Formula, int Line)> Turns { get; } = [];

    /// <summary>Where its rows go in the finished table: "{id}", "COM[]". By default they form a list.</summary>
    public (string Path, int Line)? Place { get; set; }

    /// <summary>Null if there are no dashes: then there is one row, or one for each turn.</summary>
    public List<(Cells Cells, int Line)>? Lines { get; set; }

    /// <summary>This section and everything it inherits from, the whole file last.</summary>
    public IEnumerable<Section> Chain => Above is null ? [this] : Above.Chain.Prepend(this);
}
