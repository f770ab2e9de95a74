using System.Globalization;

namespace Foothold.Workshop.Tables;

/// <summary>
/// One row of a table. Columns are calculated on demand, so they can refer to each other and to other tables in any order.
/// Values come first from the line itself, then from its section's shared part, then from the row that it is "like", then from
/// the whole file. A formula farther out that uses its own column's name gets the value from before it: "hp =hp * walls".
/// </summary>
public sealed class Row : Scope
{
    readonly Table table;
    readonly Dictionary<string, object> calculated = [];
    readonly HashSet<string> beingCalculated = [];
    readonly Cells[] layers;

    public Row(Table table, Section section, Cells cells, int line, Scope outer)
        : base(outer)
    {
        this.table = table;
        Section = section;
        Line = line;
        var sharedCells = section.Chain.Select(one => one.Common);
        layers =
            cells["like"] is var (like, at) && table.Sheet.AtLine(at, () => table.Sheet.Line(like)) is var (likeCells, likeSection)
                ? [cells, .. sharedCells.SkipLast(1), likeCells, .. likeSection.Chain.Select(one => one.Common)]
                : [cells, .. sharedCells];
    }

    public string Path => table.Sheet.Path;
    public string TableName => table.Name;

    /// <summary>The row of another table that this one was made for, if a section makes one for each.</summary>
    public Row? Source { get; init; }
    public int Line { get; }
    public Section Section { get; }

    /// <summary>The row's position in the finished table; null for a row of a list.</summary>
    public (string Path, int Line)? Place => Section.Chain.Select(section => section.Place).FirstOrDefault(place => place is not null);

    /// <summary>Every column that has a value, with the line it comes from.</summary>
    public IEnumerable<(string Name, int Line)> Written =>
        from name in layers.SelectMany(layer => layer.Names).Distinct()
        let source = FindSource(name)
        where source is not null
        select (name, source.Line);

    public override object? Find(string name)
    {
        if (table.Column(name) is not { } column)
            return base.Find(name);
        return Read(column, name) ?? base.Find(name) ?? (column.Name == Column.Any ? null : "");
    }

    /// <summary>A column by name, without the other names available to formulas. Empty cells count as "".</summary>
    public object Get(string name) =>
        table.Column(name) is { } column ? Read(column, name) ?? "" : throw new FormatException($"{table.Name} has no column \"{name}\"");

    public bool Has(string name) => Get(name) is not "";

    public string Text(string name) => Value.Text(Get(name));

    public int Whole(string name) => Value.Whole(Get(name));

    /// <summary>The column's number, or 0 if it has none.</summary>
    public double Number(string name) => Get(name) is double number ? number : 0;

    /// <summary>All values of a column that has one for each level; none where it is empty.</summary>
    public double[] Numbers(string name) => Get(name) is object[] list ? Array.ConvertAll(list, Value.Number) : [];

    /// <summary>"3|5" as numbers.</summary>
    public int[] Ids(string name) => Has(name) ? Array.ConvertAll(Text(name).Split('|'), id => Value.Whole(Value.Read(id))) : [];

    /// <summary>Describes a fault in this row, with its file and line.</summary>
    public string Fault(string what) => $"{Path}:{Line}: {(table.Column("id") is not null && Has("id") ? $"{Text("id")}: " : "")}{what}";

    object? Read(Column column, string name)
    {
        if (calculated.TryGetValue(name, out var value))
            return value;
        if (FindSource(name) is not { } source)
            return null;
        // While a column is being calculated, its own name refers to the value farther out
        if (!beingCalculated.Add(name))
            return null;
        try
        {
            return calculated[name] = table.Sheet.AtLine(
                source.Line,
                () =>
                    column.Convert(
                        column.Levels is null ? source.Calculate(this, name, source.Plain) : CalculateLevels(column, source, name)
                    )
            );
        }
        finally
        {
            beingCalculated.Remove(name);
        }
    }

    Rule? FindSource(string name)
    {
        (string Text, int Line)? plain = null;
        foreach (var layer in layers)
        {
            if (layer[name] is not var (text, line))
                continue;
            // "-" in a section: its rows don't inherit this value from the file
            if (text == "-")
                break;
            var formula = table.Sheet.AtLine(line, () => Formula.Of(text));
            if (plain is null && formula is null)
                plain = (text, line);
            else if (formula is not null && formula.Mentions(name) == (plain is not null))
                return new(formula, plain is null ? null : Value.Read(plain.Value.Text), plain?.Line ?? line);
        }
        return plain is var (written, at) ? new(null, Value.Read(written), at) : null;
    }

    object[] CalculateLevels(Column column, Rule source, string name)
    {
        var levels = column.Levels == "levels" ? Whole("levels") : int.Parse(column.Levels!, CultureInfo.InvariantCulture);
        if (levels < 1)
            throw new FormatException(Fault($"has {levels} levels; at least 1 is needed"));
        if (source.Plain is object[] list && list.Length != levels)
            throw new FormatException($"{name} has {list.Length} entries for {levels} levels");
        return
        [
            .. Enumerable
                .Range(1, levels)
                .Select(level =>
                    source.Calculate(new AtLevel(this, table, level), name, source.Plain is object[] all ? all[level - 1] : source.Plain)
                ),
        ];
    }

    /// <summary>What a column's value comes from: a plain value, a formula, or a formula that uses the plain value.</summary>
    sealed record Rule(Formula? Formula, object? Plain, int Line)
    {
        public object Calculate(Scope scope, string name, object? plain) =>
            Formula is null ? plain! : Formula.Calculate(plain is null ? scope : new Scope(scope) { [name] = plain });
    }

    /// <summary>The scope for one entry of a column that has one per level.</summary>
    sealed class AtLevel(Row row, Table table, int level) : Scope(row)
    {
        public override object? Find(string name)
        {
            if (name == "level")
                return (double)level;
            var value = base.Find(name);
            if (value is not object[] list || table.Column(name)?.Levels is null)
                return value;
            return level <= list.Length ? list[level - 1] : throw new FormatException($"{name} ends before level {level}");
        }
    }
}
