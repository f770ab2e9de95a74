using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Sprites;

namespace Foothold.Workshop.Art.Fields;

/// <summary>
/// Pictures that repeat without a seam: two waters that drift over each other below the coast, and a grain for close views.
/// </summary>
public static class Tiles
{
    static readonly Vector3 sea = Tone.Shown("3a97ad");
    static readonly Vector3 deep = Tone.Shown("2a7f9c");
    static readonly Vector3 crest = Tone.Shown("c4f0e8");

    /// <summary>Deep water with a broad swell.</summary>
    public static Picture Swell() =>
        Paint(
            768,
            at =>
            {
                // The noise is distorted by itself, so that its grid doesn't show
                var bent = at + new Vector2(Cloudy(at, 5, 7, 21), Cloudy(at, 5, 7, 31)) * 0.12f;
                return (Vector3.Lerp(deep, sea, 0.25f + 0.5f * Cloudy(bent, 9, 15, 8)) * (0.97f + 0.06f * Cloudy(bent, 22, 40, 9)), 1);
            }
        );

    /// <summary>Light focused by the waves: a soft net with many holes.</summary>
    public static Picture Crests() =>
        Paint(
            1024,
            at =>
            {
                var bent = at + (new Vector2(Noise.Tiled(at, 13, 20, 21), Noise.Tiled(at, 13, 20, 31)) - new Vector2(0.5f)) * 0.085f;
                var edge = Edge(bent, 10, 21);
                var torn = Noise.Ramp(0.42f, 0.7f, 0.7f * Noise.Tiled(at, 5, 8, 40) + 0.3f * Noise.Tiled(at, 13, 19, 41));
                return (crest, (0.5f * (1 - Noise.Ramp(0.02f, 0.15f, edge)) + 0.12f * Noise.Ramp(0.4f, 0, edge)) * torn);
            }
        );

    /// <summary>The distance of a place from the border between two cells of a random pattern.</summary>
    static float Edge(Vector2 at, int across, int down)
    {
        float x = at.X * across;
        float y = at.Y * down;
        float nearest = 9;
        float next = 9;
        int column = (int)MathF.Floor(x);
        int row = (int)MathF.Floor(y);
        for (var i = column - 1; i <= column + 1; i++)
        for (var j = row - 1; j <= row + 1; j++)
        {
            int u = (i + across) % across;
            int v = (j + down) % down;
            var far = new Vector2(i + 0.1f + 0.8f * Noise.Hash(u, v, 51) - x, j + 0.1f + 0.8f * Noise.Hash(u, v, 52) - y).Length();
            (nearest, next) = (MathF.Min(nearest, far), MathF.Max(nearest, MathF.Min(next, far)));
        }
        return next - nearest;
    }

    public static Picture Grain() =>
        Paint(
            512,
            at =>
            {
                var grain = 0.6f * Noise.Tiled(at, 128, 170, 3) + 0.4f * Noise.Tiled(at, 256, 256, 4) - 0.5f;
                return (grain > 0 ? Vector3.One : Vector3.Zero, 0.22f * MathF.Abs(grain));
            }
        );

    static float Cloudy(Vector2 at, int across, int down, int seed) =>
        Noise.Tiled(at, across, down, seed) * 0.55f
        + Noise.Tiled(at, across * 2, down * 2, seed + 1) * 0.3f
        + Noise.Tiled(at, across * 4, down * 4, seed + 2) * 0.15f;

    /// <summary>The place runs from 0 to 1 in both directions.</summary>
    static Picture Paint(int size, Func<Vector2, (Vector3 Colour, float Cover)> colour)
    {
        var picture = new Picture(size, size, new uint[size * size], default);
        Parallel.For(
            0,
            size,
            y =>
            {
                for (var x = 0; x < size; x++)
                {
                    var (shown, cover) = colour(new Vector2(x, y) / size);
                    picture.Row(y)[x] = Tone.Pack(shown, cover);
                }
            }
        );
        return picture;
    }
}
