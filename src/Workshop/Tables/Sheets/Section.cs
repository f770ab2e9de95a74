namespace Foothold.Workshop.Tables;

/// <summary>Rows that have something in common: everything above the dashes applies to each line below them.</summary>
public sealed class Section(string name, Section? parent)
{
    public string Name => name;

    /// <summary>The section that all other values come from: the one that this is "like", or the whole file.</summary>
    public Section? Parent { get; set; } = parent;

    public Cells Common { get; } = new();

    /// <summary>
    /// "each part in SpecParts" makes a row for every part, and several such lines one for every combination. Without a name
    /// it is a condition that excludes some of them: "if part.xp > 5".
    /// </summary>
    public List<(string? Name, Formula Formula, int Line)> Loops { get; } = [];

    /// <summary>Where the section's rows go in the finished table: "{id}", "COM[]". By default they form a list.</summary>
    public (string Path, int Line)? Place { get; set; }

    /// <summary>
    /// The lines below the dashes. Null if there are none: then there is one row, or one for each round of the loops.
    /// </summary>
    public List<(Cells Cells, int Line)>? Lines { get; set; }

    /// <summary>This section and everything it inherits from, the whole file last.</summary>
    public IEnumerable<Section> Chain => Parent is null ? [this] : Parent.Chain.Prepend(this);
}
