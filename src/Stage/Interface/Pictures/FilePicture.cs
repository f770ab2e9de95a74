namespace Foothold.Stage;

/// <summary>A picture made by the workshop: a whole file, or part of one.</summary>
sealed record FilePicture(string Path, SKRectI From) : Picture(new SKSize(From.Width, From.Height))
{
    /// <summary>
    /// The files being read. Several threads paint a large surface at once, and one of them reads the file for all.
    /// </summary>
    static readonly Dictionary<string, (Lazy<SKImage?> File, int Readers)> open = [];

    public override void Paint(SKCanvas canvas, SKRect area)
    {
        Lazy<SKImage?> file;
        lock (open)
        {
            var (known, readers) = open.GetValueOrDefault(Path);
            file = known ?? new(Read);
            open[Path] = (file, readers + 1);
        }
        if (file.Value is { } picture)
            canvas.DrawImage(picture, From, area, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        lock (open)
        {
            var readers = open[Path].Readers - 1;
            if (readers > 0)
                open[Path] = (file, readers);
            else if (open.Remove(Path))
                file.Value?.Dispose();
        }
    }

    SKImage? Read()
    {
        using var file = SKImage.FromEncodedData(Path);
        if (file is null)
            Log.Error($"The picture {Path} can't be read.");
        return file?.ToRasterImage(ensurePixelData: true);
    }
}
