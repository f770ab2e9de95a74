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
    const int Fine = 4;

    /// <summary>How many rows one thread draws at a time.</summary>
    const int Band = 12;

    const float Away = 40;
    const float InkStrength = 0.6f;
    static readonly Hit missed = new() { Triangle = -1 };

    readonly Triangle[] triangles;
    readonly BoundsTree tree;
    readonly BoundsTree sight;
    readonly Coat[] coats;
    readonly Vector3[] corners;

    /// <summary>Triangles before this one aren't drawn; they only cover and shade the others.</summary>
    readonly int shownFrom;

    SpriteRenderer(IReadOnlyList<Mesh> models, int shownFrom = 0, Mesh? sight = null)
    {
        triangles = [.. models[0].Triangles];
        tree = new(models[0]);
        coats = [.. models.Select(model => new Coat(model))];
        this.shownFrom = shownFrom;
        this.sight = sight is null ? tree : new(sight);
        corners = [.. triangles.Skip(shownFrom).SelectMany(t => (Vector3[])[t.A.At, t.B.At, t.C.At]).Distinct()];
    }

    /// <summary>The whole model, with moving parts at rest.</summary>
    public static SpriteRenderer Whole(IEnumerable<Mesh> models) => new([.. models.Select(model => model.AtRest())]);

    /// <summary>Only the stationary parts. Moving parts cast their shadows, but are otherwise invisible.</summary>
    public static SpriteRenderer Body(IReadOnlyList<Mesh> models) =>
        new([.. models.Select(model => model.AtRest())], sight: models[0].Movements.Count > 0 ? models[0] : null);

    /// <summary>Only a moving part at one of its steps, where the rest doesn't cover it.</summary>
    public static SpriteRenderer Part(IReadOnlyList<Mesh> models, int movement, int step) =>
        new([.. models.Select(model => model.With([model.Movements[movement].Steps[step]]))], models[0].Triangles.Count);

    /// <summary>Width and height on the screen, in units.</summary>
    public Vector2 Measure(float yaw, float pitch) =>
        Frame.Around(corners.Select(new Camera(yaw, pitch).Project), 100) is var frame
            ? new Vector2(frame.Width, frame.Height) / 100
            : default;

    /// <summary>One picture for each model, without its shadow.</summary>
    public Picture[] Draw(float pixelsPerUnit, LightRig rig, float yaw = 0, float pitch = Camera.PitchDegrees)
    {
        var camera = new Camera(yaw, pitch);
        var shader = new Shader(triangles, coats, tree, rig, camera);
        var frame = Frame.Around(corners.Select(camera.Project), pixelsPerUnit);
        var pictures = coats.Select(_ => frame.Blank()).ToArray();
        Parallel.For(
            0,
            (frame.Height + Band - 1) / Band,
            band => DrawBand(band * Band, Math.Min(frame.Height, (band + 1) * Band), frame, camera, shader, pictures)
        );
        return pictures;
    }

    void DrawBand(int top, int bottom, Frame frame, Camera camera, Shader shader, Picture[] pictures)
    {
        // Outlines need the depth of one more row above and below
        int first = Math.Max(0, top - 1);
        int rows = Math.Min(frame.Height, bottom + 1) - first;
        int columns = frame.Width * Fine;
        int count = rows * Fine * columns;
        var hits = ArrayPool<Hit>.Shared.Rent(count);
        var depths = ArrayPool<float>.Shared.Rent(count);
        Vector3 across = camera.Right / frame.Scale;
        Vector3 down = -camera.Up / frame.Scale;
        Vector3 Corner(int x, int y) => across * (frame.Left + x) + down * (frame.Top + y) + camera.Back * Away;

        Span<Hit> seen = stackalloc Hit[Fine * Fine];
        for (var y = 0; y < rows; y++)
        for (var x = 0; x < frame.Width; x++)
        {
            var corner = Corner(x, first + y);
            LookThrough(corner, -camera.Back, across, down, seen);
            for (var i = 0; i < seen.Length; i++)
            {
                var slot = (y * Fine + i / Fine) * columns + x * Fine + i % Fine;
                hits[slot] = seen[i];
                var depth = seen[i].Triangle >= 0 ? seen[i].Distance : (corner + Offset(i, across, down)).Z / camera.Back.Z;
                depths[slot] = seen[i].Triangle >= shownFrom ? depth : -depth;
            }
        }

        var ink = new Ink(depths.AsSpan(0, count), frame.Width, rows, Fine);
        Span<Vector3> colours = stackalloc Vector3[coats.Length];
        Span<Vector3> sums = stackalloc Vector3[coats.Length];
        for (var y = top - first; y < bottom - first; y++)
        for (var x = 0; x < frame.Width; x++)
        {
            sums.Clear();
            var alpha = 0f;
            var lined = ink.Near(x, y);
            var last = -1;
            for (var i = 0; i < Fine * Fine; i++)
            {
                int row = y * Fine + i / Fine;
                int column = x * Fine + i % Fine;
                ref readonly var hit = ref hits[row * columns + column];
                var line = lined ? ink.At(column, row) * InkStrength : 0;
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
                        colour = Grade.Film(colour);
                }
                last = hit.Triangle;
                alpha++;
                for (var k = 0; k < colours.Length; k++)
                    sums[k] += Vector3.Lerp(colours[k], Ink.Colour, line);
            }
            if (alpha <= 0)
                continue;
            for (var k = 0; k < sums.Length; k++)
                pictures[k].Row(first + y)[x] = Grade.Pixel(sums[k] / alpha, alpha / (Fine * Fine));
        }
        ArrayPool<Hit>.Shared.Return(hits);
        ArrayPool<float>.Shared.Return(depths);
    }

    /// <summary>Samples are spread over the pixel in a slanted grid, so that no two share a row or a column.</summary>
    static Vector3 Offset(int look, Vector3 across, Vector3 down)
    {
        int column = look % Fine;
        int row = look / Fine;
        return across * ((column + (row + 0.5f) / Fine) / Fine) + down * ((row + (column + 0.5f) / Fine) / Fine);
    }

    /// <summary>If the four outermost samples hit the same triangle, so do those between them.</summary>
    void LookThrough(Vector3 corner, Vector3 direction, Vector3 across, Vector3 down, Span<Hit> hits)
    {
        const int right = Fine - 1;
        const int below = Fine * (Fine - 1);
        foreach (var i in (ReadOnlySpan<int>)[0, right, below, below + right])
            hits[i] = Look(i);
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
                float u = i % Fine / (Fine - 1f);
                float v = i / Fine / (Fine - 1f);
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
                hits[i] = Look(i);

        Hit Look(int i) => sight.Nearest(corner + Offset(i, across, down), direction, 200, out var hit) ? hit : missed;
    }
}
