using Foothold;
using Foothold.Client;
using Foothold.Journeys;
using Foothold.Stage;

// No await in here: the window and its GL context belong to the thread on which the program started
var hasWindow = false;

// A named folder for temporary files that no longer exists would stop everything that needs one
if (!Directory.Exists(Path.GetTempPath()))
    Environment.SetEnvironmentVariable("TMPDIR", null);
try
{
    var options = Options.Read(args);
    if (options.Help)
    {
        Console.WriteLine(Options.Usage);
        return 0;
    }
    Log.Verbose = options.Verbose;
    hasWindow = options.HasWindow;
    options = options with { Content = Folders.Content(options.Content) };
    if (options.IsJourney)
    {
        using var stop = new CancellationTokenSource();
        using var ending = new ShutdownSignals(stop.Cancel);
        JourneyRun.Play(options, Console.Out, stop.Token);
        return 0;
    }
    if (options is { Show: { } name, Shots: { } folder })
    {
        Preview.Shoot(options, name, folder);
        return 0;
    }
    var data = Folders.Data(options.Data);
    if (options.Headless)
        HeadlessGame.Play(options, data);
    else
    {
        using var instance = options.Show is null ? SingleInstance.Start(data) : null;
        DesktopGame.Play(options, data, instance);
    }
    return 0;
}
catch (JourneyException failure)
{
    Console.Error.WriteLine(failure.Message);
    return 1;
}
catch (StartupException trouble)
{
    hasWindow &= !trouble.IsShown;
    return Explain(trouble.Message);
}
// A full disk, or a file that belongs to another user: the message says which
catch (Exception e) when (e is IOException or UnauthorizedAccessException)
{
    return Explain($"The game can't use its files: {e.Message}");
}
// A bug of our own. Without a message, the player would only see the window disappear
catch (Exception e) when (hasWindow)
{
    Log.Print(Console.Error, $"{e}");
    Explain("Something went wrong, and the game had to stop. Everything that you have built is saved.");
    return 1;
}

int Explain(string line)
{
    Log.Print(Console.Error, $"foothold: {line}");
    // If the game was started from a menu, nobody reads its console output
    if (hasWindow && Console.IsErrorRedirected)
        GameWindow.ShowMessage(Game.Name, line);
    return 2;
}
