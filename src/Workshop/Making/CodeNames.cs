using System.Text.RegularExpressions;

namespace Foothold.Workshop.Making;

/// <summary>The names in quotes in the game's code, which uses some pictures without any table.</summary>
sealed partial class CodeNames
{
    /// <summary>Parts of names that code completes: "stall-" in $"stall-{kind}", "-censored" in $"{face}-censored".</summary>
    readonly HashSet<string> beginnings = [];
    readonly HashSet<string> endings = [];

    /// <param name="folder">All code in it is read.</param>
    public CodeNames(string folder)
    {
        foreach (var file in Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories))
        foreach (Match text in Quoted().Matches(Fingerprint.Meaning(File.ReadAllText(file))))
        foreach (Match word in Word().Matches(text.Value))
            SetFor(word.Value).Add(word.Value);
    }

    /// <summary>The names that are complete.</summary>
    public HashSet<string> Whole { get; } = [];

    /// <summary>Whether the code uses a name, or may put it together from parts.</summary>
    public bool CanMean(string name) =>
        Whole.Contains(name)
        || beginnings.Any(beginning => name.StartsWith(beginning, StringComparison.Ordinal))
        || endings.Any(ending => name.EndsWith(ending, StringComparison.Ordinal) && CanMean(name[..^ending.Length]));

    HashSet<string> SetFor(string word) =>
        word[0] == '-' ? endings
        : word[^1] == '-' ? beginnings
        : Whole;

    [GeneratedRegex("\"(?:[^\"\\\\]|\\\\.)*\"")]
    private static partial Regex Quoted();

    [GeneratedRegex(@"(?<=\})(-[a-z0-9]+)+|[a-z]+(-[a-z0-9]+)*(-(?=\{))?")]
    private static partial Regex Word();
}
