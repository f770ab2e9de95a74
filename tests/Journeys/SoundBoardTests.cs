using Foothold.Journeys;
using Xunit;

namespace Foothold.Tests;

public sealed class SoundBoardTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("foothold-test-");

    public void Dispose() => folder.Delete(recursive: true);

    [Theory]
    [InlineData("tap \"coin\" | expect heard \"coin\" | wait 0.6 | expect playing \"coin\"", "There is only engine.")]
    [InlineData("wait 9 | expect playing \"eng*\" | tap \"engine\" | expect playing \"engine\"", "There is only .")]
    [InlineData("expect heard \"coin\"", "It hasn't been heard. The last were engine.")]
    public void Every_sound_can_be_tried_and_a_journey_hears_it(string steps, string failure)
    {
        var sounds = folder.CreateSubdirectory("sounds").FullName;
        File.WriteAllText(Path.Combine(sounds, "index.tsv"), "coin_1\twork\t0.5\tonce\ncoin_2\twork\t0.5\tonce\nengine\tloop\t2\tloop\n");
        File.WriteAllText(Path.Combine(sounds, "names.tsv"), "");
        using var game = new HeadlessGame(new() { Content = folder.FullName }, new(Path.Combine(folder.FullName, "data")));
        Preview.Open(game.World, "sounds");
        var language = JourneyRun.Language();
        using var log = new LogCapture(language.ExpectedErrors);
        using var play = new Play(game, folder.FullName, log);
        var journey = new Journey("trip", ["tap \"engine\"", .. steps.Split(" | ")], language);
        Assert.Contains(failure, Assert.Throws<JourneyException>(() => journey.Go(play, 0)).Message, StringComparison.Ordinal);
    }
}
