using Foothold;
using Foothold.Client;
using Foothold.Journeys;
using Foothold.Stage;

// No await in here: the window and its GL context belong to the thread that the program began on
var hasWindow = false;
try
{
    var asked = Options.Read(args);
    if (asked.Help)
    {
        Console.WriteLine(Options.Usage);
        return 0;
    }
    Log.Verbose = asked.Verbose;
    asked = asked with { Content = Folders.Content(asked.Content) };
    if (asked.Journey is { } journey)
        return JourneyRun.Play(asked, journey);
    var data = Folders.Data(asked.Data);
    if (asked is { Show: { } name, Shots: { } folder })
        Exhibition.Shoot(asked, data, name, folder);
    else if (asked.Headless)
        HeadlessGame.Play(asked, data);
    else
    {
        using var bell = asked.Show is null ? Doorbell.Hang(data) : null;
        hasWindow = true;
        WindowGame.Play(asked, data, bell);
    }
    return 0;
}
catch (Trouble trouble)
{
    return Explain(trouble.Message);
}
// A full disk, or a file that belongs to somebody else: the message says which
catch (Exception e) when (e is IOException or UnauthorizedAccessException)
{
    return Explain($"The game can't use its files: {e.Message}");
}
// A fault of our own. Without a word the player would only see his window vanish
catch (Exception e) when (hasWindow)
{
    Console.Error.WriteLine(e);
    Explain("Something went wrong, and the game had to stop. Everything that you have built is saved.");
    return 1;
}

int Explain(string line)
{
    Console.Error.WriteLine($"foothold: {line}");
    // Started from a menu, nobody reads what a program writes
    if (hasWindow && Console.IsErrorRedirected)
        Window.Tell(Game.Name, line);
    return 2;
}
