namespace Foothold.Stage;

/// <summary>Finds a place for every picture, and makes pages that are as large as it takes.</summary>
sealed partial class SpritePage
{
    /// <summary>Pixels for one unit. Nobody looks closer.</summary>
    public const float Sharpest = 64;

    /// <summary>The same for shadows, which are soft.</summary>
    const float ShadowSharpness = 32;

    /// <summary>Pixels of a page's side: every graphics card can take so many.</summary>
    const int Largest = 4096;

    /// <summary>About how high the page of a single thing becomes.</summary>
    const int BlockHeight = 400;

    /// <summary>Units. So much is left free for whoever comes later.</summary>
    const float TallestThing = 8.5f;

    /// <summary>
    /// A low page for one thing, as sharp as the field's. If no other has room for it, it is shown as it is, and the next ones
    /// find room there.
    /// </summary>
    public static SpritePage Compose(string folder, IReadOnlyCollection<Sprite> sprites, float finest = Sharpest) =>
        Compose(folder, [sprites], finest, 0, null, Largest / 2)[0];

    /// <summary>
    /// All pictures of a field, with some room for newcomers: on one page if they fit there in full sharpness, or else on two, as
    /// sharp as they can be.
    /// </summary>
    public static SpritePage[] ComposeField(string folder, IReadOnlyCollection<Sprite> sprites, IProgress<float>? progress)
    {
        IReadOnlyCollection<Sprite>[] parts = Arrange(sprites, Sharpest, (int)(TallestThing * Sharpest), out _) is null
            ? Halves(sprites)
            : [sprites];
        return Compose(folder, parts, Sharpest, TallestThing, progress);
    }

    /// <param name="room">Units that are left free at the lower end of each page.</param>
    /// <param name="more">Pixels that it is wide at least, and so many more high: it may become a page for others, too.</param>
    static SpritePage[] Compose(
        string folder,
        IReadOnlyCollection<Sprite>[] parts,
        float finest,
        float room,
        IProgress<float>? progress,
        int more = 0
    )
    {
        for (; ; finest *= 0.95f)
        {
            var left = (int)(room * finest);
            var arranged = parts
                .Select(part => (Places: Arrange(part, finest, left, out var shelves, more), Shelves: shelves))
                .TakeWhile(part => part.Places is not null)
                .ToArray();
            if (arranged.Length < parts.Length)
                continue;
            foreach (var (_, shelves) in arranged)
                shelves.Height = Math.Min(Largest, shelves.Used + left + more);
            SpritePage[] pages =
            [
                .. arranged.Select(part => new SpritePage(
                    Empty(part.Shelves.Width, part.Shelves.Height),
                    finest,
                    part.Shelves,
                    part.Places!
                )),
            ];
            Copy(folder, pages, progress);
            return pages;
        }
    }

    /// <summary>A thing stays together, and so does what was named together.</summary>
    static IReadOnlyCollection<Sprite>[] Halves(IReadOnlyCollection<Sprite> sprites)
    {
        var things = sprites.GroupBy(sprite => sprite.Thing).ToArray();
        var left = sprites.Sum(Area) / 2;
        var count = 0;
        while (count < things.Length && things[count].Sum(Area) <= left)
        {
            left -= things[count].Sum(Area);
            count++;
        }
        return
        [
            [.. things.Take(count).SelectMany(thing => thing)],
            [.. things.Skip(count).SelectMany(thing => thing)],
        ];

        static long Area(Sprite sprite) => (long)sprite.From.Width * sprite.From.Height;
    }

    /// <summary>Fresh memory is transparent already, and what nothing is written to costs neither time nor memory.</summary>
    static SKBitmap Empty(int width, int height) =>
        new(new SKImageInfo(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul), SKBitmapAllocFlags.ZeroPixels);

    static List<(Sprite, SKRectI, SKRectI)>? Arrange(
        IReadOnlyCollection<Sprite> sprites,
        float finest,
        int room,
        out Shelves shelves,
        int least = 0
    )
    {
        var sizes = new List<(int Index, bool Half, SKSizeI Size)>(sprites.Count * 2);
        foreach (var sprite in sprites)
        {
            var part = MathF.Min(1, (sprite.IsShadow ? MathF.Min(finest, ShadowSharpness) : finest) / sprite.PixelsPerUnit);
            var size = new SKSizeI((int)MathF.Ceiling(sprite.From.Width * part), (int)MathF.Ceiling(sprite.From.Height * part));
            var index = sizes.Count / 2;
            sizes.Add((index, false, size));
            sizes.Add((index, true, new((size.Width + 1) / 2, (size.Height + 1) / 2)));
        }
        var area = sizes.Sum(s => (s.Size.Width + 1d) * (s.Size.Height + 1));
        // A newcomer comes as a low block, which finds its place below the others
        var usual = room > 0 ? room / 2 + Math.Sqrt(room * room / 4 + area * 1.1) : area * 1.1 / BlockHeight;
        var width = Math.Min(Largest, Math.Max(Math.Max(least, sizes.Max(s => s.Size.Width) + 1), (int)usual));
        shelves = new(width) { Height = Largest };
        var whole = new SKRectI[sprites.Count];
        var half = new SKRectI[sprites.Count];
        foreach (var (index, isHalf, size) in sizes.OrderByDescending(s => s.Size.Height).ThenByDescending(s => s.Size.Width))
        {
            if (shelves.Add(size.Width, size.Height) is not { } corner)
                return null;
            (isHalf ? half : whole)[index] = SKRectI.Create(corner, size);
        }
        return shelves.Used + room > Largest ? null : [.. sprites.Select((sprite, i) => (sprite, whole[i], half[i]))];
    }
}
