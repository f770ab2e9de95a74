using Foothold;
using Foothold.Client;
using Foothold.Journeys;
using Foothold.Stage;
using SkiaSharp;

// No await in here: the window and its GL context belong to the thread that the program began on
try
{
    var asked = Options.Read(args);
    if (asked.Help)
    {
        Console.WriteLine(Options.Usage);
        return 0;
    }
    if (Fonts.Complaint is { } complaint) throw new Trouble(complaint);
    // Before a window opens and closes again
    asked = asked with { Content = Folders.Content(asked) };
    if (asked.Journey is { } journey) return JourneyRun.Play(asked, journey);
    asked = asked with { Data = Folders.Data(asked) };
    if (asked.Headless) PlayHeadless(asked);
    else PlayInWindow(asked);
    return 0;
}
catch (Trouble trouble)
{
    Console.Error.WriteLine($"foothold: {trouble.Message}");
    return 2;
}

static void PlayHeadless(Options asked)
{
    using var game = new HeadlessGame(asked);
    using var ending = new Ending(game.World);
    game.Begin();
    while (!game.World.IsOver) game.Frame();
}

static void PlayInWindow(Options asked)
{
    using var icon = Emblem.Picture(256);
    using var window = OpenWindow(asked, icon);
    using var world = Stagehand.Open(asked, window.Clock, window.Device, window.Screen);
    using var ending = new Ending(world);
    world.Sprites.InBackground = true;
    Game.Begin(world);
    window.Run(world);
}

static Window OpenWindow(Options asked, SKImage icon)
{
    try
    {
        return new(Game.Name, asked.Size, icon);
    }
    catch (NoWindowException e)
    {
        throw new Trouble($"No window can be opened here: {e.Message}. --headless plays without one.");
    }
}
