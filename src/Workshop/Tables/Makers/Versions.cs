using System.Globalization;

namespace Foothold.Workshop.Tables;

/// <summary>
/// The version of every table, stored next to the tables: a game with an older one downloads the new one. A version is
/// increased automatically when the finished text changes, so commit the file along with the change. Merging branches keeps
/// both sides' lines (see .gitattributes); a table with two lines gets a version above both.
/// </summary>
public sealed class Versions
{
    readonly string path;
    readonly SortedDictionary<string, (int Version, string Hash)> known = new(StringComparer.Ordinal);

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
        var (version, hash) = known.GetValueOrDefault(table, (0, ""));
        if (Cipher.Sha1(text) is var newHash && newHash != hash)
            known[table] = (version + 1, newHash);
        return known[table].Version;
    }

    public void Save()
    {
        var text = string.Concat(
            known.Select(table => string.Create(CultureInfo.InvariantCulture, $"{table.Key}\t{table.Value.Version}\t{table.Value.Hash}\n"))
        );
        if (!File.Exists(path) || File.ReadAllText(path) != text)
            File.WriteAllText(path, text);
    }
}
