/*
 * Expands a sheet's sections into rows, then turns those rows into the finished JSON. Rows and the
 * index by id are calculated when first asked for and then kept, because formulas in one table may
 * read the rows of another through the shared workbook. Build drives the output: it checks for
 * duplicates, has BuildRow convert and check each row, and puts the record into a tree or a list.
 * Errors in the content travel as FormatException and end up in the report callback, so that one
 * bad cell doesn't stop the rest.
 */
namespace Foothold.Workshop.Tables;

/// <summary>One of the game's tables, calculated from its sheet.</summary>
public sealed class Table
{
    /// <summary>
    /// Stands in for a column whose name is still a formula. Its kind, "word", passes every check
    /// in FaultOf; the real column is checked once its name is known.
    /// </summary>
    static readonly Column anything = new(Tables.Column.Any, "word");

    readonly Workbook book;
    readonly Dictionary<string, Column> columns;
    readonly Lazy<List<Row>> rows;
    readonly Lazy<Dictionary<string, Row>> byId;

    public Table(Workbook book, Sheet sheet, TableDefinition definition)
    {
        this.book = book;
        Sheet = sheet;
        ReadBy = definition.ReadBy;
        columns = definition.Columns;
        // Must stay lazy: expanding a section can calculate formulas that need tables not yet
        // calculated.
        rows = new(() => Arrange([.. sheet.Sections.SelectMany(Expand)]));
        // Rows that fill unused positions and rows without an id can't be found here. Of several
        // rows with the same id the first is kept, since ToDictionary would throw on the second.
        byId = new(() =>
            Column("id") is null
                ? []
                : Rows.Where(row => row.Section != Sheet.Unused && row.Has("id"))
                    .DistinctBy(row => row.Text("id"))
                    .ToDictionary(row => row.Text("id"))
        );
    }

    public string Name => Sheet.Name;
    public Sheet Sheet { get; }
    public Reader ReadBy { get; }
    public IReadOnlyList<Row> Rows => rows.Value;

    /// <summary>Names containing formulas are looked up after they have been calculated.</summary>
    public Column? Column(string name) =>
        columns.GetValueOrDefault(name) ?? columns.GetValueOrDefault(Tables.Column.Any) ?? (Formula.Of(name) is null ? null : anything);

    /// <summary>
    /// Column.FaultOf calls this to check references, which calculates this table's rows if nothing
    /// has yet.
    /// </summary>
    public bool Has(string id) => byId.Value.ContainsKey(id);

    public Row Find(string id) => byId.Value.GetValueOrDefault(id) ?? throw new FormatException($"{Name} has no row {id}");

    /// <summary>
    /// Makes the rows of one section: one for each combination of loop values and line. Two "each"
    /// lines with 3 and 4 members give 12 iterations, and with 2 lines below the dashes 24 rows.
    /// Without loops, the single starting iteration gives one row for each line.
    /// </summary>
    IEnumerable<Row> Expand(Section section)
    {
        // The workbook is the outermost scope, so formulas in loops can name whatever it provides.
        IEnumerable<(Scope Scope, Row? Source)> iterations = [(book, null)];
        // The chain is reversed so that loops of the whole file run first and those of the section
        // inside them. Order matters: a later loop or condition can use the names set by earlier
        // ones, but not the other way round. A condition keeps or drops an iteration; an "each"
        // replaces it with one for each member, whose source is the innermost member that is a
        // row.
        foreach (var (name, formula, line) in section.Chain.Reverse().SelectMany(one => one.Loops))
            iterations =
            [
                .. iterations.SelectMany(iteration =>
                {
                    var (scope, source) = iteration;
                    try
                    {
                        return Sheet.AtLine(
                            line,
                            () =>
                                name is null
                                    ? Value.IsTrue(formula.Calculate(scope))
                                        ? [iteration]
                                        : Array.Empty<(Scope, Row?)>()
                                    :
                                    [
                                        .. Members(formula.Calculate(scope))
                                            .Select(one => (new Scope(scope) { [name] = one }, one as Row ?? source)),
                                    ]
                        );
                    }
                    catch (FormatException error) when (source is not null)
                    {
                        // The line alone doesn't tell which round of the loops failed, so the
                        // source row is named as well.
                        throw new FormatException(error.Message + Describe([source]));
                    }
                }),
            ];
        var first = section.Chain.SelectMany(one => one.Common.Names.Select(name => one.Common[name]!.Value.Line)).FirstOrDefault();
        return from iteration in iterations
            from line in section.Lines ?? [(new Cells(), first)]
            select new Row(this, section, line.Cells, line.Line, iteration.Scope) { Source = iteration.Source };
    }

