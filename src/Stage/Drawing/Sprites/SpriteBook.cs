using System.Globalization;

namespace Foothold.Stage;

/// <summary>
/// All pictures made by the workshop, by name: <c>world.Sprites["gold-mine"]</c>. Look a name up once and keep the result. The
/// pixels are loaded when a field needs them.
/// </summary>
public sealed partial class SpriteBook : IDisposable
{
    readonly string folder = "";
    readonly Dictionary<string, List<Sprite>> things = [];
    readonly Dictionary<string, SpriteSet> sets = [];
    readonly Dictionary<string, SpriteClip> clips = [];

    /// <summary>Names that were requested but don't exist. Everything else is immutable, so any thread may read it.</summary>
    readonly Dictionary<string, SpriteSet> missing = [];

    /// <summary>An empty book: every name gives the placeholder.</summary>
    public SpriteBook() { }

    /// <summary>
    /// Reads the indexes in a folder "sprites". With a window's screen, pictures are prepared in the background; without one
    /// they are only loaded when somebody wants to see them.
    /// </summary>
    public SpriteBook(string folder, Screen? screen = null)
    {
        this.folder = folder;
        this.screen = screen;
        // The sides of things and the frames of effects, by number
        var loose = new Dictionary<string, SortedList<int, Sprite>>();
        // One picture may have several names: things that only differ in paint cast the same shadow
        var known = new Dictionary<string, Sprite>();
        foreach (var line in File.ReadLines(Path.Combine(folder, "index.tsv")))
        {
            var halves = line.Split('\t', 2);
            var (name, number) = Part(halves[0]);
            var place = halves[1];
            if (!known.TryGetValue(place, out var sprite))
            {
                sprite = Add(name, place.Split('\t'));
                known.Add(place, sprite);
            }
            if (!loose.TryGetValue(name, out var parts))
            {
                parts = [];
                loose.Add(name, parts);
            }
            parts[number] = sprite;
        }
        foreach (var cells in Lines("clips.tsv"))
            clips[cells[0]] = new(cells[0], Frames(cells[0], Whole(cells[1]), loose), Number(cells[2]), cells[3] == "loop");
        foreach (var name in loose.Keys)
            Gather(name, loose);
        foreach (var cells in Lines("sockets.tsv"))
        {
            var (name, heading) = Part(cells[0]);
            sets.GetValueOrDefault(name)?.AddSocket(cells[1], heading, new(Number(cells[2]), -Number(cells[3])));
        }
        foreach (var cells in Lines("moves.tsv"))
            sets[cells[0]].MovingParts.Add((clips[cells[1]], new(Number(cells[2]), -Number(cells[3]))));
    }

    public SpriteSet this[string name] => sets.TryGetValue(name, out var picture) ? picture : Missing(name);

    public IEnumerable<SpriteSet> Sets => sets.Values;
    public IEnumerable<SpriteClip> Clips => clips.Values;

    public bool Has(string name) => sets.ContainsKey(name) || clips.ContainsKey(name);

    /// <summary>
    /// Whether a sprite covers a point, in units from its anchor; y points up. The placeholder, and a picture that is still being
    /// loaded in the background, cover their whole area.
    /// </summary>
    internal bool Covers(Sprite sprite, Vector2 at)
    {
        if (!sprite.Reach.Contains(at.X, -at.Y))
            return false;
        if (sprite.Silhouette is null && !IsWatched)
            Trace(sprite.Thing);
        var x = (at.X - sprite.Reach.Left) * sprite.PixelsPerUnit;
        var y = (-at.Y - sprite.Reach.Top) * sprite.PixelsPerUnit;
        return sprite.Silhouette?.Covers((int)x, (int)y) != false;
    }

    /// <summary>
    /// Reads the outlines of a thing's pictures, if they aren't known because nobody has looked at them yet. The placeholder has
    /// none.
    /// </summary>
    void Trace(string thing)
    {
        if (thing == "" || SpritePage.Read(Path.Combine(folder, $"{thing}.png")) is not { } file)
            return;
        using (file)
            foreach (var sprite in things[thing])
                sprite.Silhouette = new(file, sprite.From);
    }

