namespace Foothold.Workshop.Tables;

/// <summary>
/// One file of texts: "key = text" on each line; "#" begins a comment. A sentence can be its own key; "&lt;br&gt;" is a line
/// break there, too.
/// </summary>
public sealed class TextFile
{
    public TextFile(string path, string text)
    {
        var number = 0;
        foreach (var line in text.Split('\n').Select(line => line.TrimEnd()))
        {
            number++;
            if (line.Length == 0 || line[0] == '#')
                continue;
            if (line.Split(" = ", 2) is [var key, var words])
                Lines.Add(new(key.Replace("<br>", "\n", StringComparison.Ordinal), words, $"{path}:{number}"));
            else
                Faults.Add($"{path}:{number}: \" = \" must separate the key from its text");
        }
    }

    public List<Line> Lines { get; } = [];
    public List<string> Faults { get; } = [];

    public sealed record Line(string Key, string Text, string Place);
}
