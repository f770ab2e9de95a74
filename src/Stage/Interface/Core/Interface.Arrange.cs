namespace Foothold.Stage;

/// <summary>Updates the layout. Only things that have changed since the last time are measured and placed again.</summary>
public sealed partial class Interface
{
    readonly List<Marker> markers = [];
    (Vector2 Screen, Language? Language) arrangedFor;

    /// <summary>Increases when the whole interface has to be measured again: for a new window size or language.</summary>
    internal int LayoutVersion { get; private set; }

    /// <summary>
    /// Whether something is about to appear for the first time, or in a new size. All new surfaces are then painted together.
    /// </summary>
    internal bool HasUnpaintedSurfaces { get; set; }

    internal void Add(Marker marker) => markers.Add(marker);

    internal void Remove(Marker marker) => markers.Remove(marker);

    /// <summary>Updates the layout. This happens at the end of each frame; call it to read sizes right after a change.</summary>
    public void Arrange()
    {
        if (arrangedFor != (world.ScreenSize, world.Language))
        {
            arrangedFor = (world.ScreenSize, world.Language);
            LayoutVersion++;
        }
        SortCanvases();
        foreach (var canvas in canvases)
        {
            var box = canvas.Object.Get<Box>()!;
            box.Put(Vector2.Zero, canvas.Size);
            Arrange(canvas.Object, box);
        }
    }

    /// <summary>Arranges everything after the last change of a frame, and moves the markers to what they mark.</summary>
    internal void Finish()
    {
        Arrange();
        if (markers.Count == 0 || world.CameraSystem.Cameras is not [{ Projection: var view }, ..])
            return;
        // Hundreds of bars share one parent
        SceneObject? parent = null;
        SKMatrix back = default;
        foreach (var marker in markers)
        {
            if (marker.Place is not { } place)
                continue;
            if (marker.Object.Parent != parent)
            {
                parent = marker.Object.Parent!;
                if (!Path(parent).TryInvert(out back))
                    back = default;
            }
            var pixel = view.ToPixels(place);
            marker.Put(back.MapPoint(pixel.X, pixel.Y));
        }
        Arrange();
    }

    /// <summary>An object's box, created if there is none.</summary>
    internal Box BoxOf(SceneObject one) => one.Get<Box>() ?? one.Add<Box>().Fill();

    void Arrange(SceneObject one, Box box)
    {
        if (box.ArrangedAt == box.Stamp)
            return;
        var size = new Vector2(box.Area.Width, box.Area.Height);
        var children = one.Children;
        var layout = one.Get<Layout>() is { IsLive: true } own ? own : null;
        layout?.Arrange(size);
        for (var i = 0; i < children.Count; i++)
        {
            if (!children[i].Active)
                continue;
            var inner = BoxOf(children[i]);
            if (inner.Canvas is not null)
                continue;
            if (layout is null || inner.IsFree)
                inner.Follow(size);
            Arrange(children[i], inner);
        }
        var components = one.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is Graphic { IsLive: true } graphic && graphic.PreparedSize != size)
            {
                graphic.PreparedSize = size;
                HasUnpaintedSurfaces = true;
            }
        box.ArrangedAt = box.Stamp;
    }
}
