using Xunit;

namespace Foothold.Tests;

/// <summary>
/// Every journey in this folder, in parallel. The pictures taken on the way are kept in TestResults.
/// All of them run with a system format that writes 1.234,5, to find code that only works with 1,234.5. StartTests use the latter.
/// </summary>
public class JourneyTests
{
    static readonly string folder = Path.Combine(SourceCode.Root, "tests", "Journeys");

    /// <summary>
    /// The journeys that take longest, which start first. Otherwise one of them might keep a single core busy at the end.
    /// </summary>
    static readonly string[] longest =
    [
        "works",
        "windows.ar",
        "windows.fr",
        "way-in",
        "whims",
        "league",
        "building-work",
        "shop",
        "tour-restart",
        "away",
        "torn-line",
        "people",
        "evening",
        "cut-off",
        "army",
    ];

    /// <summary>The first test starts all of them; each test waits for its own.</summary>
    static readonly Lazy<Dictionary<string, Task>> travels = new(() =>
        Journeys.OrderByDescending(longest.Contains).ToDictionary(journey => journey, Travel)
    );

    /// <summary>
    /// Journeys that are made in other languages than English: in some, words are long, have no spaces between them, or run from
    /// right to left.
    /// </summary>
    static readonly Dictionary<string, string[]> languages = new()
    {
        ["first-steps"] = ["de", "th", "fa"],
        ["tour-plain"] = ["fa"],
        ["windows"] = ["fr", "ar"],
    };

    static IEnumerable<string> Journeys =>
        Directory
            .EnumerateFiles(folder, "*.txt")
            .Select(file => Path.GetFileNameWithoutExtension(file)!)
            .SelectMany(name => languages.TryGetValue(name, out var spoken) ? spoken.Select(language => $"{name}.{language}") : [name]);

    public static TheoryData<string> Names => [.. Journeys.Order(StringComparer.Ordinal)];

    static Task Travel(string journey)
    {
        var parts = journey.Split('.');
        return Games.Play([
            "--journey",
            Path.Combine(folder, $"{parts[0]}.txt"),
            "--shots",
            Pictures(journey),
            "--numbers",
            "de-DE",
            .. parts.Length > 1 ? ["--language", parts[1]] : Array.Empty<string>(),
        ]);
    }

    static string Pictures(string journey) => Path.Combine(SourceCode.Root, "TestResults", journey);

    [Theory]
    [MemberData(nameof(Names))]
    public async Task Arrives(string journey) => await travels.Value[journey];
}
