using Foothold.Workshop.Art.Light;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Sprites;

/// <summary>
/// Turns a model into pictures. It is prepared once and can then be drawn from many directions. Models with the same shape but
/// different paint are drawn together, which takes little longer than drawing one.
/// </summary>
public sealed partial class SpriteRenderer
{
    const int Grid = DepthBuffer.Grid;
    const int Samples = Grid * Grid;

    /// <summary>How many rows one thread draws at a time.</summary>
    const int BandHeight = 12;

    public const float CameraDistance = 40;
    const float InkStrength = 0.6f;

    readonly Triangle[] triangles;

    // Everything that casts shadows and reflects light, and everything that covers what is behind it
    readonly BoundsTree lightTree;
    readonly BoundsTree viewTree;

    /// <summary>Triangles from this one on are invisible; they only cast shadows and reflect light.</summary>
    readonly int visibleCount;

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
        visibleCount = visible?.Triangles.Count ?? triangles.Length;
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
        var projected = new ProjectedTriangle[visibleCount];
        for (var i = 0; i < projected.Length; i++)
            projected[i] = new(triangles[i], camera, area);
        Parallel.For(
            0,
            (area.Height + BandHeight - 1) / BandHeight,
            band => DrawBand(band * BandHeight, Math.Min(area.Height, (band + 1) * BandHeight), area, camera, shader, projected, pictures)
        );
        return pictures;
    }

    void DrawBand(int top, int bottom, PictureArea area, Camera camera, Shader shader, ProjectedTriangle[] projected, Picture[] pictures)
    {
        // Outlines need the depth of one more row above and below
        int first = Math.Max(0, top - 1);
        int rows = Math.Min(area.Height, bottom + 1) - first;
        int columns = area.Width * Grid;
        using var buffer = new DepthBuffer(projected, area.Width, first, rows);
        var depths = buffer.Depths;
        var nearest = buffer.Nearest;
        Vector3 At(Vector2 point, float depth) =>
            camera.Right * ((area.Left + point.X) / area.Scale)
            - camera.Up * ((area.Top + point.Y) / area.Scale)
            + camera.Back * (CameraDistance - depth);

        // Only what is shown causes outlines
        for (var i = 0; i < depths.Length; i++)
            if (nearest[i] < 0)
                depths[i] = -At(new(0, first + (i / columns + (i % Grid + 0.5f) / Grid) / Grid), 0).Z / camera.Back.Z;
            else if (nearest[i] < shownFrom)
                depths[i] = -depths[i];

        var ink = new Ink(depths, area.Width, rows, Grid);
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
                var triangle = nearest[row * columns + column];
                var line = mayHaveLine ? ink.StrengthAt(column, row) * InkStrength : 0;
                if (triangle < shownFrom)
                {
                    alpha += line;
                    foreach (ref var sum in sums)
                        sum += Ink.Colour * line;
                    last = -1;
                    continue;
                }
                // Two neighbouring samples of the same triangle share one colour; only edges need both
                if ((i & 1) == 0 || triangle != last)
                {
                    var point = new Vector2(x, first + y) + DepthBuffer.Points[i];
                    shader.Light(buffer.HitAt(point, triangle), At(point, depths[row * columns + column]), i, colours);
                    foreach (ref var colour in colours)
                        colour = Grade.ToneMap(colour);
                }
                last = triangle;
                alpha++;
                for (var k = 0; k < colours.Length; k++)
                    sums[k] += Vector3.Lerp(colours[k], Ink.Colour, line);
            }
            if (alpha <= 0)
                continue;
            for (var k = 0; k < sums.Length; k++)
                pictures[k].Row(first + y)[x] = Grade.Pixel(sums[k] / alpha, alpha / Samples);
        }
    }
}
