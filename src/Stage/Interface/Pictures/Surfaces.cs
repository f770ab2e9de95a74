namespace Foothold.Stage;

/// <summary>
/// All surfaces as pictures: painted once for each size, shared by equal parts, and thrown away when the window changes its
/// size or when there are too many.
/// </summary>
sealed class Surfaces(World world) : IDisposable
{
    const long Most = 192L << 20;

    /// <summary>A window that is being dragged to another size shows stretched pictures until it rests for this many frames.</summary>
    const int Rest = 4;

    readonly Dictionary<(Recipe, SKSizeI), Print> prints = [];
    readonly List<Print> missing = [];
    readonly HashSet<(Recipe, SKSize)> expected = [];
    bool isGathering;
    long bytes;
    int rested;
    float resting;

    /// <summary>Pixels for one unit on the pictures that there are now.</summary>
    public float Scale { get; private set; }

    /// <summary>Called once a picture. True if everything has to be painted anew.</summary>
    public bool Follow(float scale)
    {
        if (scale == Scale)
            return false;
        rested = scale == resting ? rested + 1 : 0;
        resting = scale;
        if (rested < Rest && prints.Count > 0)
            return false;
        Clear();
        Scale = scale;
        foreach (var (recipe, place) in expected)
            Begin(recipe, place);
        return true;
    }

    /// <summary>Null while the graphics tell what they need, and for a picture that is late.</summary>
    public Print? Find(Recipe recipe, SKSize place)
    {
        var size = InPixels(place);
        if (size.Width <= 0 || size.Height <= 0)
            return null;
        if (recipe.Last is not { } print || print.Owner != this || print.Size != size)
        {
            if (!prints.TryGetValue((recipe, size), out print))
            {
                print = Add(recipe, size);
                if (IsLate(recipe))
                    PaintAside(print);
                else
                    missing.Add(print);
            }
            recipe.Last = print;
        }
        print.Used = world.Clock.Frame;
        if (isGathering)
            return null;
        if (missing.Count > 0)
            Paint();
        if (IsLate(recipe) && print.Painting is { IsCompleted: false })
        {
            print.Comes = world.Clock.RealTime;
            return null;
        }
        print.WaitFor();
        return print;
    }

    bool IsLate(Recipe recipe) => recipe.MayBeLate && world.Sprites.IsWatched;

    /// <summary>
    /// Paints on other threads what will be needed soon: window cases, before anybody opens one. Other window sizes get theirs, too.
    /// </summary>
    public void Expect(Recipe recipe, SKSize place)
    {
        expected.Add((recipe, place));
        Begin(recipe, place);
    }

    /// <summary>The same for what will be seen once, in this window size.</summary>
    public void Begin(Recipe recipe, SKSize place)
    {
        if (Scale == 0 || prints.ContainsKey((recipe, InPixels(place))))
            return;
        PaintAside(Add(recipe, InPixels(place)));
    }

    /// <summary>Lets a picture name all surfaces that it will show, and paints those that are new with all cores.</summary>
    public void MakeReady(Action<SKCanvas> picture)
    {
        using var nowhere = new SKNoDrawCanvas((int)world.ScreenSize.X, (int)world.ScreenSize.Y);
        isGathering = true;
        picture(nowhere);
        isGathering = false;
        if (missing.Count > 0)
            Paint();
    }

    /// <summary>Lets a picture that nobody sees yet name its surfaces. Other threads paint them while the game goes on.</summary>
    public void Foresee(Action picture)
    {
        isGathering = true;
        picture();
        isGathering = false;
        foreach (var print in missing)
            PaintAside(print);
        missing.Clear();
    }

    SKSizeI InPixels(SKSize place) => new((int)MathF.Round(place.Width * Scale), (int)MathF.Round(place.Height * Scale));

    static void PaintAside(Print print) => print.Painting = Task.Run(() => Paint([print]));

    Print Add(Recipe recipe, SKSizeI size)
    {
        var print = new Print(recipe, size, Scale) { Owner = this, Used = world.Clock.Frame };
        prints.Add((recipe, size), print);
        bytes += print.Bytes;
        return print;
    }

    void Paint()
    {
        Paint(missing);
        missing.Clear();
        if (bytes > Most)
            Shrink();
    }

    static void Paint(List<Print> missing)
    {
        foreach (var print in missing)
            print.Prepare();
        if (missing.Count == 1 && missing[0].Strips == 1)
            missing[0].Paint(0);
        else
            Parallel.ForEach(
                missing.SelectMany(print => Enumerable.Range(0, print.Strips).Select(strip => (print, strip))),
                one => one.print.Paint(one.strip)
            );
        foreach (var print in missing)
            print.Finish();
    }

    /// <summary>Gives up what was not seen for the longest time.</summary>
    void Shrink()
    {
        foreach (var (key, print) in prints.Where(one => one.Value.Used < world.Clock.Frame - 1).OrderBy(one => one.Value.Used).ToArray())
        {
            if (bytes < Most * 3 / 4)
                return;
            prints.Remove(key);
            bytes -= print.Bytes;
            print.Dispose();
        }
    }

    void Clear()
    {
        missing.Clear();
        foreach (var print in prints.Values)
            print.Dispose();
        prints.Clear();
        bytes = 0;
    }

    public void Dispose() => Clear();
}
