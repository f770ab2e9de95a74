namespace Foothold.Workshop.Making;

/// <summary>What a finished piece of work left behind, so that the next run can tell whether all of it is still there.</summary>
sealed record Record(string Key, string Maker, IReadOnlyList<(string Name, long Length)> Files, IReadOnlyList<(string List, string Line)> Lines)
{
    /// <summary>Every build of the workshop from other sources has another mark.</summary>
    public static readonly string ThisMaker = typeof(Record).Module.ModuleVersionId.ToString("N");

    public static Record Of(string key, Product product) => new(key, ThisMaker, [.. product.Files.Select(file => (file.Name, file.Bytes.LongLength))], product.Lines);

    public static Record? Read(string path)
    {
        if (!File.Exists(path)) return null;
        var (files, lines) = (new List<(string, long)>(), new List<(string, string)>());
        var rows = File.ReadAllLines(path);
        foreach (var row in rows.Skip(2))
        {
            var cells = row.Split('\t', 3);
            if (cells[0] == "file") files.Add((cells[2], long.Parse(cells[1])));
            else lines.Add((cells[1], cells[2]));
        }
        return new(rows[0], rows[1], files, lines);
    }

    public string Text() => string.Concat(Files.Select(file => $"file\t{file.Length}\t{file.Name}\n").Concat(Lines.Select(line => $"line\t{line.List}\t{line.Line}\n")).Prepend($"{Key}\n{Maker}\n"));

    public bool IsWhole(string folder) => Files.All(file => new FileInfo(Path.Combine(folder, file.Name)) is { Exists: true } there && there.Length == file.Length);
}