    /// <summary>Sorts the rows of a list by number. If rows are found by position, unused positions get a row, too.</summary>
    List<Row> Arrange(List<Row> rows)
    {
        // Rows with a place, or with ids that aren't all numbers, keep the order of the sheet.
        if (Column("id") is null || rows.Exists(row => row.Place is not null || row.Get("id") is not double))
            return rows;
        if (Sheet.Unused is { } unused)
        {
            // With ids 1, 2 and 5, the range is 0 to 4 and the gaps are 0, 3 and 4. Each gets a
            // row from [unused], where formulas read the position as "place". The sort below reads
            // "id" from these rows too, so that section has to provide it.
            var taken = rows.Select(row => row.Whole("id")).ToHashSet();
            var gaps = Enumerable.Range(0, taken.Max()).Where(id => !taken.Contains(id));
            rows.AddRange(gaps.Select(id => new Row(this, unused, new(), 0, new Scope(book) { ["place"] = (double)id })));
        }
        return [.. rows.OrderBy(row => row.Whole("id"))];
    }

    /// <summary>The values that "each" iterates over; "[1, 4, 7..9]" is five numbers.</summary>
    static IEnumerable<object> Members(object value) =>
        value switch
        {
            Table table => table.Rows,
            "" => [],
            _ => Value.List(value).SelectMany(one => one as object[] ?? [one]),
        };

    /// <summary>The finished table. Faults are reported, and the rest continues.</summary>
    public Json Build(Action<string> report)
    {
        // Rows with a place are merged into the tree, the others are collected in the list. The
        // tree is returned when the list stays empty, even if there are no rows at all.
        var tree = Json.NewObject();
        var list = new List<Json>();
        var faults = new List<(string Fault, Row Row)>();
        // ToList has to run inside Try: the query is deferred, and its exceptions would otherwise
        // surface in the loop, where nothing catches them.
        foreach (var duplicate in Try(() => DuplicateValues().ToList(), report) ?? [])
            report(duplicate);
        foreach (var row in Try(() => Rows, report) ?? [])
            try
            {
                // Faults in single cells are collected without giving up the record, which still
                // goes into the table.
                var record = BuildRow(row, fault => faults.Add((fault, row)));
                if (row.Place is var (path, line))
                    Sheet.AtLine(line, () => Put(tree, Formula.Of(path) is { } place ? Value.Text(place.Calculate(row)) : path, record));
                else
                    list.Add(record);
            }
            catch (FormatException error)
            {
                faults.Add((error.Message, row));
            }
        // A faulty shared line fails for many rows with the same message. Grouping reports it
        // once, followed by the rows concerned.
        foreach (var fault in faults.GroupBy(fault => fault.Fault, fault => fault.Row))
            report(fault.Key + NameRows(fault.Key, [.. fault.Distinct()]));
        // Runs after all rows are placed, since several of them may fill the same packed tree, and
        // turning it into text ends that.
        foreach (var packed in columns.Values.Where(column => column.IsPacked))
            tree[packed.Name] = tree[packed.Name].ToString();
        return list.Count > 0 ? Json.NewArray(list) : tree;
    }

    /// <summary>
    /// Names the rows with a fault if its line applies to many others, too: then the formula there is right, and those rows lack what it
    /// needs.
    /// </summary>
    string NameRows(string fault, Row[] rows) =>
        rows.Any(row => row.Source is null && fault.StartsWith($"{Sheet.Path}:{row.Line}: ", StringComparison.Ordinal))
            ? ""
            : Describe([.. rows.Select(row => row.Source ?? row).Distinct()]);

    /// <summary>
    /// Gives, for example, ", in row 12 of SpecParts, row 14 of SpecParts". Rows whose id can't be
    /// read are left out, and with more than three names the text is empty.
    /// </summary>
    static string Describe(Row[] rows)
    {
        const int MaxNamed = 3;
        var names = rows.Select(row => Try(() => $"row {row.Text("id")} of {row.TableName}", _ => { })).OfType<string>().ToArray();
        return names.Length is 0 or > MaxNamed ? "" : $", in {string.Join(", ", names)}";
    }

