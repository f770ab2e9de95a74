using Foothold.Stage;
using SkiaSharp;

namespace Foothold.Journeys;

/// <summary>
/// Finds words on the screen that a player can't read: cut off, without pictures for their letters, beyond the edge of what shows
/// them, or with something in front of them. What scrolls into sight or lies behind a window has no fault.
/// </summary>
sealed class Legibility
{
    /// <summary>Pixels that nobody misses.</summary>
    const float Slack = 2;

    /// <summary>A line of which so much is hidden isn't meant to be read.</summary>
    const float Hidden = 0.95f;

    /// <summary>From this part on something in front of a line is a fault.</summary>
    const float Touched = 0.03f;

    /// <summary>Letters never get smaller than this.</summary>
    const float Smallest = Look.Tiny - 0.5f;

    /// <summary>How high capitals are, as a part of their size.</summary>
    const float Capitals = 0.72f;

    readonly World world;
    readonly List<string> faults = [];

    // What lies in front of the text at hand: other texts, and everything else
    readonly List<Text> texts = [];
    readonly List<Seen> things = [];

    /// <summary>One text, and where the letters of each line are on the screen.</summary>
    readonly record struct Text(Seen Seen, List<Area> Lines)
    {
        public override string ToString() => $"\"{Seen.Words.ReplaceLineEndings(" ")}\" ({Seen.Object.Path})";
    }

    Legibility(World world) => this.world = world;

    public static List<string> Faults(World world)
    {
        world.Interface.Arrange();
        var look = new Legibility(world);
        foreach (var seen in world.Interface.AllSeen())
        {
            // Behind a window's veil nobody reads
            if (seen.Object.Get<Tint>() is { IsLive: true, StopsTouches: true } && Holds(seen.Place, look.Screen))
                break;
            if (seen.Object.Get<Label>() is not { IsLive: true } label)
                look.things.Add(seen);
            else if (label.Text.Length > 0)
                look.Read(seen, label);
        }
        return look.faults;
    }

    Area Screen => new(0, 0, world.ScreenSize.X, world.ScreenSize.Y);

    void Read(Seen seen, Label label)
    {
        var areas = new List<SKRect>();
        var writing = label.Read(areas);
        var size = label.Style.Size * writing.Scale;
        var room = Room(seen.Object, scrolls: false);
        var lines = areas.GroupBy(area => area.Top).Select(line => world.Interface.OnScreen(seen.Object, Letters(line, size))).ToArray();
        var text = new Text(seen, [.. lines.Select(line => Both(line, room)).Where(IsSomething)]);
        if (text.Lines.TrueForAll(line => HiddenBy(line).Any(thing => thing.Part >= Hidden)))
            return;
        if (writing.Missing > 0)
            Say(text, "has letters without a picture");
        if (writing.IsCut)
            Say(text, $"is cut: \"{string.Join(" / ", writing.Lines)}\"");
        if (size < Smallest)
            Say(text, "is too small");
        var way = Room(seen.Object, scrolls: true);
        if (!Array.TrueForAll(lines, line => Holds(way, line)))
            Say(text, "runs out of what shows it");
        foreach (var other in texts.Where(other => Overlap(text, other)))
            Say(text, $"lies below {other}");
        var covers = text
            .Lines.SelectMany(HiddenBy)
            .Where(thing => thing.Part >= Touched && Panel(thing.Seen.Object) == Panel(seen.Object))
            .Select(thing => thing.Seen.Object.Path);
        foreach (var path in covers.Distinct())
            Say(text, $"lies below {path}");
        texts.Add(text);
    }

    void Say(Text text, string fault) => faults.Add($"{text} {fault}.");

    IEnumerable<(Seen Seen, float Part)> HiddenBy(Area line) =>
        things.Where(thing => IsSomething(Both(thing.Place, line))).Select(thing => (thing, world.Interface.Hides(thing.Object, line)));

    bool Overlap(Text below, Text above) =>
        below.Lines.Exists(line =>
            above.Lines.Exists(other =>
                Both(line, other) is var part && IsSomething(part) && !HiddenBy(part).Any(thing => thing.Part >= Hidden)
            )
        );

    /// <summary>All of a line, as high as its capitals.</summary>
    static SKRect Letters(IEnumerable<SKRect> pieces, float size)
    {
        var line = pieces.Aggregate(SKRect.Union);
        return new(line.Left, line.MidY - size * Capitals / 2, line.Right, line.MidY + size * Capitals / 2);
    }

    /// <summary>The part of the screen in which an object can be seen: now, or after the views above it have scrolled.</summary>
    Area Room(SceneObject one, bool scrolls)
    {
        var room = Screen;
        for (var at = one.Parent; at is not null; at = at.Parent)
        {
            if (at.Get<Layer>() is not { Clips: true })
                continue;
            var view = world.Interface.OnScreen(at);
            var range = scrolls && at.Get<ScrollView>() is { } scroll ? scroll.Range * world.Interface.Scale : default;
            // What comes into sight later isn't bound to the screen, either
            room =
                range == default
                    ? Both(room, view)
                    : new(view.X - range.X, view.Y - range.Y, view.Width + 2 * range.X, view.Height + 2 * range.Y);
        }
        return room;
    }

    /// <summary>
    /// The part of a screen that something belongs to: a window, a list of keys. A menu that was opened over a window is another one.
    /// </summary>
    static SceneObject Panel(SceneObject one) => one.Parent is null || one.Parent.Get<Canvas>() is not null ? one : Panel(one.Parent);

    static bool IsSomething(Area area) => area is { Width: > Slack, Height: > Slack };

    static bool Holds(Area outer, Area inner) =>
        inner.X >= outer.X - Slack && inner.Y >= outer.Y - Slack && inner.Right <= outer.Right + Slack && inner.Top <= outer.Top + Slack;

    static Area Both(Area one, Area other)
    {
        float x = Math.Max(one.X, other.X);
        float y = Math.Max(one.Y, other.Y);
        return new(x, y, Math.Min(one.Right, other.Right) - x, Math.Min(one.Top, other.Top) - y);
    }
}
