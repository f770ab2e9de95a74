using System.Text.RegularExpressions;

namespace Foothold.Workshop.Making;

/// <summary>Finds models that neither a table nor the game's code refers to.</summary>
sealed partial class UnusedModels
{
    readonly HashSet<string> names = [];

    /// <summary>Parts of names that code completes: "stall-" in $"stall-{kind}", "-censored" in $"{face}-censored".</summary>
    readonly HashSet<string> beginnings = [];
    readonly HashSet<string> endings = [];

    /// <param name="code">The folder with the game's code.</param>
    public UnusedModels(string code, IEnumerable<Reference> references)
    {
        names.UnionWith(references.Select(reference => WithoutNation(reference.Name)));
        foreach (var file in Directory.EnumerateFiles(code, "*.cs", SearchOption.AllDirectories))
        foreach (Match text in Text().Matches(Fingerprint.Meaning(File.ReadAllText(file))))
        foreach (Match word in Word().Matches(text.Value))
            (
                word.Value[0] == '-' ? endings
                : word.Value[^1] == '-' ? beginnings
                : names
            ).Add(word.Value);
    }

    public IEnumerable<string> In(IEnumerable<string> models) =>
        from name in models.Select(WithoutNation).Distinct().Order(StringComparer.Ordinal)
        where !IsUsed(name) && !endings.Any(ending => name.EndsWith(ending, StringComparison.Ordinal) && IsUsed(name[..^ending.Length]))
        let place = Sources.Mentions(name).FirstOrDefault()
        select $"{(place is null ? "" : $"{place}: ")}no table and no code uses the model \"{name}\"";

    bool IsUsed(string name) =>
        names.Contains(name)
        || names.Contains(LaterLook().Replace(name, ""))
        || beginnings.Any(beginning => name.StartsWith(beginning, StringComparison.Ordinal));

    static string WithoutNation(string name) => NationLetter().Replace(name, "");

    [GeneratedRegex(
        """
            "(?:[^"\\]|\\.)*"
            """
    )]
    private static partial Regex Text();

    [GeneratedRegex(@"(?<=\})(-[a-z0-9]+)+|[a-z]+(-[a-z0-9]+)*(-(?=\{))?")]
    private static partial Regex Word();

    [GeneratedRegex("^[ug]-")]
    private static partial Regex NationLetter();

    /// <summary>"academy-2" is what the academy looks like later.</summary>
    [GeneratedRegex(@"-\d+$")]
    private static partial Regex LaterLook();
}
