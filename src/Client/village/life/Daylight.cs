using SkiaSharp;

namespace Foothold.Client;

/// <summary>The light over the whole field, which changes too slowly for anyone to notice.</summary>
public sealed class Daylight : Component
{
    const double DaySeconds = 600;

    /// <summary>The light in the morning, at noon, in the evening and at dusk.</summary>
    static readonly SKColorF[] lights =
    [
        new SKColor(255, 205, 110, 14),
        new SKColor(255, 240, 200, 0),
        new SKColor(255, 140, 40, 18),
        new SKColor(16, 34, 110, 26),
    ];

    GroundMark veil = null!;

    protected override void OnStarted() => veil = Object.Require<GroundMark>();

    protected override void OnFrame()
    {
        var at = Clock.Time / DaySeconds * lights.Length;
        var from = lights[(int)at % lights.Length];
        var to = lights[((int)at + 1) % lights.Length];
        var part = (float)(at % 1);
        veil.Fill = (SKColor)
            new SKColorF(
                float.Lerp(from.Red, to.Red, part),
                float.Lerp(from.Green, to.Green, part),
                float.Lerp(from.Blue, to.Blue, part),
                float.Lerp(from.Alpha, to.Alpha, part)
            );
    }
}
