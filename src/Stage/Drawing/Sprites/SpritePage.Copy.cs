namespace Foothold.Stage;

/// <summary>Copies the pictures from their files to their places.</summary>
sealed partial class SpritePage
{
    static void Copy(string folder, SpritePage[] pages, IProgress<float>? progress)
    {
        var done = 0;
        var count = pages.Sum(page => page.places.Count);
        // The other half of the cores is painting the loading screen
        var half = new ParallelOptions { MaxDegreeOfParallelism = (Environment.ProcessorCount + 1) / 2 };
        // Each thread has its own canvas on the same memory, and their areas don't overlap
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
            else
                sprite.Silhouette ??= new(file, sprite.From);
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

    /// <summary>A placeholder for a missing picture.</summary>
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
