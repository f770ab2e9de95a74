using System.Collections.Concurrent;

namespace Foothold.Stage;

/// <summary>Which pictures are loaded: those of the current field, on one page if they fit, otherwise on two.</summary>
public sealed partial class SpriteBook
{
    readonly Screen? screen;
    readonly List<SpritePage> pages = [];
    readonly HashSet<string> wanted = [];
    readonly ConcurrentQueue<(string Thing, SpritePage Page)> newcomers = [];
    readonly Sprite placeholder = new("", SKRectI.Create(64, 64), new(32, 56), 64, false);
    Lazy<SpritePage[]>? prepared;
    Lazy<SpritePage[]>? next;

    /// <summary>
    /// Whether a player is watching. Pictures are then loaded in the background; otherwise the game waits for them.
    /// </summary>
    internal bool IsWatched => screen is not null;

    /// <summary>
    /// Composes the pages of the next field while the last one is still visible; the next change of scene switches to them. A
    /// picture includes its shadow and its moving parts; the name of a thing includes all its pictures: "u-rifleman" covers
    /// everything a rifleman does. Pictures that weren't named are loaded when first drawn.
    /// </summary>
    public Task Prepare(IEnumerable<string> names, IProgress<float>? progress = null)
    {
        var members = names.SelectMany(Named).Distinct().ToArray();
        if (members.Length == 0)
            return Task.CompletedTask;
        var page = next = new(() => SpritePage.ComposeField(folder, members, progress));
        return IsWatched ? Task.Run(() => page.Value) : Task.CompletedTask;
    }

    IEnumerable<Sprite> Named(string name)
    {
        if (sets.TryGetValue(name, out var picture))
            return picture.Sprites;
        if (clips.TryGetValue(name, out var clip))
            return clip.Frames.SelectMany(frame => frame.Sprites);
        return things.GetValueOrDefault(name, []);
    }

    /// <summary>Starts to load the field's pages, which will be needed in a moment.</summary>
    internal void StartLoading()
    {
        if (prepared is { IsValueCreated: false } page)
            Task.Run(() => page.Value);
    }

    /// <summary>Releases the pages that only the last scene needed.</summary>
    internal void ChangeScene()
    {
        foreach (var page in pages)
            page.Dispose();
        pages.Clear();
        wanted.Clear();
        if (prepared is { IsValueCreated: true })
            foreach (var page in prepared.Value)
                page.Dispose();
        prepared = next;
        next = null;
    }

    /// <summary>
    /// A picture that isn't loaded is about to be drawn: opens the field's pages, or loads everything belonging to its thing.
    /// </summary>
    internal void Fetch(Sprite sprite)
    {
        if (prepared is not null)
        {
            pages.AddRange(prepared.Value);
            foreach (var page in prepared.Value)
                page.Show(screen);
            prepared = null;
        }
        if (sprite.Page is not null || !wanted.Add(sprite.Thing))
            return;
        var thing = sprite.Thing;
        var members = thing == "" ? [placeholder] : things[thing].ToArray();
        var sharpness = pages.Count > 0 ? pages[0].Sharpness : SpritePage.Sharpest;
        if (IsWatched)
            Task.Run(() => newcomers.Enqueue((thing, SpritePage.Compose(folder, members, sharpness))));
        else
            Add(SpritePage.Compose(folder, members, sharpness));
    }

    /// <summary>Adds one new page per frame, so that none of them causes a stutter.</summary>
    internal void AddNextPage()
    {
        if (!newcomers.TryDequeue(out var newcomer))
            return;
        if (wanted.Contains(newcomer.Thing))
            Add(newcomer.Page);
        else
            newcomer.Page.Dispose();
    }

    void Add(SpritePage newcomer)
    {
        foreach (var page in pages)
            if (page.TryAdd(newcomer))
                return;
        pages.Add(newcomer);
        newcomer.Show(screen);
    }

    public void Dispose()
    {
        ChangeScene();
        ChangeScene();
        while (newcomers.TryDequeue(out var newcomer))
            newcomer.Page.Dispose();
    }
}
