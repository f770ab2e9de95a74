using System.Runtime.InteropServices;
using Foothold.Workshop.Art.Light;
using Foothold.Workshop.Art.Shapes;
using SkiaSharp;

namespace Foothold.Workshop.Art.Sprites;

/// Turns a model into sprites. The model is prepared once and can then be drawn from many sides.
/// A picture uses all cores; whoever draws many at once asks for one thread each.
public sealed class SpriteRenderer(Mesh mesh, int threads = -1)
{
    const int Fine = 4;
    const float Away = 40;
    static readonly Hit missed = new() { Triangle = -1 };

    readonly Triangle[] triangles = [.. mesh.Triangles];
    readonly BoundsTree tree = new(mesh);

    public Sprite Draw(float pixelsPerUnit, LightRig rig, float modelYaw = 0, float pitch = GameCamera.PitchDegrees, bool shadow = true, float ink = 0.6f, bool flying = false)
    {
        var camera = new GameCamera(modelYaw, pitch);
        var shader = new Shader(triangles, tree, rig, camera);
        var (min, max) = Extent(camera, shader.ToSun, shadow);
        int left = (int)MathF.Floor(min.X * pixelsPerUnit) - 2, top = (int)MathF.Floor(min.Y * pixelsPerUnit) - 2;
        int width = (int)MathF.Ceiling(max.X * pixelsPerUnit) + 2 - left, height = (int)MathF.Ceiling(max.Y * pixelsPerUnit) + 2 - top;

        var depths = new float[width * height * Fine * Fine];
        var colours = new Vector3[width * height * Fine * Fine];
        var shades = new float[width * height];
        Vector3 across = camera.Right / pixelsPerUnit, down = -camera.Up / pixelsPerUnit;
        Parallel.For(0, height, new ParallelOptions { MaxDegreeOfParallelism = threads }, y =>
        {
            Span<Hit> hits = stackalloc Hit[Fine * Fine];
            for (var x = 0; x < width; x++)
            {
                var corner = camera.Right * ((left + x) / pixelsPerUnit) - camera.Up * ((top + y) / pixelsPerUnit) + camera.Back * Away;
                if (flying)
                    hits.Fill(missed);
                else
                    LookThrough(corner, -camera.Back, across, down, hits);
                float shade = 0;
                var open = 0;
                for (var i = 0; i < Fine * Fine; i++)
                {
                    int column = i % Fine, row = i / Fine;
                    var from = corner + Offset(i, across, down);
                    var slot = (y * Fine + row) * width * Fine + x * Fine + column;
                    ref readonly var hit = ref hits[i];
                    if (hit.Triangle >= 0)
                    {
                        // Two neighbouring looks at the same triangle share one colour; only their edges need both
                        var same = (i & 1) == 1 && hit.Triangle == hits[i - 1].Triangle;
                        depths[slot] = hit.Distance;
                        colours[slot] = same ? colours[slot - 1] : Grade.Film(shader.Light(hit, from - camera.Back * hit.Distance, i));
                        continue;
                    }
                    var floor = from.Z / camera.Back.Z;
                    depths[slot] = -floor;
                    // The ground is blurred afterwards, so four looks a pixel are enough if neighbours look elsewhere
                    var quarter = (x & 1) * 2 + (y & 1);
                    if (!shadow || (i + row & 3) != quarter)
                        continue;
                    open++;
                    shade += shader.GroundShadow(from - camera.Back * floor, i * 4 + quarter);
                }
                shades[y * width + x] = open > 0 ? shade / open : -1;
            }
        });

        if (shadow)
            Soften(shades, width, height, pixelsPerUnit * 0.035f);
        var lines = new Ink(depths, width, height, Fine);

        var body = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        var cast = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        var bodyPixels = MemoryMarshal.Cast<byte, uint>(body.GetPixelSpan());
        var castPixels = MemoryMarshal.Cast<byte, uint>(cast.GetPixelSpan());
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                WritePixel(x, y, bodyPixels);
                castPixels[y * width + x] = Grade.ShadowPixel(shades[y * width + x]);
            }
        return new Sprite(body, cast, new(-left, -top), pixelsPerUnit)
        {
            Sockets = mesh.Sockets.ToDictionary(s => s.Key, s => camera.Project(s.Value) * pixelsPerUnit),
        };

