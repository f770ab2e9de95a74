using System.Collections.Concurrent;

namespace Foothold.Stage;

/// <summary>Which pictures are in memory: those of the field that is shown, on one page as long as they fit.</summary>
public sealed partial class SpriteBook
{
    readonly Screen? screen;
    readonly List<SpritePage> pages = [];
    readonly HashSet<string> wanted = [];
    readonly ConcurrentQueue<(string Thing, SpritePage Page)> newcomers = [];
    readonly Sprite placeholder = new("", SKRectI.Create(64, 64), new(32, 56), 64, false);
    SpritePage? next;

    /// <summary>
    /// Fetches a picture that nobody prepared on another thread, and shows it some frames later. A run that must look the same
    /// each time leaves it off and waits.
    /// </summary>
    public bool InBackground { get; set; }

    /// <summary>
    /// Composes the page of the next field while the last one is still shown; the next scene change turns to it. Names are
    /// those of looks, of clips or of whole things ("u-rifleman" for all that a rifleman does).
    /// </summary>
    public Task Prepare(IEnumerable<string> names, IProgress<float>? progress = null)
    {
        var members = names.SelectMany(ThingsOf).Distinct().SelectMany(thing => things[thing]).ToArray();
        return Task.Run(() => Interlocked.Exchange(ref next, SpritePage.Compose(folder, members, room: 512, progress: progress))?.Dispose());
    }

    IEnumerable<string> ThingsOf(string name)
    {
        if (things.ContainsKey(name)) return [name];
        var found = clips.TryGetValue(name, out var clip) ? clip.Frames.SelectMany(frame => frame.Things) : this[name].Things;
        return found.Where(things.ContainsKey);
    }

    /// <summary>A new scene: what the last one needed is given back.</summary>
    internal void Turn()
    {
        foreach (var page in pages) page.Dispose();
        pages.Clear();
        wanted.Clear();
        if (Interlocked.Exchange(ref next, null) is { } prepared) Add(prepared);
    }

    /// <summary>Somebody wants to draw a picture that isn't in memory: its whole thing is fetched.</summary>
    internal void Fetch(Sprite sprite)
    {
        if (!wanted.Add(sprite.Thing)) return;
        var thing = sprite.Thing;
        var members = thing == "" ? [placeholder] : things[thing].ToArray();
        var finest = pages.Count > 0 ? pages[0].Finest : SpritePage.Sharpest;
        if (InBackground) Task.Run(() => newcomers.Enqueue((thing, SpritePage.Compose(folder, members, finest))));
        else Add(SpritePage.Compose(folder, members, finest));
    }

    /// <summary>One newcomer a frame, so that none of them is felt.</summary>
    internal void TakeIn()
    {
        if (!newcomers.TryDequeue(out var newcomer)) return;
        if (wanted.Contains(newcomer.Thing)) Add(newcomer.Page);
        else newcomer.Page.Dispose();
    }

    void Add(SpritePage page)
    {
        foreach (var there in pages)
            if (there.TakeIn(page)) return;
        page.Show(screen);
        pages.Add(page);
    }

    public void Dispose()
    {
        Interlocked.Exchange(ref next, null)?.Dispose();
        Turn();
        while (newcomers.TryDequeue(out var newcomer)) newcomer.Page.Dispose();
    }
}
