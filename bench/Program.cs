using Foothold.Bench;
using Foothold.Stage;
using Foothold.Tests;

// bench [CONTENT] [siege|windows|chat|server]: prints one line per measurement, with its limit. Without a folder it uses what the
// workshop made last. "siege" runs only the siege, "windows" only opens the army's windows, "chat" only the chat, and "server" only
// asks the game server.
string[] parts = ["siege", "windows", "chat", "server"];
var content = args.FirstOrDefault(word => !parts.Contains(word)) ?? TestServer.Content;
if (args.LastOrDefault(parts.Contains) is { } part)
{
    Measure(part);
    return;
}
March.Report();
Launch.Report(content);
if (Environment.GetEnvironmentVariable("DISPLAY") is not null)
    using (var window = new GameWindow("bench", (1280, 720)))
        Frames($"window on {window.Device.GraphicsName}", window.Screen);
using (var memory = new MemoryScreen(1280, 720))
    Frames("memory", memory);

// A thousand players leave memory behind that would count as the village's
Service.Report();

void Measure(string part)
{
    if (part == "server")
    {
        Service.Report();
        return;
    }
    const string where = "memory";
    using var screen = new MemoryScreen(1280, 720);
    if (part == "siege")
    {
        Besiege(where, screen);
        return;
    }
    using var village = new Village(content, screen);
    Meter.Frames($"village, {where}", village.Frame);
    village.MeasureMouse(where);
    if (part == "chat")
        village.MeasureChat(where);
    else
    {
        village.MeasureArmyScreen(where);
        village.MeasureEquipment(where);
    }
}

void Frames(string name, Screen screen)
{
    using (var village = new Village(content, screen))
    {
        Meter.Frames($"village, {name}", village.Frame);
        village.MeasureMouse(name);
        village.MeasureArmyScreen(name);
        village.MeasureEquipment(name);
        village.MeasureChat(name);
        village.MeasureMemory(minutes: 10);
        village.ShowAmbience(false);
        Meter.Frames($"the same without the ambient life, {name}", village.Frame);
    }
    Besiege(name, screen);
    using var battle = new Battle(Path.Combine(content, "sprites"), screen);
    using (var full = new FullScreen(screen))
    {
        Meter.Frames($"interface of {FullScreen.Parts} parts, {name}", full.Frame, limit: 3);
        Meter.Frames($"the same while scrolling, {name}", full.Scroll, limit: 3);
        Meter.Worst($"a window opens for the first time, {name}", full.Open, full.Frame);
    }
    foreach (var size in (float[])[20, 15, 7.5f])
        Meter.Frames($"battle, {name}, camera size {size}", () => battle.Frame(size));
    Meter.Worst($"a new kind of building joins the battle, {name}", battle.AddUnpreparedBuilding, () => battle.Frame(15));
}

void Besiege(string name, Screen screen)
{
    using var siege = new Siege(content, screen);
    siege.StartBattle();
    Meter.Frames($"siege, {name}", siege.Frame);
    siege.Report();
    siege.MeasureLeftovers(first: 5, last: 25);
}
