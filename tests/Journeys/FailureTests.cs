using Foothold.Journeys;
using Xunit;

namespace Foothold.Tests;

/// <summary>Journeys that must fail, and the messages they must give.</summary>
public sealed class FailureTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("foothold-test-");

    public void Dispose() => folder.Delete(recursive: true);

    [Theory]
    [InlineData("wait 1\n# nothing\njump 3", "trip.txt:3: jump 3", "There is no step jump 3. There are ")]
    [InlineData("until scene Intro", "trip.txt:1: until scene Intro", "within, not the end of the line")]
    [InlineData("wait soon", "trip.txt:1: wait soon", "The time must be a number, not soon.")]
    [InlineData("wait 1 2", "trip.txt:1: wait 1 2", "unexpected: 2")]
    [InlineData("type \"Harper", "trip.txt:1: type \"Harper", "A quotation mark is missing.")]
    [InlineData(
        "tour troubled badly 1",
        "trip.txt:1: tour troubled badly 1",
        "What goes wrong must be one of refused, lost, late, not badly."
    )]
    [InlineData("key Hyper+A", "trip.txt:1: key Hyper+A", "There is no key Hyper.")]
    [InlineData("wait 1\nuntil scene Moon within 2", "trip.txt:2: until scene Moon within 2", "The scene is Login.")]
    [InlineData("wait 1\nrestart\nexpect scene Moon", "trip.txt:3: expect scene Moon", "The scene is Intro.")]
    [InlineData("tap screen 1930 20", "trip.txt:1: tap screen 1930 20", "outside the picture")]
    [InlineData(
        "player U\ncome home\nserver set user.res_0 5\ncome home",
        "trip.txt:4: come home",
        "the counter of gold should be 5, not "
    )]
    [InlineData("type Harper", "trip.txt:1: type Harper", "No text field")]
    // What the game has logged on the way
    [InlineData("server stop\nuntil scene Moon within 9", "trip.txt:2: until scene Moon within 9", "warning: http://")]
    public async Task A_failed_journey_names_its_line_and_the_reason(string steps, string line, string reason)
    {
        var failure = await Assert.ThrowsAsync<JourneyException>(() => Games.Start(Journey(steps)));
        Assert.Contains(line + "\n", failure.Message, StringComparison.Ordinal);
        Assert.Contains(reason, failure.Message, StringComparison.Ordinal);
    }

    [Theory]
    [InlineData("wait 1", 0, "trip has arrived")]
    [InlineData("wait soon", 1, "trip.txt:1: wait soon\n  The time must be a number, not soon.")]
    public async Task The_program_says_how_a_journey_ended(string steps, int expected, string line)
    {
        var (code, said) = await GameProcess.Start(Journey(steps));
        Assert.Equal((expected, line), (code, said));
    }

    /// <summary>Writes a journey, and returns the options for playing it.</summary>
    string[] Journey(string steps)
    {
        var file = Path.Combine(folder.FullName, "trip.txt");
        File.WriteAllText(file, steps);
        return ["--journey", file, "--shots", folder.FullName];
    }
}
