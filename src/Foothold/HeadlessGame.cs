using System.Globalization;
using Foothold.Client;
using Foothold.Stage;
using SkiaSharp;

namespace Foothold;

/// <summary>
/// The whole game without a window, as fast as the machine can run it. With the same input, two runs are identical, on any
/// machine.
/// </summary>
sealed class HeadlessGame : IDisposable
{
    static readonly DateTimeOffset firstDay = new(2026, 5, 4, 9, 0, 0, TimeSpan.Zero);
    readonly MemoryScreen screen;
    readonly HeadlessLoop loop;

    /// <param name="passed">The duration of earlier runs on the same data.</param>
    public HeadlessGame(Options options, DataFolder data, TimeSpan passed = default)
    {
        CultureInfo.CurrentUICulture = CultureInfo.GetCultureInfo("en-US");
        CultureInfo.CurrentCulture = options.Numbers ?? CultureInfo.CurrentUICulture;
        var (width, height) = options.Size ?? (1920, 1080);
        screen = new(width, height);
        Clock = new(firstDay + passed);
        World = WorldSetup.Open(options, data, new Clock(Clock), new Device(), screen);
        if (options.Language is { } language)
        {
            World.Settings.SetText("language", language);
            Lang.langCode = language;
        }
        loop = new(World, Clock, connection => IsConnectionQuiet?.Invoke(connection) ?? true);
    }

    public ManualClock Clock { get; }
    public World World { get; }

    /// <summary>Whether the server has received everything said in the chat, and the game everything the server said.</summary>
    public Func<ServerConnection, bool>? IsConnectionQuiet { get; set; }

    /// <summary>Runs until it is stopped.</summary>
    public static void Play(Options options, DataFolder data)
    {
        using var instance = SingleInstance.Start(data);
        using var game = new HeadlessGame(options, data);
        using var server = HomeServer.Open(options.Content, data, game.Clock);
        game.IsConnectionQuiet = connection => HomeServer.IsChatInSync(server, connection);
        using var ending = new ShutdownSignals(game.World.ShutDown);
        Game.Begin(game.World, server?.Link, HomeServer.News(server));
        while (!game.World.IsOver)
            game.Frame();
    }

    public void Frame() => loop.Step();

    /// <summary>Saves what a player would see now to a file.</summary>
    public string Save(string file)
    {
        screen.Draw(World.Draw);
        using var picture = screen.Picture();
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using var bytes = File.Create(file);
        // The screen has no transparency, and without an alpha channel the file is written in three quarters of the time
        picture.PeekPixels()!.WithAlphaType(SKAlphaType.Opaque).Encode(bytes, new SKPngEncoderOptions(SKPngEncoderFilterFlags.Up, 1));
        return file;
    }

    public void Dispose()
    {
        World.Dispose();
        screen.Dispose();
    }
}
