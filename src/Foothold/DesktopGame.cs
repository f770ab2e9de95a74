using Foothold.Client;
using Foothold.Stage;

namespace Foothold;

/// <summary>The game as players have it: in a window, with sound, and with its own server.</summary>
static class DesktopGame
{
    const int IconSize = 256;

    /// <param name="instance">Notices when the game is started a second time.</param>
    public static void Play(Options options, DataFolder data, SingleInstance? instance)
    {
        // The slowest part of the start runs while the window opens
        Task.Run(() => Fonts.Problem);
        var serving = Task.Run(() => options.Show is null ? HomeServer.Open(options.Content, data) : null);
        var painting = Task.Run(() => Game.Icon(IconSize));
        using var window = Open(options);
        instance?.StartedAgain += window.Raise;
        using var speakers = Speakers.Open();
        using var world = WorldSetup.Open(options, data, window.NewClock(), window.Device, window.Screen, speakers);
        // No two battles should be the same, and not every start should show the same painting and tip
        world.Seeds = new(Environment.TickCount);
        world.CosmeticDice = new(Environment.TickCount);
        using var ending = new ShutdownSignals(world.ShutDown);
        using var server = serving.GetAwaiter().GetResult();
        server?.Wake();
        if (options.Show is { } name)
            Preview.Open(world, name);
        else
            Game.Begin(world, server?.Link, HomeServer.News(server));
        using (var icon = painting.GetAwaiter().GetResult())
            window.SetIcon(icon);
        window.Run(world);
    }

    static GameWindow Open(Options options)
    {
        try
        {
            return new(Game.Name, options.Size);
        }
        catch (NoWindowException e)
        {
            throw new StartupException($"No window can be opened here: {e.Message}. --headless plays without one.");
        }
    }
}
