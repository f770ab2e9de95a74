namespace Foothold.Stage;

/// <summary>All cameras of a world, and everything visible that they may show.</summary>
sealed class CameraSystem(World world) : IDisposable
{
    /// <summary>The cameras. Their pictures are drawn on top of each other, in the order in which they were added.</summary>
    readonly List<Camera> cameras = [];

    /// <summary>
    /// All visuals, in the order in which they were added. Removed ones leave a gap: in a battle hundreds come and go every
    /// second.
    /// </summary>
    readonly List<Visual?> visuals = [];
    int gaps;
    readonly Painting painting = new(world);

    public IReadOnlyList<Camera> Cameras => cameras;

    public void Add(Visual visual)
    {
        if (gaps > 100 && gaps > visuals.Count / 2)
            RemoveGaps();
        visual.Index = visuals.Count;
        visuals.Add(visual);
    }

    public void Remove(Visual visual)
    {
        if (visual.Index < 0)
            return;
        visuals[visual.Index] = null;
        visual.Index = -1;
        gaps++;
    }

    /// <summary>Removes the gaps from the list of visuals.</summary>
    void RemoveGaps()
    {
        var kept = 0;
        for (var i = 0; i < visuals.Count; i++)
        {
            if (visuals[i] is not { } visual)
                continue;
            visual.Index = kept;
            visuals[kept++] = visual;
        }
        visuals.RemoveRange(kept, visuals.Count - kept);
        gaps = 0;
    }

    public void Add(Camera camera) => cameras.Add(camera);

    public void Remove(Camera camera) => cameras.Remove(camera);

    public void Draw(SKCanvas canvas, DirtyRegions? regions = null)
    {
        world.Sprites.AddNextPage();
        painting.DirtyRegions = regions;
        regions?.Begin(world.ScreenSize, world.Background);
        foreach (var camera in cameras)
        {
            var part = camera.Pixels;
            var frame = SKRect.Create(part.X, world.ScreenSize.Y - part.Top, part.Width, part.Height);
            painting.Begin(camera.Projection.OnWholePixels(), frame);
            regions?.Add(frame, 0);
            foreach (var visual in visuals)
                if (visual is not null && (camera.Layers >> visual.Object.Layer & 1) != 0)
                    visual.Show(painting);
            canvas.Save();
            canvas.ClipRect(frame);
            painting.Finish(canvas);
            canvas.Restore();
        }
        regions?.End();
    }

    /// <summary>
    /// Draws one object on its own and from the front, on a canvas of the interface that has already been scaled.
    /// </summary>
    public void Draw(SKCanvas canvas, SceneObject one, Vector2 middle, float unit, float scale)
    {
        painting.Begin(new(one.Position, Quaternion.Identity, middle, unit), canvas.LocalClipBounds, one, scale);
        foreach (var component in one.Components)
            if (component is Visual { IsLive: true } visual)
                visual.Show(painting);
        painting.Finish(canvas);
    }

    public void Dispose() => painting.Dispose();
}
