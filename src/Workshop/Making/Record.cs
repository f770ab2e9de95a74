using System.Globalization;

namespace Foothold.Workshop.Making;

/// <summary>A record of a finished job, so that the next run can tell whether all its files are still there.</summary>
sealed record Record(
    string Key,
    string Maker,
    IReadOnlyList<(string Name, long Length)> Files,
    IReadOnlyList<(string List, string Line)> Lines
)
{
    /// <summary>Identifies this build of the workshop: it changes with its sources.</summary>
    public static readonly string ThisMaker = typeof(Record).Module.ModuleVersionId.ToString("N");

    public static Record Of(string key, Product product) =>
        new(key, ThisMaker, [.. product.Files.Select(file => (file.Name, file.Bytes.LongLength))], product.Lines);

    /// <summary>Null if there is none, or if it can't be read.</summary>
    public static Record? Read(string path)
    {
        if (!File.Exists(path) || File.ReadAllLines(path) is not [var key, var maker, .. var rows])
            return null;
        var cells = rows.Select(row => row.Split('\t', 3)).ToLookup(row => row[0]);
        return new(
            key,
            maker,
            [.. cells["file"].Select(row => (row[2], long.Parse(row[1], CultureInfo.InvariantCulture)))],
            [.. cells["line"].Select(row => (row[1], row[2]))]
        );
    }

    public string Text() =>
        string.Concat(
            Files
                .Select(file => $"file\t{file.Length}\t{file.Name}\n")
                .Concat(Lines.Select(line => $"line\t{line.List}\t{line.Line}\n"))
                .Prepend($"{Key}\n{Maker}\n")
        );

    /// <summary>Every job leaves files; a record without any comes from an older version.</summary>
    public bool IsWhole(string folder) =>
        Files.Count + Lines.Count > 0
        && Files.All(file => new FileInfo(Path.Combine(folder, file.Name)) is { Exists: true } there && there.Length == file.Length);
}
