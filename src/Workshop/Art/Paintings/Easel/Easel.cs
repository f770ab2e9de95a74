using System.Buffers;
using Foothold.Workshop.Art.Light;
using Foothold.Workshop.Art.Shapes;
using Foothold.Workshop.Art.Sprites;

namespace Foothold.Workshop.Art.Paintings;

/// <summary>
/// Paints a scene from the viewpoint of somebody standing in it, with the same light, paints and outlines as everything on the
/// fields.
/// </summary>
public sealed class Easel
{
    /// <summary>Each pixel is sampled at this many points across, and as many down.</summary>
    const int Grid = 4;
    const int Samples = Grid * Grid;

    // The samples in two corners of a pixel; the other two are the first and the last
    const int TopRight = Grid - 1;
    const int BottomLeft = Grid * (Grid - 1);

    // The view hardly turns within this many pixels, so they can share one set of lights
    const int TileWidth = 48;
    const int TileHeight = 16;

    // Instead of a triangle's number, for samples that hit none
    const int SkyHit = -1;
    const int WaterHit = -2;

    const float HorizonDistance = 900;
    const float InkStrength = 0.55f;
    const float InkDepth = 9;

    static readonly int[] outermost = [0, TopRight, BottomLeft, Samples - 1];

    readonly Scene scene;
    readonly int width;
    readonly int height;

    // The triangles of the ground come first, then those of the background, then those of the foreground
    readonly int firstBackground;
    readonly int firstForeground;

    readonly float scale;
    readonly Triangle[] triangles;
    readonly BoundsTree wholeTree;
    readonly BoundsTree backgroundTree;
    readonly BoundsTree? foregroundTree;
    readonly Coat[] coats;
    readonly Sky sky;
    readonly Sea sea;

    public Easel(Scene scene, int width, int height)
    {
        this.scene = scene;
        this.width = width;
        this.height = height;
        scale = scene.Eye.Scale(width);
        var land = Modeler.Build(m => scene.Land.Build(m, scene.Eye));
        var background = land.With([Modeler.Build(scene.Background).AtRest()]);
        var foreground = Modeler.Build(scene.Foreground).AtRest();
        var whole = background.With([foreground]);
        firstBackground = land.Triangles.Count;
        firstForeground = background.Triangles.Count;
        triangles = [.. whole.Triangles];
        coats = [new(whole)];
        backgroundTree = new(background);
        foregroundTree = firstForeground == triangles.Length ? null : new(foreground);
        wholeTree = foregroundTree is null ? backgroundTree : new(whole);
        var sun = scene.Air.SunInSky ?? new(scene.Air.Rig.SunBearing, scene.Air.Rig.SunHeight);
        sky = new(scene.Air, scene.Eye.CameraTowards(scene.Eye.Forward).Camera.LightDirection(sun.X, sun.Y));
        sea = new(scene.Air, sky, scene.Land, scene.Wakes);
    }

    /// <summary>The complete background, and the things in front of it.</summary>
    public (Layer Background, Layer Foreground) Paint()
    {
        var layers = (Background: new Layer(width, height), Foreground: new Layer(width, height));
        int across = (width + TileWidth - 1) / TileWidth;
        int down = (height + TileHeight - 1) / TileHeight;
        Parallel.For(
            0,
            across * down,
            tile => PaintTile(layers.Background, layers.Foreground, tile % across * TileWidth, tile / across * TileHeight)
        );
        foreach (var effect in scene.Weather)
            layers.Background.Add(effect, scene.Eye, scene.Air, sky);
        return layers;
    }

    /// <summary>The finished painting.</summary>
    public Layer Finish(Layer background, Layer foreground)
    {
        var whole = new Layer(width, height);
        whole.Cover(background);
        whole.Cover(foreground);
        foreach (var effect in scene.Moment.OrderByDescending(effect => Vector3.Dot(effect.At - scene.Eye.At, scene.Eye.Forward)))
            whole.Add(effect, scene.Eye, scene.Air, sky);
        return whole;
    }

    Vector3 DirectionAt(float x, float y, int sample)
    {
        int column = sample % Grid;
        int row = sample / Grid;
        return scene.Eye.DirectionAt(
            (
                new Vector2(x + (column + (row + 0.5f) / Grid) / Grid, y + (row + (column + 0.5f) / Grid) / Grid)
                - new Vector2(width, height) / 2
            ) / scale
        );
    }

