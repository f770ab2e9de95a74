using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Sprites;

namespace Foothold.Workshop.Art.Fields;

/// <summary>Pictures that repeat without a seam: two waters that drift over each other below the coast, and a grain for close views.</summary>
public static class Tiles
{
    static readonly Vector3 sea = Tone.Shown("2f88a3"), deep = Tone.Shown("1f6a8c"), crest = Tone.Shown("7fd0c9");

    /// <summary>Deep water with a broad swell.</summary>
    public static Picture Swell() => Paint(768, at =>
    {
        // The noise is bent by itself, so that it doesn't show its grid
        var bent = at + new Vector2(Cloudy(at, 5, 7, 21), Cloudy(at, 5, 7, 31)) * 0.12f;
        return (Vector3.Lerp(deep, sea, 0.25f + 0.5f * Cloudy(bent, 9, 15, 8)) * (0.97f + 0.06f * Cloudy(bent, 22, 40, 9)), 1);
    });

    /// <summary>Thin lines of light on the waves.</summary>
    public static Picture Crests() => Paint(512, at =>
    {
        var line = MathF.Abs(Cloudy(at, 9, 14, 14) - 0.54f);
        return (crest, (0.36f * (1 - Noise.Ramp(0, 0.024f, line)) + 0.08f * Noise.Ramp(0.12f, 0, line)) * Noise.Ramp(0.36f, 0.6f, Cloudy(at, 4, 6, 40)));
    });

    public static Picture Grain() => Paint(512, at =>
    {
        var grain = 0.6f * Noise.Tiled(at, 128, 170, 3) + 0.4f * Noise.Tiled(at, 256, 256, 4) - 0.5f;
        return (grain > 0 ? Vector3.One : Vector3.Zero, 0.22f * MathF.Abs(grain));
    });

    static float Cloudy(Vector2 at, int across, int down, int seed) =>
        Noise.Tiled(at, across, down, seed) * 0.55f + Noise.Tiled(at, across * 2, down * 2, seed + 1) * 0.3f + Noise.Tiled(at, across * 4, down * 4, seed + 2) * 0.15f;

    /// <summary>The place runs from 0 to 1 in both directions.</summary>
    static Picture Paint(int size, Func<Vector2, (Vector3 Colour, float Cover)> colour)
    {
        var picture = new Picture(size, size, new uint[size * size], default);
        Parallel.For(0, size, y =>
        {
            for (var x = 0; x < size; x++)
            {
                var (shown, cover) = colour(new Vector2(x, y) / size);
                picture.Row(y)[x] = Tone.Pack(shown, cover);
            }
        });
        return picture;
    }
}
