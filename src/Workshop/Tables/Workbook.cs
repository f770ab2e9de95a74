using System.Text.RegularExpressions;

namespace Foothold.Workshop.Tables;

/// <summary>All hand-written tables and texts, calculated together: formulas can refer to any table.</summary>
public sealed partial class Workbook : Scope
{
    public const string Language = "SpecLanguage";
    const string Rules = "balance";
    const string Columns = "columns";
    const string Mirrored = "mirrored";

    readonly Dictionary<string, Table> tables = [];
    readonly HashSet<string> faults = [];

    /// <param name="tables">Paths and texts of content/tables.</param>
    /// <param name="texts">The same of content/texts.</param>
    public Workbook(IReadOnlyDictionary<string, string> tables, IReadOnlyDictionary<string, string> texts)
    {
        Texts = new(texts);
        var definitions = new Dictionary<string, TableDefinition>();
        foreach (var (path, text) in tables.OrderByDescending(file => NameOf(file.Key) is Rules or Columns))
            try
            {
                if (IsBase(path))
                    continue;
                if (NameOf(path) == Columns)
                    definitions = TableDefinition.ReadAll(path, text);
                else if (NameOf(path) == Rules)
                    ReadRules(new(path, text));
                else if (definitions.TryGetValue(NameOf(path), out var definition))
                    this.tables.Add(NameOf(path), new(this, new(path, text), definition));
                else
                    throw new FormatException($"{path}:1: {Columns}.txt doesn't define this table");
            }
            catch (FormatException error)
            {
                faults.Add(error.Message);
            }
        faults.UnionWith(definitions.Keys.Except(tables.Keys.Select(NameOf)).Select(name => $"{Columns}.txt: the table {name} is missing"));
        // A table that can't be read is missing for all others: one fault would be reported a hundred times
        Finished = [];
        if (faults.Count > 0)
            return;
        foreach (var (path, text) in tables.Where(file => IsBase(file.Key)))
            try
            {
                Bases[NameOf(path)] = new(this, path, text, isMirrored: false);
                Bases[$"{NameOf(path)} {Mirrored}"] = new(this, path, text, isMirrored: true);
            }
            catch (FormatException error)
            {
                faults.Add(error.Message);
            }
        // The workshop's own tables are calculated as well, because texts are taken from them
        Finished = this.tables.ToDictionary(table => table.Key, table => table.Value.Build(fault => faults.Add(fault)));
        foreach (var table in Tables.Where(table => table.ReadBy == Reader.Workshop))
            Finished.Remove(table.Name);
        if (Finished.TryGetValue("Server", out var server))
            foreach (var (name, plan) in Bases)
                server["bases"][name] = plan.ToString();
        Finished[Language] = Texts.Table();
        faults.UnionWith(Texts.Faults());
    }

    public static Workbook Open(string content) => new(Read(Path.Combine(content, "tables")), Read(Path.Combine(content, "texts")));

    public static Dictionary<string, string> Read(string folder) =>
        Directory
            .GetFiles(folder, "*.txt", SearchOption.AllDirectories)
            .Order(StringComparer.Ordinal)
            .ToDictionary(path => path.Replace('\\', '/'), File.ReadAllText);

    public Texts Texts { get; }

    /// <summary>Every mistake in a file, as "file:line: what".</summary>
    public IReadOnlyCollection<string> Faults => faults;

    /// <summary>The finished tables by name.</summary>
    public Dictionary<string, Json> Finished { get; }

    /// <summary>The base plans by name, and each again in mirrored form: "sea_wall mirrored".</summary>
    public Dictionary<string, BasePlan> Bases { get; } = [];

    public IEnumerable<Table> Tables => tables.Values;

    public Table Table(string name) => tables.GetValueOrDefault(name) ?? throw new FormatException($"there is no table {name}");

    public override object? Find(string name) => tables.GetValueOrDefault(name) ?? base.Find(name);

    static string NameOf(string path) => Path.GetFileNameWithoutExtension(path);

    static bool IsBase(string path) => Path.GetFileName(Path.GetDirectoryName(path)) == "bases";

    void ReadRules(Sheet sheet)
    {
        foreach (var name in sheet.WholeFile.Common.Names)
        {
            var (text, line) = sheet.WholeFile.Common[name]!.Value;
            sheet.AtLine(
                line,
                () =>
                {
                    var formula = Formula.Of(text);
                    if (Rule().Match(name) is { Success: true, Groups: var rule })
                        return this[rule[1].Value] = new Function(
                            [.. rule[2].Value.Split(',').Select(one => one.Trim())],
                            formula ?? throw new FormatException("a rule must be a formula")
                        );
                    return this[name] = formula?.Calculate(this) ?? Value.Read(text);
                }
            );
        }
    }

    [GeneratedRegex(@"^(\w+)\((.+)\)$")]
    private static partial Regex Rule();
}
