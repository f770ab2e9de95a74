namespace Foothold.Stage;

/// <summary>Where everything stands. Only what changed since the last time is measured and placed again.</summary>
public sealed partial class Interface
{
    readonly List<Marker> markers = [];
    readonly List<Graphic> newcomers = [];
    (Vector2 Screen, float Scale, Language? Language) arrangedFor;

    /// <summary>Grows when the whole interface has to be measured anew: for another window or another language.</summary>
    internal int Upheavals { get; private set; }

    internal void Add(Marker marker) => markers.Add(marker);
    internal void Remove(Marker marker) => markers.Remove(marker);

    /// <summary>Gives every part its place. It happens at the end of each frame; call it to read sizes right after a change.</summary>
    public void Arrange()
    {
        if (arrangedFor != (world.ScreenSize, Surfaces.Scale, world.Language))
        {
            arrangedFor = (world.ScreenSize, Surfaces.Scale, world.Language);
            Upheavals++;
        }
        SortCanvases();
        foreach (var canvas in canvases)
        {
            var box = canvas.Object.Get<Box>()!;
            box.Put(Vector2.Zero, canvas.Size);
            Arrange(canvas.Object, box);
        }
    }

    /// <summary>The end of a frame: all pictures that it needs for the first time are painted together.</summary>
    internal void Finish()
    {
        Surfaces.Follow(Scale);
        Arrange();
        foreach (var marker in markers) marker.Follow();
        if (markers.Count > 0) Arrange();
        if (newcomers.Count > 0) Surfaces.MakeReady(newcomers, painter);
        newcomers.Clear();
    }

    /// <summary>An object's box; it gets one if it has none.</summary>
    internal Box BoxOf(SceneObject one) => one.Get<Box>() ?? one.Add<Box>().Fill();

    void Arrange(SceneObject one, Box box)
    {
        if (box.ArrangedAt == box.Stamp) return;
        var (size, children) = (new Vector2(box.Area.Width, box.Area.Height), one.Children);
        var layout = one.Get<Layout>() is { IsLive: true } own ? own : null;
        layout?.Arrange(size);
        for (var i = 0; i < children.Count; i++)
        {
            if (!children[i].Active) continue;
            var inner = BoxOf(children[i]);
            if (inner.Canvas is not null) continue;
            if (layout is null || inner.IsFree) inner.Follow(size);
            Arrange(children[i], inner);
        }
        Welcome(one.Components, new(size.X * Surfaces.Scale, size.Y * Surfaces.Scale));
        box.ArrangedAt = box.Stamp;
    }

    /// <summary>Notes down the graphics that were never seen at this size.</summary>
    void Welcome(IReadOnlyList<Component> components, SKSize pixels)
    {
        for (var i = 0; i < components.Count; i++)
            if (components[i] is Graphic { IsLive: true } graphic && graphic.Ready != pixels)
            {
                graphic.Ready = pixels;
                newcomers.Add(graphic);
            }
    }
}
