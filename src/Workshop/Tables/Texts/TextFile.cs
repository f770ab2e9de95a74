using System.Text.RegularExpressions;

namespace Foothold.Workshop.Tables;

/// <summary>
/// The texts of one language: a key, two blanks and the text in each line. "&lt;br&gt;" breaks a line, "{0}" is a place for a
/// value, "#" begins a remark, "[name]" a section.
/// </summary>
public sealed partial class TextFile
{
    /// <summary>Texts that the game needs before it has its tables.</summary>
    public const string First = "first";

    public TextFile(string path, string text)
    {
        var (number, section) = (0, "");
        foreach (var line in text.Split('\n').Select(line => line.TrimEnd()))
        {
            number++;
            if (line.Length == 0 || line[0] == '#') continue;
            if (line[0] == '[' && line[^1] == ']') section = line[1..^1];
            else if (Gap().Split(line, 2) is not [var key, var words]) Faults.Add($"{path}:{number}: two blanks part a key from its text");
            else if (!Lines.TryAdd(key, new(words, section, $"{path}:{number}"))) Faults.Add($"{path}:{number}: {key} has a text already");
        }
    }

    public Dictionary<string, Line> Lines { get; } = [];
    public List<string> Faults { get; } = [];

    public sealed record Line(string Text, string Section, string Place);

    [GeneratedRegex(@"\s\s+")]
    private static partial Regex Gap();
}
