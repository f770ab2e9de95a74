using Foothold.Client;
using Foothold.Stage;

namespace Foothold;

/// <summary>The game as players have it: in a window, with sound, and with its own server beside it.</summary>
static class WindowGame
{
    const int IconSize = 256;

    /// <param name="bell">Rung by whoever starts the game a second time.</param>
    public static void Play(Options asked, DataFolder data, Doorbell? bell)
    {
        // What takes longest happens while the window opens
        Task.Run(() => Fonts.Complaint);
        var serving = Task.Run(() => asked.Show is null ? HomeServer.Open(asked.Content, data) : null);
        var painting = Task.Run(() => Game.Icon(IconSize));
        using var window = Open(asked);
        bell?.Rung += window.Raise;
        using var speakers = Speakers.Open();
        using var world = Stagehand.Open(asked, data, window.NewClock(), window.Device, window.Screen, speakers);
        // No two battles of a player are alike
        world.Seeds = new(Environment.TickCount);
        using var ending = new Ending(world);
        using var server = serving.GetAwaiter().GetResult();
        server?.Wake();
        if (asked.Show is { } name)
            Exhibition.Open(world, name);
        else
            Game.Begin(world, server?.Address, HomeServer.News(server));
        using (var icon = painting.GetAwaiter().GetResult())
            window.SetIcon(icon);
        window.Run(world);
    }

    static Window Open(Options asked)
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
}