        void WritePixel(int x, int y, Span<uint> pixels)
        {
            Vector3 sum = default;
            var alpha = 0f;
            var drawn = ink > 0 && lines.Near(x, y);
            for (var row = 0; row < Fine; row++)
                for (var column = 0; column < Fine; column++)
                {
                    int sx = x * Fine + column, sy = y * Fine + row;
                    var depth = depths[sy * width * Fine + sx];
                    var line = drawn ? lines.At(sx, sy) * ink : 0;
                    if (depth > 0)
                    {
                        sum += Vector3.Lerp(colours[sy * width * Fine + sx], Ink.Colour, line);
                        alpha += 1;
                    }
                    else
                    {
                        sum += Ink.Colour * line;
                        alpha += line;
                    }
                }
            if (alpha > 0)
                pixels[y * width + x] = Grade.Pixel(sum / alpha, alpha / (Fine * Fine));
        }

    }

    /// Looks are spread over the pixel in a slanted grid, so that no two share a row or a column.
    static Vector3 Offset(int look, Vector3 across, Vector3 down)
    {
        int column = look % Fine, row = look / Fine;
        return across * ((column + (row + 0.5f) / Fine) / Fine) + down * ((row + (column + 0.5f) / Fine) / Fine);
    }

    /// Where the four outermost looks meet the same triangle, those between them meet it too.
    void LookThrough(Vector3 corner, Vector3 way, Vector3 across, Vector3 down, Span<Hit> hits)
    {
        const int right = Fine - 1, below = Fine * (Fine - 1);
        foreach (var i in (ReadOnlySpan<int>)[0, right, below, below + right])
            hits[i] = Look(i);
        var first = hits[0];
        if (first.Triangle == hits[right].Triangle && first.Triangle == hits[below].Triangle && first.Triangle == hits[below + right].Triangle)
        {
            Hit alongRow = hits[right], alongColumn = hits[below];
            for (var i = 1; i < hits.Length; i++)
            {
                float u = i % Fine / (Fine - 1f), v = i / Fine / (Fine - 1f);
                float Between(float a, float b, float c) => a + (b - a) * u + (c - a) * v;
                hits[i] = first with
                {
                    Distance = Between(first.Distance, alongRow.Distance, alongColumn.Distance),
                    U = Between(first.U, alongRow.U, alongColumn.U), V = Between(first.V, alongRow.V, alongColumn.V),
                };
            }
            return;
        }
        for (var i = 1; i < hits.Length - 1; i++)
            if (i is not (right or below))
                hits[i] = Look(i);

        Hit Look(int i) => tree.Nearest(corner + Offset(i, across, down), way, 200, out var hit) ? hit : missed;
    }

    /// Blurs the ground shadow, but never across the body: pixels the body covers (below zero) take from their neighbours only.
    static void Soften(float[] shades, int width, int height, float radius)
    {
        var reach = Math.Max(1, (int)MathF.Round(radius));
        foreach (var (stepX, stepY) in ((int, int)[])[(1, 0), (0, 1), (1, 0), (0, 1)])
        {
            var before = (float[])shades.Clone();
            for (var y = 0; y < height; y++)
                for (var x = 0; x < width; x++)
                {
                    float sum = 0;
                    var count = 0;
                    for (var k = -reach; k <= reach; k++)
                    {
                        int i = x + k * stepX, j = y + k * stepY;
                        if (i >= 0 && j >= 0 && i < width && j < height && before[j * width + i] is >= 0 and var near)
                            (sum, count) = (sum + near, count + 1);
                    }
                    if (count > 0)
                        shades[y * width + x] = sum / count;
                }
        }
    }

    /// Width and height of the body on the screen, in units.
    public Vector2 Measure(float modelYaw, float pitch)
    {
        var (min, max) = Extent(new GameCamera(modelYaw, pitch), Vector3.UnitZ, false);
        return max - min;
    }

    (Vector2 Min, Vector2 Max) Extent(GameCamera camera, Vector3 toSun, bool shadow)
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        void Include(Vector3 point, float margin)
        {
            var at = camera.Project(point);
            (min, max) = (Vector2.Min(min, at - new Vector2(margin)), Vector2.Max(max, at + new Vector2(margin)));
        }
        foreach (var t in triangles)
            foreach (var point in (ReadOnlySpan<Vector3>)[t.A.At, t.B.At, t.C.At])
            {
                Include(point, shadow && point.Z < Shader.GroundReach ? 0.5f : 0);
                if (shadow)
                    Include(point - toSun * (point.Z / toSun.Z), 0.3f);
            }
        return (min, max);
    }
}
