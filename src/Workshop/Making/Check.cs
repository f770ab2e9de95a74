using System.Text.RegularExpressions;

namespace Foothold.Workshop.Making;

/// <summary>Checks that everything the content refers to exists, and that everything made is used.</summary>
/// <param name="folder">The folder with the finished content.</param>
/// <param name="code">The folder with the game's code, which uses some things by name.</param>
public sealed partial class Check(string folder, string code)
{
    readonly Lazy<CodeNames> inCode = new(() => new(code));
    readonly Dictionary<string, HashSet<string>> namesOf = [];

    /// <summary>One line for each fault, with its file and row.</summary>
    public IEnumerable<string> Faults(IReadOnlyCollection<IMaker> makers) =>
        // A fault in a column for all levels would otherwise be reported once per level
        makers
            .OfType<IReferring>()
            .SelectMany(BrokenReferences)
            .Concat(makers.OfType<IChecked>().SelectMany(maker => maker.Faults()))
            .Distinct();

    /// <summary>What is still missing or superfluous. The game runs anyway.</summary>
    public IEnumerable<string> Reminders(IReadOnlyCollection<IMaker> makers) =>
        makers.OfType<IChecked>().SelectMany(maker => maker.Reminders()).Concat(UnusedModels(makers.OfType<IReferring>()));

    IEnumerable<string> UnusedModels(IEnumerable<IReferring> makers)
    {
        var used = makers
            .SelectMany(maker => maker.References())
            .Select(reference => NationPrefix().Replace(reference.Name, ""))
            .ToHashSet();
        return from name in Names("icons").Select(name => NationPrefix().Replace(name, "")).Distinct().Order(StringComparer.Ordinal)
            // "academy-2" is what the academy looks like later
            let firstLook = LookNumber().Replace(name, "")
            where !used.Contains(name) && !used.Contains(firstLook) && !inCode.Value.CanMean(name) && !inCode.Value.CanMean(firstLook)
            let place = Sources.Mentions(name).FirstOrDefault()
            select $"{(place is null ? "" : $"{place}: ")}no table and no code uses the model \"{name}\"";
    }

    IEnumerable<string> BrokenReferences(IReferring maker)
    {
        try
        {
            return [.. maker.References().Where(IsBroken).Select(Fault)];
        }
        catch (FormatException error)
        {
            // Until that is fixed, the other references can't be read
            return [error.Message];
        }
    }

    bool IsBroken(Reference reference) => !Folders(reference).Any(names => names.Contains(reference.Name));

    string Fault(Reference reference)
    {
        var fault = $"{reference.File}:{reference.Row}: nothing in {reference.Folder.Replace("|", " or ")} is called \"{reference.Name}\"";
        // Things in a nation's colours exist once for each nation
        if (Folders(reference).Any(names => names.Contains($"u-{reference.Name}")))
            return $"{fault}: each nation has its own, as \"u-{reference.Name}\" (in a table \"*-{reference.Name}\")";
        return reference.Hint.Length > 0 ? $"{fault}: {reference.Hint}" : fault;
    }

    IEnumerable<HashSet<string>> Folders(Reference reference) => reference.Folder.Split('|').Select(Names);

    /// <summary>
    /// The names that a reference may use. Those of a folder are in its index (where "@3" and "_3" mark headings, frames and
    /// variants) or, without one, are those of its files. Those of a list, such as "sounds/names.tsv", are in its first column.
    /// </summary>
    HashSet<string> Names(string source)
    {
        if (source == Reference.Code)
            return inCode.Value.Whole;
        if (namesOf.TryGetValue(source, out var names))
            return names;
        var place = Path.Combine(folder, source);
        if (File.Exists(place))
            return namesOf[source] = [.. File.ReadLines(place).Select(line => line.Split('\t')[0])];
        var index = Path.Combine(folder, source, "index.tsv");
        if (!Directory.Exists(place))
            throw new DirectoryNotFoundException($"There are no {source} in {folder}: \"workshop make\" comes first");
        return namesOf[source] = File.Exists(index)
            ? [.. File.ReadLines(index).Select(line => line.Split('\t', '@', '_')[0])]
            : [.. Directory.EnumerateFiles(place).Select(file => Path.GetFileNameWithoutExtension(file))];
    }

    [GeneratedRegex("^[ug]-")]
    private static partial Regex NationPrefix();

    [GeneratedRegex(@"-\d+$")]
    private static partial Regex LookNumber();
}
