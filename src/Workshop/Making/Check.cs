namespace Foothold.Workshop.Making;

/// <summary>Whether everything exists that content refers to.</summary>
public sealed class Check(string folder)
{
    readonly Dictionary<string, HashSet<string>> known = [];

    /// <summary>One line for each fault, with its file and row.</summary>
    public IEnumerable<string> Faults(IReadOnlyCollection<IMaker> makers) =>
        // What stands in the rows of all levels would be told once for each of them
        Strangers(makers).Concat(makers.OfType<IChecked>().SelectMany(maker => maker.Faults())).Distinct();

    IEnumerable<string> Strangers(IEnumerable<IMaker> makers) =>
        from reference in makers.OfType<IReferring>().SelectMany(maker => maker.References())
        where !reference.Folder.Split('|').Any(folder => Names(folder).Contains(reference.Name))
        select $"{reference.File}:{reference.Row}: nothing in {reference.Folder} is called \"{reference.Name}\""
            + (reference.Hint.Length > 0 ? $": {reference.Hint}" : "");

    /// <summary>What the folder's index lists, without headings, frames and variants, or else its files.</summary>
    HashSet<string> Names(string room)
    {
        if (known.TryGetValue(room, out var names))
            return names;
        var place = Path.Combine(folder, room);
        var index = Path.Combine(folder, room, "index.tsv");
        if (!Directory.Exists(place))
            throw new DirectoryNotFoundException($"There are no {room} in {folder}: \"workshop make\" comes first");
        return known[room] = File.Exists(index)
            ? [.. File.ReadLines(index).Select(line => line.Split('\t', '@', '_')[0])]
            : [.. Directory.EnumerateFiles(place).Select(file => Path.GetFileNameWithoutExtension(file))];
    }
}
