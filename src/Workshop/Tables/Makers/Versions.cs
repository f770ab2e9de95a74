using System.Globalization;

namespace Foothold.Workshop.Tables;

/// <summary>
/// The version of every table, kept beside the tables: a game that has an older one fetches the new one. A version rises by
/// itself when the finished text changes, so the file belongs into the same commit. Merging branches keeps the lines of both
/// (see .gitattributes); a table that has two of them rises above both.
/// </summary>
public sealed class Versions
{
    readonly string path;
    readonly SortedDictionary<string, (int Version, string Print)> known = new(StringComparer.Ordinal);

    public Versions(string path)
    {
        this.path = path;
        if (!File.Exists(path))
            return;
        foreach (var cells in File.ReadLines(path).Select(line => line.Split('\t')).Where(cells => cells.Length == 3))
        {
            var version = int.Parse(cells[1], CultureInfo.InvariantCulture);
            known[cells[0]] = known.TryGetValue(cells[0], out var other) ? (Math.Max(version, other.Version), "") : (version, cells[2]);
        }
    }

    public int Of(string table, string text)
    {
        var (version, print) = known.GetValueOrDefault(table, (0, ""));
        if (Cipher.Sha1(text) is var now && now != print)
            known[table] = (version + 1, now);
        return known[table].Version;
    }

    public void Save()
    {
        var text = string.Concat(
            known.Select(table => string.Create(CultureInfo.InvariantCulture, $"{table.Key}\t{table.Value.Version}\t{table.Value.Print}\n"))
        );
        if (!File.Exists(path) || File.ReadAllText(path) != text)
            File.WriteAllText(path, text);
    }
}
