using System.Security.Cryptography;
using System.Text.Json;

namespace Foothold.Rules;

/// <summary>
/// The finished tables, encrypted, one file each: "SpecUnit_v12". The workshop creates them, the server reads and hands them
/// out, and the same files ship with the game.
/// </summary>
public sealed class TableShelf(string folder, string passphrase)
{
    /// <summary>Data that only the server reads: start villages, stage bases, footprints.</summary>
    public const string ServerTable = "Server";

    readonly Dictionary<string, Json> shared = [];

    public string Folder => folder;

    public IEnumerable<(string Name, int Version, string Path)> Files =>
        Directory
            .EnumerateFiles(folder, "*_v*")
            .Order(StringComparer.Ordinal)
            .Select(path =>
            {
                var (name, version) = Split(Path.GetFileName(path));
                return (Name: name, Version: version, Path: path);
            })
            .Where(file => file.Version >= 0);

    public Json Read(string name) => Read(name, table => table);

    public T[] Rows<T>(string name, Func<Json, T> read) => Read(name, table => TableReader.Rows(table, read));

    /// <summary>
    /// Reads a table. If it is damaged, or the reader can't understand it, the InvalidDataException names the file.
    /// </summary>
    public T Read<T>(string name, Func<Json, T> read)
    {
        var path =
            Files.Where(file => file.Name == name).OrderBy(file => file.Version).LastOrDefault().Path
            ?? throw new FileNotFoundException($"There is no table {name} in {folder}.");
        try
        {
            return read(Json.Parse(Cipher.Decrypt(File.ReadAllText(path), passphrase)));
        }
        catch (Exception e) when (e is FormatException or CryptographicException or JsonException or ArgumentException or OverflowException)
        {
            throw new InvalidDataException($"The table {path} is damaged: {e.Message}", e);
        }
    }

    /// <summary>Reads a table for callers that don't modify it: servers in one process share a single copy.</summary>
    public Json Share(string name)
    {
        lock (shared)
            return shared.TryGetValue(name, out var table) ? table : shared[name] = Read(name);
    }

    public void Write(string name, int version, string json)
    {
        Directory.CreateDirectory(folder);
        var path = Path.Combine(folder, $"{name}_v{version}");
        File.WriteAllText(path + ".new", Cipher.Encrypt(json, passphrase));
        File.Move(path + ".new", path, overwrite: true);
    }

    /// <summary>
    /// Splits "SpecUnit_v12" into name and version; the last "_v" counts, in either letter case. For any other name the
    /// version is -1.
    /// </summary>
    public static (string Name, int Version) Split(string file)
    {
        var at = file.LastIndexOf("_v", StringComparison.OrdinalIgnoreCase);
        return
            at > 0
            && int.TryParse(
                file[(at + 2)..],
                System.Globalization.NumberStyles.None,
                System.Globalization.CultureInfo.InvariantCulture,
                out var version
            )
            ? (file[..at], version)
            : ("", -1);
    }
}
