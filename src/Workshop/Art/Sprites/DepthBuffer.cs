using System.Buffers;
using System.Runtime.Intrinsics;
using Foothold.Workshop.Art.Light;

namespace Foothold.Workshop.Art.Sprites;

/// <summary>
/// The nearest triangle at every sample of some rows of a picture. The camera's rays are parallel, so drawing all triangles is
/// much faster than following each ray.
/// </summary>
sealed class DepthBuffer : IDisposable
{
    /// <summary>Each pixel is sampled at this many points across, and as many down.</summary>
    public const int Grid = 4;

    /// <summary>Samples are spread over the pixel in a slanted grid, so that no two share a row or a column.</summary>
    public static readonly Vector2[] Points =
    [
        .. Enumerable
            .Range(0, Grid * Grid)
            .Select(i => new Vector2(i % Grid + (i / Grid + 0.5f) / Grid, i / Grid + (i % Grid + 0.5f) / Grid) / Grid),
    ];

    /// <summary>Surfaces closer together than this count as one, and show the paint that was applied last.</summary>
    const float Thickness = 0.0005f;

    // Two pixels are tested at a time, with one row of samples
    static readonly Vector256<float> lanesRight = Vector256.Create(0f, 1, 2, 3, 4, 5, 6, 7) / Grid;
    static readonly Vector256<float> lanesDown = Vector256.Create(0.5f, 1.5f, 2.5f, 3.5f, 0.5f, 1.5f, 2.5f, 3.5f) / (Grid * Grid);

    readonly ProjectedTriangle[] triangles;
    readonly int width;
    readonly int top;
    readonly int rows;
    readonly float[] depths;
    readonly int[] nearest;

    /// <param name="top">The first row of pixels.</param>
    public DepthBuffer(ProjectedTriangle[] triangles, int width, int top, int rows)
    {
        this.triangles = triangles;
        this.width = width;
        this.top = top;
        this.rows = rows;
        depths = ArrayPool<float>.Shared.Rent(Count);
        nearest = ArrayPool<int>.Shared.Rent(Count);
        Depths.Fill(float.MaxValue);
        Nearest.Fill(-1);
        for (var i = 0; i < triangles.Length; i++)
            if (triangles[i].Max.Y >= top && triangles[i].Min.Y < top + rows)
                Draw(i, triangles[i]);
    }

    int Count => rows * width * Grid * Grid;

    /// <summary>The distance from the camera at each sample, row by row.</summary>
    public Span<float> Depths => depths.AsSpan(0, Count);

    /// <summary>The number of the nearest triangle at each sample, or -1.</summary>
    public Span<int> Nearest => nearest.AsSpan(0, Count);

    void Draw(int number, in ProjectedTriangle triangle)
    {
        int left = Math.Max(0, (int)triangle.Min.X);
        int right = Math.Min(width - 1, (int)triangle.Max.X);
        int last = Math.Min(rows * Grid - 1, (int)((triangle.Max.Y - top) * Grid));
        for (var row = Math.Max(0, (int)((triangle.Min.Y - top) * Grid)); row <= last; row++)
        {
            Vector256<float> y = lanesDown + Vector256.Create(top + row / (float)Grid - triangle.Corner.Y);
            var shift = (row % Grid + 0.5f) / (Grid * Grid) - triangle.Corner.X;
            for (var pixel = left; pixel <= right; pixel += 2)
            {
                // At the right edge, the last pixel but one is tested again
                var start = Math.Min(pixel, width - 2);
                Vector256<float> x = lanesRight + Vector256.Create(start + shift);
                Vector256<float> u = x * triangle.U.X + y * triangle.U.Y;
                Vector256<float> v = x * triangle.V.X + y * triangle.V.Y;
                Vector256<float> depth = u * triangle.Depths.Y + v * triangle.Depths.Z + Vector256.Create(triangle.Depths.X);
                ref var depthBefore = ref depths[(row * width + start) * Grid];
                ref var nearestBefore = ref nearest[(row * width + start) * Grid];
                Vector256<float> before = Vector256.LoadUnsafe(ref depthBefore);
                var isNearest =
                    Vector256.GreaterThanOrEqual(u, Vector256<float>.Zero)
                    & Vector256.GreaterThanOrEqual(v, Vector256<float>.Zero)
                    & Vector256.LessThanOrEqual(u + v, Vector256<float>.One)
                    & Vector256.LessThan(depth - Vector256.Create(Thickness), before);
                if (isNearest.ExtractMostSignificantBits() == 0)
                    continue;
                Vector256.ConditionalSelect(isNearest, depth, before).StoreUnsafe(ref depthBefore);
                Vector256
                    .ConditionalSelect(isNearest.AsInt32(), Vector256.Create(number), Vector256.LoadUnsafe(ref nearestBefore))
                    .StoreUnsafe(ref nearestBefore);
            }
        }
    }

    /// <summary>Where a triangle was hit, at a point of the picture.</summary>
    public Hit HitAt(Vector2 point, int triangle)
    {
        ref readonly var hit = ref triangles[triangle];
        point -= hit.Corner;
        return new()
        {
            Triangle = triangle,
            U = Vector2.Dot(point, hit.U),
            V = Vector2.Dot(point, hit.V),
        };
    }

    public void Dispose()
    {
        ArrayPool<float>.Shared.Return(depths);
        ArrayPool<int>.Shared.Return(nearest);
    }
}
