using System.Globalization;
using Foothold.Client;
using Foothold.Stage;
using SkiaSharp;

namespace Foothold;

/// <summary>
/// The whole game without a window, as fast as the machine can. With the same input two runs are the same, on any machine.
/// </summary>
sealed class HeadlessGame : IDisposable
{
    static readonly DateTimeOffset firstDay = new(2026, 5, 4, 9, 0, 0, TimeSpan.Zero);
    readonly MemoryScreen screen;
    readonly HeadlessLoop loop;

    /// <param name="secondsPassed">What an earlier run on the same data has taken.</param>
    public HeadlessGame(Options asked, DataFolder data, double secondsPassed = 0)
    {
        CultureInfo.CurrentUICulture = CultureInfo.GetCultureInfo("en-US");
        CultureInfo.CurrentCulture = asked.Numbers ?? CultureInfo.CurrentUICulture;
        var (width, height) = asked.Size ?? (1920, 1080);
        screen = new(width, height);
        Clock = new(firstDay.AddSeconds(secondsPassed));
        World = Stagehand.Open(asked, data, new Clock(Clock), new Device(), screen);
        loop = new(World, Clock, line => LineIsQuiet?.Invoke(line) ?? true);
    }

    public GameClock Clock { get; }
    public World World { get; }

    /// <summary>Whether the server has heard all that was said in the chat, and the game all that the server says.</summary>
    public Func<SocketLine, bool>? LineIsQuiet { get; set; }

    /// <summary>Runs until somebody ends it.</summary>
    public static void Play(Options asked, DataFolder data)
    {
        using var bell = Doorbell.Hang(data);
        using var game = new HeadlessGame(asked, data);
        using var server = HomeServer.Open(asked.Content, data, game.Clock);
        game.LineIsQuiet = line => HomeServer.Agrees(server, line);
        using var ending = new Ending(game.World);
        Game.Begin(game.World, server?.Address, HomeServer.News(server));
        while (!game.World.IsOver)
            game.Frame();
    }

    public void Frame() => loop.Step();

    /// <summary>Puts what a player would see now into a file.</summary>
    public string Save(string file)
    {
        screen.Draw(World.Draw);
        using var picture = screen.Picture();
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using var bytes = File.Create(file);
        // Nothing shines through a screen, and without that question it is written in three quarters of the time
        picture.PeekPixels()!.WithAlphaType(SKAlphaType.Opaque).Encode(bytes, new SKPngEncoderOptions(SKPngEncoderFilterFlags.Up, 1));
        return file;
    }

    public void Dispose()
    {
        World.Dispose();
        screen.Dispose();
    }
}
