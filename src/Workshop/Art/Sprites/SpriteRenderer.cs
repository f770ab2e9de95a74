using System.Buffers;
using Foothold.Workshop.Art.Light;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Sprites;

/// <summary>
/// Turns a model into pictures. It is prepared once and can then be drawn from many directions. Models with the same shape but
/// different paint are drawn together, which takes little longer than drawing one.
/// </summary>
public sealed partial class SpriteRenderer
{
    /// <summary>Each pixel is sampled at this many points across, and as many down.</summary>
    const int Grid = 4;
    const int Samples = Grid * Grid;

    /// <summary>How many rows one thread draws at a time.</summary>
    const int BandHeight = 12;

    const float CameraDistance = 40;
    const float InkStrength = 0.6f;
    static readonly Hit missed = new() { Triangle = -1 };

    readonly Triangle[] triangles;

    // Everything that casts shadows and reflects light, and everything that covers what is behind it
    readonly BoundsTree lightTree;
    readonly BoundsTree viewTree;

    readonly Coat[] coats;
    readonly Vector3[] corners;

    /// <summary>Triangles before this one aren't drawn; they only cover and shade the others.</summary>
    readonly int shownFrom;

    SpriteRenderer(IReadOnlyList<Mesh> models, int shownFrom = 0, Mesh? visible = null)
    {
        triangles = [.. models[0].Triangles];
        lightTree = new(models[0]);
        coats = [.. models.Select(model => new Coat(model))];
        this.shownFrom = shownFrom;
        viewTree = visible is null ? lightTree : new(visible);
        corners = [.. triangles.Skip(shownFrom).SelectMany(t => (Vector3[])[t.A.At, t.B.At, t.C.At]).Distinct()];
    }

    /// <summary>The whole model, with moving parts at rest.</summary>
    public static SpriteRenderer Whole(IEnumerable<Mesh> models) => new([.. models.Select(model => model.AtRest())]);

    /// <summary>Only the stationary parts. Moving parts cast their shadows, but are otherwise invisible.</summary>
    public static SpriteRenderer Body(IReadOnlyList<Mesh> models) =>
        new([.. models.Select(model => model.AtRest())], visible: models[0].Movements.Count > 0 ? models[0] : null);

    /// <summary>Only a moving part at one of its steps, where the rest doesn't cover it.</summary>
    public static SpriteRenderer Part(IReadOnlyList<Mesh> models, int movement, int step) =>
        new([.. models.Select(model => model.With([model.Movements[movement].Steps[step]]))], models[0].Triangles.Count);

    /// <summary>Width and height on the screen, in units.</summary>
    public Vector2 Measure(float yaw, float pitch) =>
        PictureArea.Around(corners.Select(new Camera(yaw, pitch).Project), 100) is var area
            ? new Vector2(area.Width, area.Height) / 100
            : default;

    /// <summary>One picture for each model, without its shadow.</summary>
    public Picture[] Draw(float pixelsPerUnit, LightRig rig, float yaw = 0, float pitch = Camera.PitchDegrees)
    {
        var camera = new Camera(yaw, pitch);
        var shader = new Shader(triangles, coats, lightTree, rig, camera);
        var area = PictureArea.Around(corners.Select(camera.Project), pixelsPerUnit);
        var pictures = coats.Select(_ => area.Blank()).ToArray();
        Parallel.For(
            0,
            (area.Height + BandHeight - 1) / BandHeight,
            band => DrawBand(band * BandHeight, Math.Min(area.Height, (band + 1) * BandHeight), area, camera, shader, pictures)
        );
        return pictures;
    }