    /// <summary>
    /// One fault for each value that must be unique and isn't. If two lines had the same number, the game would only find one, and
    /// everything after them would be shifted.
    /// </summary>
    IEnumerable<string> DuplicateValues() =>
        from column in columns.Values
        where column.IsUnique
        from duplicates in Rows.Where(row => row.Has(column.Name)).GroupBy(row => row.Text(column.Name))
        let lines = duplicates.Select(row => row.Line).Distinct().Order().ToArray()
        from line in lines.Skip(1)
        select $"{Sheet.Path}:{line}: the {column.Name} {duplicates.Key} is taken: line {lines[0]} has it";

    /// <summary>
    /// Returns null after reporting a FormatException, so callers need a fallback. Other exceptions
    /// pass through.
    /// </summary>
    static T? Try<T>(Func<T> action, Action<string> report)
        where T : class
    {
        try
        {
            return action();
        }
        catch (FormatException error)
        {
            report(error.Message);
            return null;
        }
    }

    Json BuildRow(Row row, Action<string> report)
    {
        var record = Json.NewObject();
        var written = row.Written.ToDictionary();
        // Defined columns come first, in the order of their definitions, then names without a
        // definition of their own, such as formulas.
        foreach (var name in columns.Keys.Where(written.ContainsKey).Concat(written.Keys.Where(name => !columns.ContainsKey(name))))
            try
            {
                // A column's name can be a formula that gives a different name for each row. The
                // value is still read by the name as written, because the row's cells are stored
                // under it.
                var columnName = Formula.Of(name) is { } nameFormula ? Value.Text(nameFormula.Calculate(row)) : name;
                if (Column(columnName) is not { } column)
                    throw new FormatException($"{Name} has no column \"{columnName}\"");
                var value = Sheet.AtLine(written[name], () => row.Get(name));
                // The check comes before hidden columns are skipped, so their values are checked
                // as well. A faulty value is reported and still written.
                if (column.FaultOf(value, book) is { } fault)
                    report($"{Sheet.Path}:{written[name]}: {name}: {fault}");
                if (column.IsHidden)
                    continue;
                var place = $"{Sheet.Path}:{written[name]}";
                record[columnName] =
                    value is string { Length: > 1 } text && text[0] == '@' ? book.Texts.Require(text[1..], place)
                    : column.Kind == "text" ? book.Texts.Suggest(column.TextKeyOf(row), Value.Text(value), place)
                    : Value.Tree(value);
            }
            catch (FormatException error)
            {
                // A message that already names a place keeps it, as the cause may lie in another
                // sheet.
                report(Sheet.HasPlace(error) ? error.Message : $"{Sheet.Path}:{written[name]}: {error.Message}");
            }
        // A missing text column isn't a fault in itself: its key follows from the row, and the
        // text is required under that key.
        foreach (
            var missing in columns.Values.Where(column =>
                !column.IsOptional && column.Name != Tables.Column.Any && !written.ContainsKey(column.Name)
            )
        )
            if (missing.Kind == "text")
                record[missing.Name] = book.Texts.Require(missing.TextKeyOf(row), $"{Sheet.Path}:{row.Line}");
            else
                report($"{Sheet.Path}:{row.Line}: {missing.Name} is missing");
        return record;
    }

    /// <summary>"COM[]" adds the record to a list, "stages.1001" fills the object there.</summary>
    static bool Put(Json tree, string path, Json record)
    {
        // "stages.1001" goes down to "stages" and then "1001". Fields are copied one by one, so
        // several rows can fill the same object, and a later row replaces fields of the same name.
        var at = tree;
        var isList = path.EndsWith("[]", StringComparison.Ordinal);
        foreach (var name in (isList ? path[..^2] : path).Split('.', StringSplitOptions.RemoveEmptyEntries))
            at = at[name];
        if (isList)
            at.Add(record);
        else
            foreach (var name in record.Keys)
                at[name] = record[name];
        // The result has no meaning; AtLine needs a function that returns something.
        return true;
    }
}