    void PaintTile(Layer background, Layer foreground, int left, int top)
    {
        // Outlines need the distances of one more pixel on each side
        int x0 = Math.Max(0, left - 1);
        int y0 = Math.Max(0, top - 1);
        int right = Math.Min(width, left + TileWidth);
        int bottom = Math.Min(height, top + TileHeight);
        int columns = Math.Min(width, right + 1) - x0;
        int rows = Math.Min(height, bottom + 1) - y0;
        int count = columns * rows * Samples;
        var hits = ArrayPool<Hit>.Shared.Rent(count);
        var depths = ArrayPool<float>.Shared.Rent(count);
        for (var pixel = 0; pixel < columns * rows; pixel++)
            TracePixel(x0 + pixel % columns, y0 + pixel / columns, hits.AsSpan(pixel * Samples, Samples));
        Shade(background, 0);

        var hasForeground = false;
        if (foregroundTree is not null)
            for (var pixel = 0; pixel < columns * rows; pixel++)
                hasForeground |= TraceForeground(
                    foregroundTree,
                    x0 + pixel % columns,
                    y0 + pixel / columns,
                    hits.AsSpan(pixel * Samples, Samples)
                );
        if (hasForeground)
            Shade(foreground, firstForeground);
        ArrayPool<Hit>.Shared.Return(hits);
        ArrayPool<float>.Shared.Return(depths);

        void Shade(Layer layer, int first)
        {
            for (var i = 0; i < count; i++)
            {
                var pixel = i / Samples;
                var sample = i % Samples;
                depths[(pixel / columns * Grid + sample / Grid) * columns * Grid + pixel % columns * Grid + sample % Grid] =
                    InkDepth * MathF.Log(1 + hits[i].Distance) * (hits[i].Triangle >= Math.Max(first, firstBackground) ? 1 : -1);
            }
            this.Shade(layer, first, x0, y0, columns, rows, left, top, right, bottom, hits, depths.AsSpan(0, count));
        }
    }

    void Shade(
        Layer layer,
        int first,
        int x0,
        int y0,
        int columns,
        int rows,
        int left,
        int top,
        int right,
        int bottom,
        Hit[] hits,
        Span<float> depths
    )
    {
        var (camera, sunTurn) = scene.Eye.CameraTowards(DirectionAt((left + right) / 2f, (top + bottom) / 2f, 0));
        var shader = new Shader(
            triangles,
            coats,
            wholeTree,
            scene.Air.Rig with
            {
                SunBearing = scene.Air.Rig.SunBearing + sunTurn,
            },
            camera
        );
        var ink = new Ink(depths, columns, rows, Grid);
        for (var y = top; y < bottom; y++)
        for (var x = left; x < right; x++)
        {
            var sum = Vector3.Zero;
            var colour = Vector3.Zero;
            var alpha = 0f;
            var last = int.MinValue;
            var nearest = float.MaxValue;
            var mayHaveLine = ink.MayHaveLine(x - x0, y - y0);
            for (var i = 0; i < Samples; i++)
            {
                int row = (y - y0) * Grid + i / Grid;
                int column = (x - x0) * Grid + i % Grid;
                ref readonly var hit = ref hits[((y - y0) * columns + x - x0) * Samples + i];
                var line = mayHaveLine ? ink.StrengthAt(column, row) * InkStrength : 0;
                if (first > 0 && hit.Triangle < first)
                {
                    if (line > 0)
                    {
                        alpha = alpha + line;
                        sum = sum + line * sky.ThroughHaze(Ink.Colour, DirectionAt(x, y, i), hit.Distance, 1);
                    }
                    last = int.MinValue;
                    continue;
                }
                if (SurfaceOf(hit) != last || (i & 3) == 0 && hit.Triangle != SkyHit)
                    colour = Colour(shader, hit, DirectionAt(x, y, i), i);
                last = SurfaceOf(hit);
                nearest = MathF.Min(nearest, hit.Distance);
                alpha = alpha + 1;
                sum += line > 0 ? Vector3.Lerp(colour, sky.ThroughHaze(Ink.Colour, DirectionAt(x, y, i), hit.Distance, 1), line) : colour;
            }
            if (alpha <= 0)
                continue;
            layer.Picture.Row(y)[x] = Grade.Pixel(Enrich(sum / alpha), MathF.Min(1, alpha / Samples));
            layer.Distances[y * width + x] = nearest;
        }
    }

    /// <summary>Haze takes colour and contrast from a picture; this restores some of both.</summary>
    static Vector3 Enrich(Vector3 colour)
    {
        var grey = new Vector3(Vector3.Dot(colour, new(0.2126f, 0.7152f, 0.0722f)));
        var full = Vector3.Max(Vector3.Zero, grey + (colour - grey) * 1.12f);
        return new Vector3(MathF.Pow(full.X, 1.16f), MathF.Pow(full.Y, 1.16f), MathF.Pow(full.Z, 1.16f)) * 1.05f;
    }

