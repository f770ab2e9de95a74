namespace Foothold.Stage;

/// <summary>
/// A picture in memory, for runs without a display and for machines without GL. Each frame is recorded once and then painted
/// in strips by all cores; a single core would take four times as long. On a field, only the changed parts are repainted.
/// </summary>
public sealed class MemoryScreen : Screen, IThreadPoolWorkItem
{
    /// <summary>The number of strips. There are more than cores, because those in the middle of a battle take longest.</summary>
    const int Strips = 16;
    readonly SKBitmap pixels;
    readonly SKSurface[] strips;
    readonly SKPictureRecorder recorder = new();
    readonly CountdownEvent painted = new(Strips);

    /// <summary>The last picture of the field, without the interface.</summary>
    SKBitmap? kept;
    SKSurface[] keptStrips = [];
    readonly DirtyRegions regions = new();
    SKPicture? frame;
    SKPicture? field;
    int taken;

    public MemoryScreen(int width, int height)
    {
        pixels = new(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Premul));
        strips = Cut(pixels);
    }

    static SKSurface[] Cut(SKBitmap pixels)
    {
        var strips = new SKSurface[Strips];
        for (var i = 0; i < Strips; i++)
        {
            var (top, rows) = Strip(i, pixels.Height);
            strips[i] = SKSurface.Create(
                pixels.Info.WithSize(pixels.Width, rows),
                pixels.GetPixels() + top * pixels.RowBytes,
                pixels.RowBytes
            );
            strips[i].Canvas.Translate(0, -top);
        }
        return strips;
    }

    static (int Top, int Rows) Strip(int i, int height) => (height * i / Strips, height * (i + 1) / Strips - height * i / Strips);

    public override int Width => pixels.Width;
    public override int Height => pixels.Height;
    internal SKBitmap Pixels => pixels;

    public override void Draw(Action<SKCanvas> paint)
    {
        paint(Record());
        frame = recorder.EndRecording();
        PaintAll();
        frame.Dispose();
    }

    public override void Draw(World world)
    {
        if (kept is null)
        {
            kept = new(pixels.Info);
            keptStrips = Cut(kept);
        }
        world.DrawField(Record(), regions);
        field = recorder.EndRecording();
        world.Interface.Draw(Record());
        frame = recorder.EndRecording();
        PaintAll();
        frame.Dispose();
        field.Dispose();
        field = null;
    }

    SKCanvas Record() => recorder.BeginRecording(new SKRect(0, 0, Width, Height), useRTree: true);

    void PaintAll()
    {
        painted.Reset();
        Volatile.Write(ref taken, 0);
        for (var i = 1; i < Environment.ProcessorCount; i++)
            ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
        // This thread helps, so the picture is finished even while the others are loading a field
        PaintStrips();
        painted.Wait();
    }

    void IThreadPoolWorkItem.Execute() => PaintStrips();

    /// <summary>Paints strips until there are none left.</summary>
    void PaintStrips()
    {
        while (true)
        {
            var strip = Interlocked.Increment(ref taken) - 1;
            if (strip >= Strips)
                return;
            if (field is not null)
                PaintField(strip);
            strips[strip].Canvas.DrawPicture(frame);
            painted.Signal();
        }
    }

    void PaintField(int strip)
    {
        var canvas = keptStrips[strip].Canvas;
        var (top, rows) = Strip(strip, Height);
        foreach (var piece in regions.Changed)
        {
            if (piece.Top >= top + rows || piece.Bottom <= top)
                continue;
            canvas.Save();
            canvas.ClipRect(piece);
            canvas.DrawPicture(field);
            canvas.Restore();
        }
        var from = top * pixels.RowBytes;
        var length = rows * pixels.RowBytes;
        kept!.GetPixelSpan().Slice(from, length).CopyTo(pixels.GetPixelSpan().Slice(from, length));
    }

    public override SKImage Picture() => SKImage.FromBitmap(pixels);

    public override void Dispose()
    {
        foreach (var strip in strips.Concat(keptStrips))
            strip.Dispose();
        recorder.Dispose();
        painted.Dispose();
        pixels.Dispose();
        kept?.Dispose();
    }
}
