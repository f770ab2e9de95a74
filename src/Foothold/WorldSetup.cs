using Foothold.Client;
using Foothold.Stage;

namespace Foothold;

/// <summary>Sets up a world with everything the game needs from outside.</summary>
static class WorldSetup
{
    public static World Open(Options options, DataFolder data, Clock clock, Device device, Screen screen, ISpeakers? speakers = null)
    {
        Game.Content = options.Content;
        var pictures = Path.Combine(Game.Content, "sprites");
        var sounds = Path.Combine(Game.Content, "sounds");
        // Fonts and lists take longest, and don't depend on each other
        var sprites = Task.Run(() => Directory.Exists(pictures) ? new SpriteBook(pictures, screen is MemoryScreen ? null : screen) : new());
        if (Fonts.Problem is { } complaint)
            throw new StartupException(complaint);
        var world = new World(clock, data)
        {
            Device = device,
            ScreenSize = new(screen.Width, screen.Height),
            Sprites = sprites.GetAwaiter().GetResult(),
        };
        if (Directory.Exists(sounds))
            world.Sounds.Open(sounds, speakers);
        world.Interface.Pictures.Folders = Game.PictureFolders;
        return world;
    }
}
