using System.Diagnostics;
using System.Globalization;
using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;
using Foothold.Tests;

namespace Foothold.Bench;

/// <summary>The whole game at home: a large village with its army, its fleet and everything that moves there by itself.</summary>
sealed class Village : IDisposable
{
    const int Centre = 12, Buildings = 100, Trees = 60;
    readonly GameClock clock = new(new(2026, 5, 4, 9, 0, 0, TimeSpan.Zero));
    readonly Town town;
    readonly World world;
    readonly HeadlessLoop loop;
    readonly Screen screen;
    readonly Action<SKCanvas> draw;

    public Village(string content, Screen screen)
    {
        Game.Content = content;
        town = new(clock);
        (this.screen, world) = (screen, new(new Clock(clock))
        {
            Device = new(), ScreenSize = new(screen.Width, screen.Height), Sprites = new(Path.Combine(content, "sprites"), screen is MemoryScreen ? null : screen),
        });
        world.Interface.Pictures.Folders = Game.PictureFolders;
        draw = world.Draw;
        loop = new(world, clock);
        town.Server.Settle($"AN:{world.Settings.DeviceId}", "Harper", "U", Centre);
        town.Server.Door.Between(players => Crowd(players.Find(1)!.Tree));
        Game.Begin(world, town.Server.Address);
        while (VillageMain.instance is null) Touch();
        var began = Stopwatch.GetTimestamp();
        while (!VillageMain.isReadyToPlay) loop.Step();
        Frame();
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"a village of {Building.bldList.Count} things loads in {Stopwatch.GetElapsedTime(began).TotalSeconds:0.0} s beside the waits that the game wants"));
        for (var i = 0; i < 200; i++) loop.Step();
        world.Input.Press(Key.Escape);
    }

    /// <summary>Switches everything on or off that only lives there.</summary>
    public void Live(bool lives) => world.Find("/_Map")!.NeedChild("AmbienceObject").Active = lives;

    /// <summary>The army screen comes up, changes its tabs, and goes again: the longest frame of each.</summary>
    public void CallUp(string where)
    {
        foreach (var time in (string[])["first", "second"]) Meter.Worst($"the army screen opens for the {time} time, {where}", UI_Manager.inst!.TotalDeployMentOpen, Frame);
        var screen = UiTotalDeployMent.instance!;
        foreach (var (tab, name) in ((string[])["soldiers", "vehicles", "ships"]).Index().Reverse()) Meter.Worst($"its {name}, {where}", () => screen.ClickTab(tab), Frame);
        Meter.Worst($"another squad is chosen, {where}", () => screen.ClickSelectDropLayer(2), Frame);
        screen.ClickTab(1);
        var (list, way) = (screen.Object.GetInChildren<ScrollView>().First(), 0);
        Meter.Frames($"its list moves up and down, {where}", () =>
        {
            list.Offset = new(0, list.Range.Y * MathF.Abs(way++ % 40 / 20f - 1));
            Frame();
        });
        screen.Close();
    }

    /// <summary>What the process holds after some time at home; a picture each second.</summary>
    public void Stay(int minutes)
    {
        for (var second = 0; second < minutes * 60; second++)
        {
            for (var i = 1; i < 1 / Clock.Step; i++) loop.Step();
            world.Input.Press(Key.F1);
            Frame();
        }
        using var me = Process.GetCurrentProcess();
        Console.WriteLine($"after {minutes} minutes in the village: {me.WorkingSet64 >> 20} MB, of which {GC.GetTotalMemory(forceFullCollection: true) >> 20} MB are objects");
    }

    public void Frame()
    {
        loop.Step();
        screen.Draw(draw);
    }

    /// <summary>Fills the field up, or thins it out.</summary>
    static void Crowd(Json tree)
    {
        var (buildings, trees) = (tree["building"], tree["user_vill_obj"]);
        while (buildings.Count > Buildings) buildings.RemoveAt(buildings.Count - 1);
        for (var i = 0; trees.Count < Trees; i++)
        {
            var one = Json.NewObject();
            (one["bd_idx"], one["id"], one["lv"], one["x"], one["z"]) = (5000 + i, 60 + i % 10, 1, i % 25 * 2, i / 25 % 2 == 0 ? 1 : 50);
            trees.Add(one);
        }
    }

    void Touch()
    {
        world.Input.Touch(Input.Mouse, TouchPhase.Began, world.ScreenSize / 4);
        loop.Step();
        world.Input.Touch(Input.Mouse, TouchPhase.Ended, world.ScreenSize / 4);
        for (var i = 0; i < 20; i++) loop.Step();
    }

    public void Dispose()
    {
        world.Dispose();
        town.Dispose();
    }
}
