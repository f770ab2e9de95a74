using Xunit;

namespace Foothold.Tests;

/// <summary>
/// Every journey in this folder, each as its own process, side by side. What was seen on the way is kept in TestResults. All are
/// made on a desktop that writes 1.234,5: whatever forgets that such desktops exist fails here. The tests of the start use 1,234.5.
/// </summary>
public class JourneyTests
{
    static readonly string folder = Path.Combine(Traveller.Root, "tests", "Journeys");

    /// <summary>The first test sends all of them off; each waits for its own.</summary>
    static readonly Lazy<Dictionary<string, Task<(int Code, string Said)>>> travels = new(() => Journeys.ToDictionary(journey => journey, Travel));

    static IEnumerable<string> Journeys => Directory.EnumerateFiles(folder, "*.txt").Select(file => Path.GetFileNameWithoutExtension(file)!);

    public static TheoryData<string> Names => [.. Journeys.Order(StringComparer.Ordinal)];

    static Task<(int, string)> Travel(string journey) => Traveller.Start("--journey", Path.Combine(folder, $"{journey}.txt"), "--shots", Pictures(journey), "--numbers", "de-DE");

    static string Pictures(string journey) => Path.Combine(Traveller.Root, "TestResults", journey);

    [Theory]
    [MemberData(nameof(Names))]
    public async Task Arrives(string journey)
    {
        var (code, said) = await travels.Value[journey];
        Assert.True(code == 0, said);
    }
}
