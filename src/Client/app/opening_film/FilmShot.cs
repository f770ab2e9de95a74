using SkiaSharp;

namespace Foothold.Client;

/// <summary>
/// One shot of a film: a workshop scene and how the camera moves over it. Times are in seconds of the film, positions are fractions
/// of the picture's width and height.
/// </summary>
sealed record FilmShot(string Scene, float Begin, params FilmView[] Path)
{
    /// <summary>How long the cross-fade from the previous shot takes.</summary>
    public float Dissolve { get; init; }

    /// <summary>How long the shot takes to appear from black.</summary>
    public float FadeFromBlack { get; init; }

    /// <summary>How the foreground moves on its own, by seconds since the shot began.</summary>
    public Func<float, ForegroundMove> MoveForeground { get; init; } = _ => default;

    /// <summary>How much farther the foreground moves than the background. At 1 they move together.</summary>
    public float Nearness { get; init; } = 1.22f;

    /// <summary>The foreground isn't drawn below this line: it is under water.</summary>
    public float Waterline { get; init; } = 2;

    /// <summary>A second painting of the same scene, which gradually replaces the first during <see cref="LaterTime"/>.</summary>
    public string? Later { get; init; }
    public (float From, float To) LaterTime { get; init; }

    public FilmEffect[] Effects { get; init; } = [];

    /// <summary>The colour to which the light changes during <see cref="LightTime"/>.</summary>
    public SKColor Light { get; init; } = SKColors.White;
    public (float From, float To) LightTime { get; init; }

    /// <summary>The times of heavy hits, when the picture shakes and lights up.</summary>
    public float[] Shocks { get; init; } = [];

    /// <summary>The part of the picture where the water glitters.</summary>
    public SKRect Glitter { get; init; }

    /// <summary>The height at which mist drifts by, and how thick it is.</summary>
    public (float Height, float Alpha) Mist { get; init; }

    public int Gulls { get; init; }

    /// <summary>What the camera shows at a time of the film.</summary>
    public FilmView ViewAt(float time)
    {
        var i = 0;
        while (i + 2 < Path.Length && time >= Path[i + 1].Time)
            i++;
        var a = Path[i];
        var b = Path[i + 1];
        var part = Math.Clamp((time - a.Time) / (b.Time - a.Time), 0, 1);
        // Between two views the camera moves evenly; if there are more, it slows down at each of them
        if (Path.Length > 2)
            part = Ease.InOutQuad.At(part);
        return new(time, float.Lerp(a.X, b.X, part), float.Lerp(a.Y, b.Y, part), float.Lerp(a.Width, b.Width, part));
    }
}
