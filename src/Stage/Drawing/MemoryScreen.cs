namespace Foothold.Stage;

/// <summary>
/// A picture in memory, for runs without a display and for machines without GL. The frame is written down once and then
/// painted in strips by all cores; one core alone needs four times as long.
/// </summary>
public sealed class MemoryScreen : Screen
{
    const int Strips = 8;
    readonly SKBitmap pixels;
    readonly SKSurface[] strips;
    readonly SKPictureRecorder recorder = new();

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
        using var frame = recorder.EndRecording();
        Parallel.For(0, Strips, i => strips[i].Canvas.DrawPicture(frame));
    }

    public override SKImage Keep(SKImage picture) => picture;

    public override SKImage Picture() => SKImage.FromBitmap(pixels);

    public override void Dispose()
    {
        foreach (var strip in strips) strip.Dispose();
        recorder.Dispose();
        pixels.Dispose();
    }
}
