namespace Foothold.Stage;

/// <summary>
/// All surfaces as pictures: painted once per size, shared by identical parts, and discarded when the window's size changes or
/// there are too many of them.
/// </summary>
sealed class Surfaces(World world) : IDisposable
{
    const long MaxBytes = 192L << 20;

    /// <summary>
    /// While a window is being resized, pictures are stretched; they are repainted once the size hasn't changed for this many
    /// frames.
    /// </summary>
    const int MinRestFrames = 4;

    readonly Dictionary<(Recipe, SKSizeI), CachedSurface> pictures = [];
    readonly List<CachedSurface> missing = [];
    readonly HashSet<(Recipe, SKSize)> expected = [];
    bool isGathering;
    long bytes;
    int unchangedFrames;
    float lastScale;

    /// <summary>The number of pixels per unit in the existing pictures.</summary>
    public float Scale { get; private set; }

    /// <summary>Adapts to the window's scale; called once per frame. Returns true if everything has to be repainted.</summary>
    public bool Follow(float scale)
    {
        if (scale == Scale)
            return false;
        unchangedFrames = scale == lastScale ? unchangedFrames + 1 : 0;
        lastScale = scale;
        if (unchangedFrames < MinRestFrames && pictures.Count > 0)
            return false;
        Clear();
        Scale = scale;
        foreach (var (recipe, place) in expected)
            Begin(recipe, place);
        return true;
    }

    /// <summary>
    /// Finds the picture of a surface. Returns null if it isn't ready, and while the graphics only report what they need.
    /// </summary>
    public CachedSurface? Find(Recipe recipe, SKSize place)
    {
        var size = InPixels(place);
        if (size.Width <= 0 || size.Height <= 0)
            return null;
        if (recipe.Last is not { } surface || surface.Owner != this || surface.Size != size)
        {
            if (!pictures.TryGetValue((recipe, size), out surface))
            {
                // What is only painted again in another size doesn't disappear in between
                var wasVisible = recipe.Last?.LastUsed >= world.Clock.Frame - 1;
                surface = Add(recipe, size);
                if (IsLate(recipe) && !wasVisible)
                    PaintInBackground(surface);
                else
                    missing.Add(surface);
            }
            recipe.Last = surface;
        }
        surface.LastUsed = world.Clock.Frame;
        if (isGathering)
            return null;
        if (missing.Count > 0)
            Paint();
        if (IsLate(recipe) && surface.Painting is { IsCompleted: false })
        {
            surface.FadesInFrom = world.Clock.RealTime;
            return null;
        }
        surface.WaitFor();
        return surface;
    }

    bool IsLate(Recipe recipe) => recipe.MayBeLate && world.Sprites.IsWatched;

    /// <summary>
    /// Paints a surface on other threads before it is needed, such as a window's frame, and again for each new scale.
    /// </summary>
    public void PaintAhead(Recipe recipe, SKSize place)
    {
        expected.Add((recipe, place));
        Begin(recipe, place);
    }

    /// <summary>Paints a surface for a single use, at this window size, on other threads.</summary>
    public void Begin(Recipe recipe, SKSize place)
    {
        if (Scale == 0 || pictures.ContainsKey((recipe, InPixels(place))))
            return;
        PaintInBackground(Add(recipe, InPixels(place)));
    }

    /// <summary>Lets a frame name all the surfaces it will show, and paints the new ones on all cores.</summary>
    public void MakeReady(Action<SKCanvas> picture)
    {
        using var nowhere = new SKNoDrawCanvas((int)world.ScreenSize.X, (int)world.ScreenSize.Y);
        isGathering = true;
        picture(nowhere);
        isGathering = false;
        if (missing.Count > 0)
            Paint();
    }

    /// <summary>
    /// Lets a hidden part of the interface name its surfaces. Other threads paint them while the game continues.
    /// </summary>
    public void PrepareHidden(Action picture)
    {
        isGathering = true;
        picture();
        isGathering = false;
        foreach (var surface in missing)
            PaintInBackground(surface);
        missing.Clear();
    }

    SKSizeI InPixels(SKSize place) => new((int)MathF.Round(place.Width * Scale), (int)MathF.Round(place.Height * Scale));

    static void PaintInBackground(CachedSurface surface) => surface.Painting = Task.Run(() => Paint([surface]));

    CachedSurface Add(Recipe recipe, SKSizeI size)
    {
        var surface = new CachedSurface(recipe, size, Scale) { Owner = this, LastUsed = world.Clock.Frame };
        pictures.Add((recipe, size), surface);
        bytes += surface.Bytes;
        return surface;
    }

    void Paint()
    {
        Paint(missing);
        missing.Clear();
        if (bytes > MaxBytes)
            Shrink();
    }

    static void Paint(List<CachedSurface> missing)
    {
        foreach (var surface in missing)
            surface.Prepare();
        if (missing.Count == 1 && missing[0].Strips == 1)
            missing[0].Paint(0);
        else
            Parallel.ForEach(
                missing.SelectMany(surface => Enumerable.Range(0, surface.Strips).Select(strip => (surface, strip))),
                one => one.surface.Paint(one.strip)
            );
        foreach (var surface in missing)
            surface.Finish();
    }

    /// <summary>Discards the pictures that haven't been used for the longest time.</summary>
    void Shrink()
    {
        foreach (
            var (key, surface) in pictures
                .Where(one => one.Value.LastUsed < world.Clock.Frame - 1)
                .OrderBy(one => one.Value.LastUsed)
                .ToArray()
        )
        {
            if (bytes < MaxBytes * 3 / 4)
                return;
            pictures.Remove(key);
            bytes -= surface.Bytes;
            surface.Dispose();
        }
    }

    void Clear()
    {
        missing.Clear();
        foreach (var surface in pictures.Values)
            surface.Dispose();
        pictures.Clear();
        bytes = 0;
    }

    public void Dispose() => Clear();
}