    void DrawBand(int top, int bottom, PictureArea area, Camera camera, Shader shader, Picture[] pictures)
    {
        // Outlines need the depth of one more row above and below
        int first = Math.Max(0, top - 1);
        int rows = Math.Min(area.Height, bottom + 1) - first;
        int columns = area.Width * Grid;
        int count = rows * Grid * columns;
        var hits = ArrayPool<Hit>.Shared.Rent(count);
        var depths = ArrayPool<float>.Shared.Rent(count);
        Vector3 across = camera.Right / area.Scale;
        Vector3 down = -camera.Up / area.Scale;
        Vector3 Corner(int x, int y) => across * (area.Left + x) + down * (area.Top + y) + camera.Back * CameraDistance;

        Span<Hit> pixelHits = stackalloc Hit[Samples];
        for (var y = 0; y < rows; y++)
        for (var x = 0; x < area.Width; x++)
        {
            var corner = Corner(x, first + y);
            TracePixel(corner, -camera.Back, across, down, pixelHits);
            for (var i = 0; i < pixelHits.Length; i++)
            {
                var slot = (y * Grid + i / Grid) * columns + x * Grid + i % Grid;
                hits[slot] = pixelHits[i];
                var depth = pixelHits[i].Triangle >= 0 ? pixelHits[i].Distance : (corner + Offset(i, across, down)).Z / camera.Back.Z;
                depths[slot] = pixelHits[i].Triangle >= shownFrom ? depth : -depth;
            }
        }

        var ink = new Ink(depths.AsSpan(0, count), area.Width, rows, Grid);
        Span<Vector3> colours = stackalloc Vector3[coats.Length];
        Span<Vector3> sums = stackalloc Vector3[coats.Length];
        for (var y = top - first; y < bottom - first; y++)
        for (var x = 0; x < area.Width; x++)
        {
            sums.Clear();
            var alpha = 0f;
            var mayHaveLine = ink.MayHaveLine(x, y);
            var last = -1;
            for (var i = 0; i < Samples; i++)
            {
                int row = y * Grid + i / Grid;
                int column = x * Grid + i % Grid;
                ref readonly var hit = ref hits[row * columns + column];
                var line = mayHaveLine ? ink.StrengthAt(column, row) * InkStrength : 0;
                if (hit.Triangle < shownFrom)
                {
                    alpha += line;
                    foreach (ref var sum in sums)
                        sum += Ink.Colour * line;
                    last = -1;
                    continue;
                }
                // Two neighbouring samples of the same triangle share one colour; only edges need both
                if ((i & 1) == 0 || hit.Triangle != last)
                {
                    shader.Light(hit, Corner(x, first + y) + Offset(i, across, down) - camera.Back * hit.Distance, i, colours);
                    foreach (ref var colour in colours)
                        colour = Grade.ToneMap(colour);
                }
                last = hit.Triangle;
                alpha++;
                for (var k = 0; k < colours.Length; k++)
                    sums[k] += Vector3.Lerp(colours[k], Ink.Colour, line);
            }
            if (alpha <= 0)
                continue;
            for (var k = 0; k < sums.Length; k++)
                pictures[k].Row(first + y)[x] = Grade.Pixel(sums[k] / alpha, alpha / Samples);
        }
        ArrayPool<Hit>.Shared.Return(hits);
        ArrayPool<float>.Shared.Return(depths);
    }

    /// <summary>Samples are spread over the pixel in a slanted grid, so that no two share a row or a column.</summary>
    static Vector3 Offset(int sample, Vector3 across, Vector3 down)
    {
        int column = sample % Grid;
        int row = sample / Grid;
        return across * ((column + (row + 0.5f) / Grid) / Grid) + down * ((row + (column + 0.5f) / Grid) / Grid);
    }

    /// <summary>If the four outermost samples hit the same triangle, so do those between them.</summary>
    void TracePixel(Vector3 corner, Vector3 direction, Vector3 across, Vector3 down, Span<Hit> hits)
    {
        const int right = Grid - 1;
        const int below = Grid * (Grid - 1);
        foreach (var i in (ReadOnlySpan<int>)[0, right, below, below + right])
            hits[i] = Trace(i);
        var first = hits[0];
        if (
            first.Triangle == hits[right].Triangle
            && first.Triangle == hits[below].Triangle
            && first.Triangle == hits[below + right].Triangle
        )
        {
            Hit alongRow = hits[right];
            Hit alongColumn = hits[below];
            for (var i = 1; i < hits.Length; i++)
            {
                float u = i % Grid / (Grid - 1f);
                float v = i / Grid / (Grid - 1f);
                float Between(float a, float b, float c) => a + (b - a) * u + (c - a) * v;
                hits[i] = first with
                {
                    Distance = Between(first.Distance, alongRow.Distance, alongColumn.Distance),
                    U = Between(first.U, alongRow.U, alongColumn.U),
                    V = Between(first.V, alongRow.V, alongColumn.V),
                };
            }
            return;
        }
        for (var i = 1; i < hits.Length - 1; i++)
            if (i is not (right or below))
                hits[i] = Trace(i);

        Hit Trace(int i) => viewTree.FindNearest(corner + Offset(i, across, down), direction, 200, out var hit) ? hit : missed;
    }
}
