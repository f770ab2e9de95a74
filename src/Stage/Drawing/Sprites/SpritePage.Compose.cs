namespace Foothold.Stage;

sealed partial class SpritePage
{
    public const float Sharpest = 64;
    const int Largest = 4096;
    const int BlockHeight = 400;
    const float ShadowSharpness = 32;
    const float TallestThing = 8.5f;

    /// <summary>
    /// A low page for one thing, as sharp as the field's. If no other has room for
    /// it, it is shown as it is, and the next ones find room there.
    /// </summary>
    public static SpritePage Compose(string folder, IReadOnlyCollection<Sprite> sprites, float finest = Sharpest) =>
        Compose(folder, [sprites], finest, 0, null, Largest / 2)[0];

    /// <summary>
    /// All pictures of a field, with some room for newcomers: on one page if they fit there in full sharpness, or else on two, as sharp
    /// as they can be.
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

    static void Copy(string folder, SpritePage[] pages, IProgress<float>? progress)
    {
        var done = 0;
        var count = pages.Sum(page => page.places.Count);
        // The other half of the cores paints the loading screen
        var half = new ParallelOptions { MaxDegreeOfParallelism = (Environment.ProcessorCount + 1) / 2 };
        // Each thread has its own canvas on the same memory, and nobody's places overlap
        Parallel.ForEach(
            pages.SelectMany(page => page.places.GroupBy(place => place.Sprite.Thing).Select(thing => (page.memory, thing))),
            half,
            one =>
            {
                var (memory, thing) = one;
                using var file = thing.Key == "" ? Unknown() : Read(Path.Combine(folder, $"{thing.Key}.png"));
                if (file is null)
                    Log.Error($"The pictures of {thing.Key} can't be read.");
                else
                    Copy(file, memory!, thing);
                progress?.Report((float)Interlocked.Add(ref done, thing.Count()) / count);
            }
        );
    }

    static void Copy(SKBitmap file, SKBitmap memory, IEnumerable<(Sprite Sprite, SKRectI Whole, SKRectI Half)> places)
    {
        using var from = SKImage.FromPixels(file.PeekPixels());
        using var page = SKImage.FromPixels(memory.PeekPixels());
        using var surface = On(memory);
        using var paint = new SKPaint();
        using var white = new SKPaint { Color = SKColors.White };
        foreach (var (sprite, whole, half) in places)
        {
            if (sprite.IsShadow)
                surface.Canvas.DrawRect(whole, white);
            surface.Canvas.DrawImage(
                from,
                sprite.From,
                whole,
                whole.Size == sprite.From.Size ? SKSamplingOptions.Default : new(SKCubicResampler.Mitchell),
                paint
            );
            surface.Canvas.DrawImage(page, whole, half, new(SKFilterMode.Linear), paint);
        }
    }

    public static SKBitmap? Read(string path)
    {
        using var codec = SKCodec.Create(path);
        return codec is null
            ? null
            : SKBitmap.Decode(
                codec,
                new SKImageInfo(codec.Info.Width, codec.Info.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul)
            );
    }

    /// <summary>A sign for a picture that nobody made.</summary>
    static SKBitmap Unknown()
    {
        var picture = new SKBitmap(new SKImageInfo(64, 64, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        using var plate = new SKPaint { Color = new(0x8a, 0x8f, 0x94), IsAntialias = true };
        using var pen = new SKPaint
        {
            Color = SKColors.White,
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 7,
            StrokeCap = SKStrokeCap.Round,
        };
        canvas.Clear();
        canvas.DrawRoundRect(2, 2, 60, 60, 10, 10, plate);
        using var hook = new SKPathBuilder();
        hook.AddArc(SKRect.Create(21, 12, 22, 22), 180, 225);
        hook.QuadTo(32, 36, 32, 42);
        using var line = hook.Detach();
        canvas.DrawPath(line, pen);
        canvas.DrawPoint(32, 53, pen);
        return picture;
    }
}
