namespace Foothold.Workshop.Making;

/// <summary>Checks that everything the content refers to exists, and that everything made is used.</summary>
/// <param name="code">The folder with the game's code, which uses some things by name.</param>
public sealed class Check(string folder, string code)
{
    readonly Dictionary<string, HashSet<string>> known = [];

    /// <summary>One line for each fault, with its file and row.</summary>
    public IEnumerable<string> Faults(IReadOnlyCollection<IMaker> makers) =>
        // A fault in a column for all levels would otherwise be reported once per level
        makers.OfType<IReferring>().SelectMany(Strangers).Concat(makers.OfType<IChecked>().SelectMany(maker => maker.Faults())).Distinct();

    /// <summary>What is still missing or superfluous. The game runs anyway.</summary>
    public IEnumerable<string> Wishes(IReadOnlyCollection<IMaker> makers) =>
        makers
            .OfType<IChecked>()
            .SelectMany(maker => maker.Wishes())
            .Concat(new UnusedModels(code, makers.OfType<IReferring>().SelectMany(maker => maker.References())).In(Names("icons")));

    IEnumerable<string> Strangers(IReferring maker)
    {
        try
        {
            return [.. maker.References().Where(IsStranger).Select(Fault)];
        }
        catch (FormatException slip)
        {
            // Until that is fixed, nobody can read what the others refer to
            return [slip.Message];
        }
    }

    bool IsStranger(Reference reference) => !Folders(reference).Any(names => names.Contains(reference.Name));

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
    /// The names in the folder's index, without headings, frames and variants, or else its files. A list, such as
    /// "sounds/names.tsv", has names of its own.
    /// </summary>
    HashSet<string> Names(string room)
    {
        if (known.TryGetValue(room, out var names))
            return names;
        var place = Path.Combine(folder, room);
        if (File.Exists(place))
            return known[room] = [.. File.ReadLines(place).Select(line => line.Split('\t')[0])];
        var index = Path.Combine(folder, room, "index.tsv");
        if (!Directory.Exists(place))
            throw new DirectoryNotFoundException($"There are no {room} in {folder}: \"workshop make\" comes first");
        return known[room] = File.Exists(index)
            ? [.. File.ReadLines(index).Select(line => line.Split('\t', '@', '_')[0])]
            : [.. Directory.EnumerateFiles(place).Select(file => Path.GetFileNameWithoutExtension(file))];
    }
}
