using Foothold.Bench;
using Foothold.Stage;

// bench [CONTENT] [siege|windows|chat]: one line per figure, with its limit. Without a folder it uses what the workshop made
// last. "siege" runs only the siege, "windows" only opens the army's windows, and "chat" only the chat.
string[] parts = ["siege", "windows", "chat"];
var content = args.FirstOrDefault(word => !parts.Contains(word)) ?? FindContent();
if (args.LastOrDefault(parts.Contains) is { } part)
{
    Measure(part);
    return;
}
March.Report();
Service.Report();
Launch.Report(content);
if (Environment.GetEnvironmentVariable("DISPLAY") is not null)
    using (var window = new GameWindow("bench", (1280, 720)))
        Frames($"window on {window.Device.GraphicsName}", window.Screen);
using (var memory = new MemoryScreen(1280, 720))
    Frames("memory", memory);

void Measure(string part)
{
    const string where = "memory";
    using var screen = new MemoryScreen(1280, 720);
    if (part == "siege")
    {
        Besiege(where, screen);
        return;
    }
    using var village = new Village(content, screen);
    Meter.Frames($"village, {where}", village.Frame);
    if (part == "chat")
        village.Talk(where);
    else
    {
        village.CallUp(where);
        village.Equip(where);
    }
}

void Frames(string name, Screen screen)
{
    using (var village = new Village(content, screen))
    {
        Meter.Frames($"village, {name}", village.Frame);
        village.CallUp(name);
        village.Equip(name);
        village.Talk(name);
        village.Stay(minutes: 10);
        village.Live(false);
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
    Meter.Worst($"a new kind of building joins the battle, {name}", battle.Surprise, () => battle.Frame(15));
}

void Besiege(string name, Screen screen)
{
    using var siege = new Siege(content, screen);
    siege.Land();
    Meter.Frames($"siege, {name}", siege.Frame);
    siege.Report();
    siege.Repeat(5);
}

static string FindContent()
{
    for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
        if (Path.Combine(at.FullName, "out", "content") is var made && Directory.Exists(made))
            return made;
    throw new DirectoryNotFoundException("No content yet: run the workshop first, or name a folder.");
}
