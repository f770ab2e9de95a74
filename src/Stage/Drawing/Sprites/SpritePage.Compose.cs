namespace Foothold.Stage;

/// <summary>Arranges pictures on pages that are as large as necessary.</summary>
sealed partial class SpritePage
{
    /// <summary>The maximum number of pixels per unit. The camera never gets closer than that.</summary>
    public const float Sharpest = 64;

    /// <summary>The maximum number of pixels per unit for shadows, which are soft.</summary>
    const float ShadowSharpness = 32;

    /// <summary>The size of a page in pixels: every graphics card supports this.</summary>
    const int MaxPageSize = 4096;

    /// <summary>The approximate height of a page for a single thing.</summary>
    const int BlockHeight = 400;

    /// <summary>How many units are left free for pictures that are added later.</summary>
    const float TallestThing = 8.5f;

    /// <summary>
    /// A low page for a single thing, as sharp as the field's pages. If none of those has room for it, it is used as a page of
    /// its own, with room for the next ones.
    /// </summary>
    public static SpritePage Compose(string folder, IReadOnlyCollection<Sprite> sprites, float sharpness = Sharpest) =>
        Compose(folder, [sprites], sharpness, 0, null, MaxPageSize / 2)[0];

    /// <summary>
    /// All pictures of a field, with some room for later additions: on one page if they fit at full sharpness, otherwise on
    /// two, as sharp as possible.
    /// </summary>
    public static SpritePage[] ComposeField(string folder, IReadOnlyCollection<Sprite> sprites, IProgress<float>? progress)
    {
        IReadOnlyCollection<Sprite>[] parts = Arrange(sprites, Sharpest, (int)(TallestThing * Sharpest), out _) is null
            ? Halves(sprites)
            : [sprites];
        return Compose(folder, parts, Sharpest, TallestThing, progress);
    }

    /// <param name="room">How many units to leave free at the bottom of each page.</param>
    /// <param name="more">The minimum width and the additional height in pixels, so that other pictures can be added later.</param>
    static SpritePage[] Compose(
        string folder,
        IReadOnlyCollection<Sprite>[] parts,
        float sharpness,
        float room,
        IProgress<float>? progress,
        int more = 0
    )
    {
        for (; ; sharpness *= 0.95f)
        {
            var left = (int)(room * sharpness);
            var arranged = parts
                .Select(part => (Places: Arrange(part, sharpness, left, out var packer, more), Shelves: packer))
                .TakeWhile(part => part.Places is not null)
                .ToArray();
            if (arranged.Length < parts.Length)
                continue;
            foreach (var (_, packer) in arranged)
                packer.Height = Math.Min(MaxPageSize, packer.UsedHeight + left + more);
            SpritePage[] pages =
            [
                .. arranged.Select(part => new SpritePage(
                    Empty(part.Shelves.Width, part.Shelves.Height),
                    sharpness,
                    part.Shelves,
                    part.Places!
                )),
            ];
            Copy(folder, pages, progress);
            return pages;
        }
    }

    /// <summary>The pictures of a thing stay together, and so does everything that was named together.</summary>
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

    /// <summary>Newly allocated memory is already transparent, and untouched pages cost neither time nor memory.</summary>
    static SKBitmap Empty(int width, int height) =>
        new(new SKImageInfo(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul), SKBitmapAllocFlags.ZeroPixels);

    static List<(Sprite, SKRectI, SKRectI)>? Arrange(
        IReadOnlyCollection<Sprite> sprites,
        float sharpness,
        int room,
        out ShelfPacker packer,
        int min = 0
    )
    {
        var sizes = new List<(int Index, bool Half, SKSizeI Size)>(sprites.Count * 2);
        foreach (var sprite in sprites)
        {
            var part = MathF.Min(1, (sprite.IsShadow ? MathF.Min(sharpness, ShadowSharpness) : sharpness) / sprite.PixelsPerUnit);
            var size = new SKSizeI((int)MathF.Ceiling(sprite.From.Width * part), (int)MathF.Ceiling(sprite.From.Height * part));
            var index = sizes.Count / 2;
            sizes.Add((index, false, size));
            sizes.Add((index, true, new((size.Width + 1) / 2, (size.Height + 1) / 2)));
        }
        var area = sizes.Sum(s => (s.Size.Width + 1d) * (s.Size.Height + 1));
        // New pictures arrive as a low block, which fits underneath the others
        var usual = room > 0 ? room / 2 + Math.Sqrt(room * room / 4 + area * 1.1) : area * 1.1 / BlockHeight;
        var width = Math.Min(MaxPageSize, Math.Max(Math.Max(min, sizes.Max(s => s.Size.Width) + 1), (int)usual));
        packer = new(width) { Height = MaxPageSize };
        var whole = new SKRectI[sprites.Count];
        var half = new SKRectI[sprites.Count];
        foreach (var (index, isHalf, size) in sizes.OrderByDescending(s => s.Size.Height).ThenByDescending(s => s.Size.Width))
        {
            if (packer.Add(size.Width, size.Height) is not { } corner)
                return null;
            (isHalf ? half : whole)[index] = SKRectI.Create(corner, size);
        }
        return packer.UsedHeight + room > MaxPageSize ? null : [.. sprites.Select((sprite, i) => (sprite, whole[i], half[i]))];
    }
}
