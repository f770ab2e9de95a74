using Foothold.Client;
using Foothold.Stage;

namespace Foothold;

/// <summary>Sets up a world with everything the game needs from outside.</summary>
static class WorldSetup
{
    public static World Open(Options options, DataFolder data, Clock clock, Device device, Screen screen, ISpeakers? speakers = null)
    {
        var pictures = Path.Combine(options.Content, "sprites");
        var sounds = Path.Combine(options.Content, "sounds");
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
        Game.Content = options.Content;
        if (Directory.Exists(sounds))
            world.Sounds.Open(sounds, speakers);
        world.Interface.Pictures.Folders = Game.PictureFolders;
        return world;
    }
}
