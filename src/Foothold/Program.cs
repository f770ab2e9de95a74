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
    // Before a window opens and closes again
    asked = asked with
    {
        Content = Folders.WholeContent(asked),
    };
    if (asked.Journey is { } journey)
        return JourneyRun.Play(asked, journey);
    var data = Folders.Data(asked.Data);
    if (asked is { Show: not null, Shots: not null })
        Shoot(asked, data);
    else if (asked.Headless)
        PlayHeadless(asked, data);
    else
    {
        using var bell = asked.Show is null ? Doorbell.Hang(data) : null;
        hasWindow = true;
        PlayInWindow(asked, data, bell);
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

int Explain(string line)
{
    Console.Error.WriteLine($"foothold: {line}");
    // Started from a menu, nobody reads what a program writes
    if (hasWindow && Console.IsErrorRedirected)
        Window.Tell(Game.Name, line);
    return 2;
}

static void Shoot(Options asked, DataFolder data)
{
    using var game = new HeadlessGame(asked, data);
    Exhibition.Open(game.World, asked.Show!);
    // Windows open within a second
    while (game.Clock.Passed < TimeSpan.FromSeconds(1))
        game.Frame();
    Console.WriteLine(game.Save(Path.Combine(asked.Shots!, $"{asked.Show!.Replace('/', '-')}.png")));
}

static void PlayHeadless(Options asked, DataFolder data)
{
    using var bell = Doorbell.Hang(data);
    using var game = new HeadlessGame(asked, data);
    using var server = HomeServer.Open(asked.Content!, data, game.Clock);
    game.LineIsQuiet = line => HomeServer.Agrees(server, line);
    using var ending = new Ending(game.World);
    Game.Begin(game.World, server?.Address, HomeServer.News(server));
    while (!game.World.IsOver)
        game.Frame();
}

static void PlayInWindow(Options asked, DataFolder data, Doorbell? bell)
{
    // What takes longest happens while the window opens
    Task.Run(() => Fonts.Complaint);
    var serving = asked.Show is null
        ? Task.Run(() => HomeServer.Open(asked.Content!, data))
        : Task.FromResult<Foothold.GameServer.LocalServer?>(null);
    var icon = Task.Run(() => Game.Icon(256));
    using var window = OpenWindow(asked);
    bell?.Rung += window.Raise;
    using var speakers = Speakers.Open();
    using var world = Stagehand.Open(asked, data, window.Clock, window.Device, window.Screen, speakers);
    // No two battles of a player are alike
    world.Seeds = new(Environment.TickCount);
    using var ending = new Ending(world);
    using var server = serving.GetAwaiter().GetResult();
    server?.Wake();
    if (asked.Show is { } name)
        Exhibition.Open(world, name);
    else
        Game.Begin(world, server?.Address, HomeServer.News(server));
    using (var picture = icon.Result)
        window.SetIcon(picture);
    window.Run(world);
}

static Window OpenWindow(Options asked)
{
    try
    {
        return new(Game.Name, asked.Size);
    }
    catch (NoWindowException e)
    {
        throw new Trouble($"No window can be opened here: {e.Message}. --headless plays without one.");
    }
}