    /// <summary>A single picture from its file, for the interface; null if there is none.</summary>
    public Picture? Still(string name) =>
        sets.TryGetValue(name, out var set) && set.At(0, out _) is { Thing: not "" } sprite
            ? new FilePicture(Path.Combine(folder, $"{sprite.Thing}.png"), sprite.From)
            {
                Pivot = new(-sprite.Reach.Left / sprite.Reach.Width, sprite.Reach.Bottom / sprite.Reach.Height),
                PixelsPerUnit = sprite.PixelsPerUnit,
            }
            : null;

    /// <summary>An effect as the workshop painted it.</summary>
    public SpriteClip Clip(string name) => clips.TryGetValue(name, out var clip) ? clip : new(name, [Missing(name)], 1);

    /// <summary>
    /// An animation whose frames are separate pictures: "u-rifleman-walk" plays "u-rifleman-walk-0" and all that follow.
    /// </summary>
    public SpriteClip Steps(string name, float perSecond, bool loops = true)
    {
        var steps = new List<SpriteSet>();
        while (sets.TryGetValue($"{name}-{steps.Count}", out var step))
            steps.Add(step);
        if (steps.Count == 0)
            steps.Add(this[name]);
        return new(name, steps, steps.Count / perSecond, loops);
    }

    Sprite Add(string name, string[] place)
    {
        var thing = place[0];
        float[] n = [.. place.Skip(1).Select(Number)];
        var sprite = new Sprite(
            thing,
            SKRectI.Create((int)n[0], (int)n[1], (int)n[2], (int)n[3]),
            new(n[4], n[5]),
            n[6],
            name.EndsWith("-shadow", StringComparison.Ordinal)
        );
        if (!things.TryGetValue(thing, out var all))
        {
            all = [];
            things.Add(thing, all);
        }
        all.Add(sprite);
        return sprite;
    }

    /// <summary>Takes the frames of an effect. Some of them may be missing, or consist only of glow.</summary>
    static SpriteSet[] Frames(string clip, int count, Dictionary<string, SortedList<int, Sprite>> loose)
    {
        loose.Remove(clip, out var frames);
        loose.Remove($"{clip}-glow", out var glows);
        return [.. Enumerable.Range(0, count).Select(i => new SpriteSet(clip, Frame(frames, i), glow: new(clip, Frame(glows, i))))];

        static Sprite[] Frame(SortedList<int, Sprite>? all, int number) => all?.TryGetValue(number, out var one) == true ? [one] : [];
    }

    /// <summary>Combines all views of a thing with its shadow and its glow.</summary>
    SpriteSet? Gather(string name, Dictionary<string, SortedList<int, Sprite>> loose)
    {
        if (sets.TryGetValue(name, out var known))
            return known;
        if (!loose.TryGetValue(name, out var sides))
            return null;
        var set = new SpriteSet(name, [.. sides.Values], Gather($"{name}-shadow", loose), Gather($"{name}-glow", loose));
        sets.Add(name, set);
        return set;
    }

    /// <summary>Returns the placeholder, and logs it once.</summary>
    SpriteSet Missing(string name)
    {
        if (missing.TryGetValue(name, out var known))
            return known;
        if (folder.Length > 0)
            Log.Error($"There is no picture {name}.");
        return missing[name] = new(name, [placeholder]);
    }

    IEnumerable<string[]> Lines(string file) => File.ReadLines(Path.Combine(folder, file)).Select(line => line.Split('\t'));

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    static int Whole(ReadOnlySpan<char> text) => int.Parse(text, CultureInfo.InvariantCulture);

    static (string Name, int Number) Part(string name)
    {
        var at = name.IndexOf('@');
        return at < 0 ? (name, 0) : (name[..at], Whole(name.AsSpan(at + 1)));
    }
}
