namespace Foothold.Stage;

/// <summary>
/// A picture in memory, for runs without a display and for machines without GL. The frame is written down once and then
/// painted in strips by all cores; one core alone needs four times as long.
/// </summary>
public sealed class MemoryScreen : Screen, IThreadPoolWorkItem
{
    /// <summary>More than there are cores: the strips in the middle of a battle take longest.</summary>
    const int Strips = 16;
    readonly SKBitmap pixels;
    readonly SKSurface[] strips;
    readonly SKPictureRecorder recorder = new();
    readonly CountdownEvent painted = new(Strips);
    SKPicture? frame;
    int taken;

    public MemoryScreen(int width, int height)
    {
        pixels = new(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Premul));
        strips = new SKSurface[Strips];
        for (var i = 0; i < Strips; i++)
        {
            int top = height * i / Strips, rows = height * (i + 1) / Strips - top;
            strips[i] = SKSurface.Create(pixels.Info.WithSize(width, rows), pixels.GetPixels() + top * pixels.RowBytes, pixels.RowBytes);
            strips[i].Canvas.Translate(0, -top);
        }
    }

    public override int Width => pixels.Width;
    public override int Height => pixels.Height;
    internal SKBitmap Pixels => pixels;

    public override void Draw(Action<SKCanvas> paint)
    {
        paint(recorder.BeginRecording(new SKRect(0, 0, Width, Height), useRTree: true));
        frame = recorder.EndRecording();
        painted.Reset();
        Volatile.Write(ref taken, 0);
        for (var i = 1; i < Environment.ProcessorCount; i++) ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
        // This thread helps, so the picture gets done even while the others load a field
        PaintStrips();
        painted.Wait();
        frame.Dispose();
    }

    void IThreadPoolWorkItem.Execute() => PaintStrips();

    /// <summary>As long as there are any. Who comes too late finds none.</summary>
    void PaintStrips()
    {
        while (Interlocked.Increment(ref taken) is var strip && strip <= Strips)
        {
            strips[strip - 1].Canvas.DrawPicture(frame);
            painted.Signal();
        }
    }

    public override SKImage Keep(SKImage picture) => picture;

    public override SKImage Picture() => SKImage.FromBitmap(pixels);

    public override void Dispose()
    {
        foreach (var strip in strips) strip.Dispose();
        recorder.Dispose();
        painted.Dispose();
        pixels.Dispose();
    }
}
