using System.Diagnostics;
using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;
using Foothold.Tests;

namespace Foothold.Bench;

/// <summary>The whole game with its server: an advanced player whose large village has just loaded.</summary>
abstract class Home : IDisposable
{
    const int Centre = 12;
    const int Buildings = 100;
    const int Trees = 60;
    readonly ManualClock clock = new(new(2026, 5, 4, 9, 0, 0, TimeSpan.Zero));
    readonly TestServer server;
    readonly Screen screen;

    protected Home(string content, Screen screen)
    {
        server = new(clock);
        this.screen = screen;
        World = new(new Clock(clock))
        {
            Device = new(),
            ScreenSize = new(screen.Width, screen.Height),
            Sprites = new(Path.Combine(content, "sprites"), screen),
        };
        Game.Content = content;
        World.Interface.Pictures.Folders = Game.PictureFolders;
        Loop = new(World, clock);
        server.Host.CreateVeteran($"AN:{World.Settings.DeviceId}", "Harper", "U", Centre);
        Change(SetObjects);
        Game.Begin(World, server.Host.Link);
        while (VillageMain.instance is null)
            Tap();
        var began = Stopwatch.GetTimestamp();
        while (!VillageMain.isReadyToPlay)
            Loop.Step();
        Draw();
        LoadSeconds = Stopwatch.GetElapsedTime(began).TotalSeconds;
        for (var i = 0; i < 200; i++)
            Loop.Step();
        World.Input.Press(Key.Escape);
    }

    protected World World { get; }
    protected HeadlessLoop Loop { get; }
    protected double LoadSeconds { get; }

    /// <summary>Changes the server's data about the player.</summary>
    protected void Change(Action<Json> change) => server.Host.Handler.BetweenRequests(players => change(players.Find(1)!.Tree));

    protected void Draw() => screen.Draw(World);

    /// <summary>Limits the number of buildings, and fills the field with trees.</summary>
    static void SetObjects(Json tree)
    {
        var buildings = tree.Buildings;
        var trees = tree.Obstacles;
        while (buildings.Count > Buildings)
            buildings.RemoveAt(buildings.Count - 1);
        for (var i = 0; trees.Count < Trees; i++)
        {
            var one = Json.NewObject();
            one.UniqueId = 5000 + i;
            one["id"] = 60 + i % 10;
            one.Level = 1;
            one["x"] = i % 25 * 2;
            one["z"] = i / 25 % 2 == 0 ? 1 : 50;
            trees.Add(one);
        }
    }

    void Tap()
    {
        World.Input.Touch(Input.Mouse, TouchPhase.Began, World.ScreenSize / 4);
        Loop.Step();
        World.Input.Touch(Input.Mouse, TouchPhase.Ended, World.ScreenSize / 4);
        for (var i = 0; i < 20; i++)
            Loop.Step();
    }

    public void Dispose()
    {
        World.Dispose();
        server.Dispose();
    }
}
