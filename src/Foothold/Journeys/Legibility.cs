using Foothold.Stage;
using SkiaSharp;

namespace Foothold.Journeys;

/// <summary>
/// Finds words on the screen that a player can't read: cut off, with missing glyphs, beyond the edge of their container, or
/// with something in front of them. Text that can be scrolled into view or is behind a window is fine.
/// </summary>
sealed class Legibility
{
    /// <summary>The number of pixels that may be missing at an edge.</summary>
    const float Slack = 2;

    /// <summary>The hidden part of a line from which it isn't meant to be read.</summary>
    const float HiddenPart = 0.95f;

    /// <summary>The hidden part of a line from which covering it is a fault.</summary>
    const float CoveredPart = 0.03f;

    /// <summary>The smallest font size.</summary>
    const float MinFontSize = Theme.Tiny - 0.5f;

    /// <summary>The height of capitals, as a fraction of the font size.</summary>
    const float CapitalHeight = 0.72f;

    readonly World world;
    readonly List<string> faults = [];

    // What is in front of the current text: other texts, and everything else
    readonly List<Text> texts = [];
    readonly List<VisibleElement> things = [];

    /// <summary>A text, and the screen areas of the letters in each line</summary>
    readonly record struct Text(VisibleElement Element, List<Area> Lines)
    {
        public override string ToString() => $"\"{Element.Words.ReplaceLineEndings(" ")}\" ({Element.Object.Path})";
    }

    Legibility(World world) => this.world = world;

    public static List<string> Faults(World world)
    {
        world.Interface.Arrange();
        var look = new Legibility(world);
        foreach (var element in world.Interface.VisibleElements())
        {
            // Nobody reads text behind a window's dimmed background
            if (element.Object.Get<Tint>() is { IsLive: true, StopsTouches: true } && Holds(element.Place, look.Screen))
                break;
            if (element.Object.Get<Label>() is not { IsLive: true } label)
                look.things.Add(element);
            else if (label.Text.Length > 0)
                look.Read(element, label);
        }
        return look.faults;
    }

    Area Screen => new(0, 0, world.ScreenSize.X, world.ScreenSize.Y);

    void Read(VisibleElement element, Label label)
    {
        var areas = new List<SKRect>();
        var layout = label.Read(areas);
        var size = label.Style.Size * layout.Scale;
        var room = Room(element.Object, scrolls: false);
        var lines = areas.GroupBy(area => area.Top).Select(line => world.Interface.OnScreen(element.Object, Letters(line, size))).ToArray();
        var text = new Text(element, [.. lines.Select(line => Both(line, room)).Where(IsSomething)]);
        if (text.Lines.TrueForAll(line => HiddenBy(line).Any(thing => thing.Part >= HiddenPart)))
            return;
        if (layout.Missing > 0)
            Report(text, "has characters without a glyph");
        if (layout.IsCut)
            Report(text, $"is cut: \"{string.Join(" / ", layout.Lines)}\"");
        if (size < MinFontSize)
            Report(text, "is too small");
        var way = Room(element.Object, scrolls: true);
        if (!Array.TrueForAll(lines, line => Holds(way, line)))
            Report(text, "extends beyond its container");
        foreach (var other in texts.Where(other => Overlap(text, other)))
            Report(text, $"is covered by {other}");
        var covers = text
            .Lines.SelectMany(HiddenBy)
            .Where(thing => thing.Part >= CoveredPart && Panel(thing.Seen.Object) == Panel(element.Object))
            .Select(thing => thing.Seen.Object.Path);
        foreach (var path in covers.Distinct())
            Report(text, $"is covered by {path}");
        texts.Add(text);
    }

    void Report(Text text, string fault) => faults.Add($"{text} {fault}.");

    IEnumerable<(VisibleElement Seen, float Part)> HiddenBy(Area line) =>
        things
            .Where(thing => IsSomething(Both(thing.Place, line)))
            .Select(thing => (thing, world.Interface.CoveredPart(thing.Object, line)));

    bool Overlap(Text below, Text above) =>
        below.Lines.Exists(line =>
            above.Lines.Exists(other =>
                Both(line, other) is var part && IsSomething(part) && !HiddenBy(part).Any(thing => thing.Part >= HiddenPart)
            )
        );

    /// <summary>The whole line, at the height of its capitals.</summary>
    static SKRect Letters(IEnumerable<SKRect> pieces, float size)
    {
        var line = pieces.Aggregate(SKRect.Union);
        return new(line.Left, line.MidY - size * CapitalHeight / 2, line.Right, line.MidY + size * CapitalHeight / 2);
    }

    /// <summary>
    /// Returns the part of the screen in which an object can be visible: now, or after the views above it have been scrolled.
    /// </summary>
    Area Room(SceneObject one, bool scrolls)
    {
        var room = Screen;
        for (var at = one.Parent; at is not null; at = at.Parent)
        {
            if (at.Get<Layer>() is not { Clips: true })
                continue;
            var view = world.Interface.OnScreen(at);
            var range = scrolls && at.Get<ScrollView>() is { } scroll ? scroll.Range * world.Interface.Scale : default;
            // Anything that can be scrolled into view isn't limited to the screen, either
            room =
                range == default
                    ? Both(room, view)
                    : new(view.X - range.X, view.Y - range.Y, view.Width + 2 * range.X, view.Height + 2 * range.Y);
        }
        return room;
    }

    /// <summary>
    /// Returns the part of the interface that an object belongs to, such as a window or a list of buttons. A menu opened over a
    /// window counts as another one.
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
