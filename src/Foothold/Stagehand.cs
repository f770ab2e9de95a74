using Foothold.Client;
using Foothold.Stage;

namespace Foothold;

/// <summary>Sets up a world with everything that the game needs from outside.</summary>
static class Stagehand
{
    public static World Open(Options asked, DataFolder data, Clock clock, Device device, Screen screen)
    {
        if (Fonts.Complaint is { } complaint) throw new Trouble(complaint);
        Game.Content = Folders.Content(asked);
        var pictures = Path.Combine(Game.Content, "sprites");
        return new World(clock, data)
        {
            Device = device,
            ScreenSize = new(screen.Width, screen.Height),
            Sprites = Directory.Exists(pictures) ? new(pictures, screen is MemoryScreen ? null : screen) : new(),
        };
    }
}
