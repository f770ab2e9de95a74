using Foothold.Journeys;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

/// <summary>The steps of journeys, tried on a small screen with a few buttons, a label and a text field.</summary>
public sealed class StepTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("foothold-test-");
    readonly HeadlessGame game;

    public StepTests()
    {
        game = new(new() { Content = folder.FullName }, new(Path.Combine(folder.FullName, "data")));
        var screen = new SceneObject("Screen").Add<Canvas>().Object;
        var salutes = 0;
        var count = screen.Text("No salute yet", Theme.OnPaper(Theme.Body)).At(60, 60, 600, 60).Named("Count");
        screen.Button("Salute", Theme.Amber, () => count.Text = $"{++salutes} salutes").At(60, 150, 300, 90);
        screen.Button("Fail", Theme.Red, () => Log.Error("The flag is torn")).At(60, 300, 300, 90);
        screen.Button("Hide", Theme.Steel, () => screen.Tint(Theme.Slate).Named("Curtain").Fill()).At(60, 450, 300, 90);
        screen.Put<TextField>("Name").At(60, 600, 600, 72);
        foreach (var (place, i) in ((string[])["Gold mine", "Academy"]).Select((place, i) => (place, i)))
        {
            var row = screen.Row(9).At(60, 700 + 90 * i, 900, 80).Named(place);
            row.Text(place, Theme.OnPaper(Theme.Body)).Growing();
            row.Group("Keys").Sized(300, 80).Button("Go there", Theme.Steel, () => count.Text = $"Off to the {place}").Fill();
        }
    }

    public void Dispose() => folder.Delete(recursive: true);

    [Theory]
    [InlineData("tap Salute", "There is no target Salute. There are b")]
    [InlineData(
        "tap \"Salute\" | wait 0.3 | tap \"Salute\" | expect label \"Count\" \"2 *\" | expect visible \"2 salutes\" | expect gone \"1 salutes\"",
        null
    )]
    [InlineData("tap \"Salutes\"", "\"Salutes\" isn't there. The closest matches are: \"Salute\", ")]
    [InlineData("expect label \"Count\" \"3 salutes\"", "It says \"No salute yet\".")]
    [InlineData("expect gone \"Salute\"", "\"Salute\" is still there: /Screen/Button")]
    [InlineData("tap \"Hide\" | tap \"Salute\"", "/Screen/Curtain is in front of it.")]
    [InlineData("hold /Screen/Name 0.1 | type \"Jörg 안녕\" | expect label \"Name\" \"Jörg 안녕\"", null)]
    [InlineData(
        "tap \"Name\" | type \"Ann\" | key Backspace | key Control+A | key Control+C | key End | key Control+V | expect label \"Name\" \"AnAn\"",
        null
    )]
    [InlineData("tap \"Fail\"", "The game logged an error: The flag is torn")]
    [InlineData("tap \"Fail\" | expect log \"flag is torn\"", null)]
    [InlineData(
        "tap \"Go there\" beside \"Academy\" | expect visible \"Off to the Academy\" | tap \"Go there\" beside \"Gold *\" | expect visible \"Off to the Gold mine\"",
        null
    )]
    [InlineData("tap \"Go there\" beside \"Harbour\"", "\"Go there\" beside \"Harbour\" isn't there.")]
    [InlineData("drag \"Salute\" to screen 900 900 | expect visible \"No salute yet\"", null)]
    public void Steps_do_what_a_player_can(string steps, string? failure)
    {
        var language = JourneyRun.Language();
        using var log = new LogCapture(language.ExpectedErrors);
        string? said = null;
        try
        {
            var journey = new Journey("trip", steps.Split(" | "), language);
            using var play = new Play(game, folder.FullName, log);
            journey.Go(play, 0);
        }
        catch (JourneyException reason)
        {
            said = reason.Message;
        }
        if (failure is null)
            Assert.Null(said);
        else
            Assert.Contains(failure, said, StringComparison.Ordinal);
    }
}
