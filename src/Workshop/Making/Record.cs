namespace Foothold.Workshop.Making;

/// <summary>What a finished piece of work left behind, so that the next run can tell whether all of it is still there.</summary>
sealed record Record(string Key, IReadOnlyList<(string Name, long Length)> Files, IReadOnlyList<(string List, string Line)> Lines)
{
    public static Record Of(string key, Product product) => new(key, [.. product.Files.Select(file => (file.Name, file.Bytes.LongLength))], product.Lines);

    public static Record? Read(string path)
    {
        if (!File.Exists(path)) return null;
        var (files, lines) = (new List<(string, long)>(), new List<(string, string)>());
        var rows = File.ReadAllLines(path);
        foreach (var row in rows.Skip(1))
        {
            var cells = row.Split('\t', 3);
            if (cells[0] == "file") files.Add((cells[2], long.Parse(cells[1])));
            else lines.Add((cells[1], cells[2]));
        }
        return new(rows[0], files, lines);
    }

    public string Text() => string.Concat(Files.Select(file => $"file\t{file.Length}\t{file.Name}\n").Concat(Lines.Select(line => $"line\t{line.List}\t{line.Line}\n")).Prepend(Key + "\n"));

    public bool Holds(string key, string folder) => key == Key && Files.All(file => new FileInfo(Path.Combine(folder, file.Name)) is { Exists: true } there && there.Length == file.Length);
}
