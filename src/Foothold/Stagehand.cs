using Foothold.Stage;

namespace Foothold;

/// <summary>Sets up a world with everything that the game needs from outside.</summary>
static class Stagehand
{
    public static World Open(Options asked, Clock clock, Device device, Screen screen)
    {
        if (Fonts.Complaint is { } complaint) throw new Trouble(complaint);
        var pictures = Path.Combine(Folders.Content(asked), "sprites");
        return new World(clock)
        {
            Device = device,
            ScreenSize = new(screen.Width, screen.Height),
            Sprites = Directory.Exists(pictures) ? new(pictures, screen) : new(),
        };
    }
}
