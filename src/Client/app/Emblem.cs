using SkiaSharp;

namespace Foothold.Client;

/// <summary>The game's sign: a brass shield with a star. It is the window's icon, too.</summary>
public static class Emblem
{
    static readonly Part[] Parts =
    [
        new(Shapes.Svg("M8 6h80v44c0 22-16 36-40 44c-24-8-40-22-40-44z"), Look.Brass),
        new(Shapes.Svg("M16 14h64v36c0 17-12 28-32 35c-20-7-32-18-32-35z"), Look.American.Flag),
        new(Shapes.Svg("M48 14h32v36c0 17-12 28-32 35z"), Look.American.FlagSide, Raised: false),
    ];

    public static void Draw(SKCanvas canvas, float x, float y, float size)
    {
        Icon.Draw(canvas, Parts, x, y, size);
        Icon.Draw(canvas, "star", x, y - size * 0.02f, size * 0.46f);
    }

    public static SKImage Picture(int size)
    {
        using var surface = SKSurface.Create(new SKImageInfo(size, size));
        Draw(surface.Canvas, size / 2f, size / 2f, size * 0.92f);
        return surface.Snapshot();
    }
}