    /// <summary>
    /// If the outermost samples hit the same triangle, so do those between them. If they hit different pieces of the ground,
    /// one sample per row is enough.
    /// </summary>
    void TracePixel(int x, int y, Span<Hit> hits)
    {
        foreach (var i in outermost)
            hits[i] = Trace(DirectionAt(x, y, i));
        var isSameSurface = IsSameSurface(hits);
        if (
            isSameSurface
            && hits[0].Triangle == hits[TopRight].Triangle
            && hits[0].Triangle == hits[BottomLeft].Triangle
            && hits[0].Triangle == hits[^1].Triangle
        )
            Interpolate(hits);
        else
            for (var i = 1; i < hits.Length - 1; i++)
                if (i is not (TopRight or BottomLeft))
                    hits[i] = isSameSurface && i % Grid > 0 ? hits[i - i % Grid] : Trace(DirectionAt(x, y, i));
    }

    /// <summary>Replaces the samples that the foreground covers. Returns false if there are none.</summary>
    bool TraceForeground(BoundsTree foregroundTree, int x, int y, Span<Hit> hits)
    {
        var wasSameSurface = IsSameSurface(hits);
        var hasForeground = false;
        foreach (var i in outermost)
            hasForeground |= Cover(ref hits[i], i);
        if (!hasForeground && wasSameSurface)
            return false;
        if (IsSameSurface(hits))
            Interpolate(hits);
        else
            for (var i = 1; i < hits.Length - 1; i++)
                if (i is not (TopRight or BottomLeft))
                    hasForeground |= Cover(ref hits[i], i);
        return hasForeground;

        bool Cover(ref Hit behind, int i)
        {
            if (!foregroundTree.FindNearest(scene.Eye.At, DirectionAt(x, y, i), behind.Distance, out var hit))
                return false;
            behind = hit with { Triangle = firstForeground + hit.Triangle };
            return true;
        }
    }

    bool IsSameSurface(Span<Hit> hits) =>
        SurfaceOf(hits[0]) == SurfaceOf(hits[TopRight])
        && SurfaceOf(hits[0]) == SurfaceOf(hits[BottomLeft])
        && SurfaceOf(hits[0]) == SurfaceOf(hits[^1]);

    /// <summary>The ground is a single surface, however many triangles it has.</summary>
    int SurfaceOf(in Hit hit) => hit.Triangle >= 0 && hit.Triangle < firstBackground ? 0 : hit.Triangle;

    static void Interpolate(Span<Hit> hits)
    {
        var first = hits[0];
        var alongRow = hits[TopRight];
        var alongColumn = hits[BottomLeft];
        for (var i = 1; i < hits.Length - 1; i++)
        {
            if (i is TopRight or BottomLeft)
                continue;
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
    }

    Hit Trace(Vector3 direction)
    {
        var water = direction.Z < -1e-4f ? -scene.Eye.At.Z / direction.Z : HorizonDistance;
        if (backgroundTree.FindNearest(scene.Eye.At, direction, MathF.Min(water, HorizonDistance), out var hit))
            return hit;
        return new() { Triangle = water < HorizonDistance ? WaterHit : SkyHit, Distance = MathF.Min(water, HorizonDistance) };
    }

    Vector3 Colour(Shader shader, in Hit hit, Vector3 direction, int sample)
    {
        if (hit.Triangle == SkyHit)
            return sky.At(direction);
        var at = scene.Eye.At + direction * hit.Distance;
        var colour =
            hit.Triangle == WaterHit
                ? sea.At(at, direction, hit.Distance, (from, to) => TraceReflection(shader, from, to, sample))
                : Lit(shader, hit, at, sample);
        return sky.ThroughHaze(colour, direction, hit.Distance, at.Z);
    }

    Vector3? TraceReflection(Shader shader, Vector3 from, Vector3 direction, int sample) =>
        wholeTree.FindNearest(from + direction * 0.05f, direction, 60, out var hit) && hit.Triangle >= firstBackground
            ? Lit(shader, hit, from + direction * (0.05f + hit.Distance), sample)
            : null;

    Vector3 Lit(Shader shader, in Hit hit, Vector3 at, int sample)
    {
        Span<Vector3> colour = stackalloc Vector3[1];
        shader.Light(hit, at, sample, colour);
        return Grade.ToneMap(colour[0]);
    }
}
