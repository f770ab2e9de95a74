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
    const int Fine = 4;

    // The view hardly turns within this many pixels, so they can share one set of lights
    const int TileWidth = 48;
    const int TileHeight = 16;

    // The value of a sample that hits no triangle
    const int Open = -1;
    const int Water = -2;

    const float Horizon = 900;
    const float InkStrength = 0.55f;
    const float InkDepth = 9;

    static readonly int[] outermost = [0, Fine - 1, Fine * (Fine - 1), Fine * Fine - 1];

    readonly Scene scene;
    readonly int width;
    readonly int height;

    // The triangles of the ground come first, then those of the background, then the rest: these are the starts of the second
    // and third groups
    readonly int ground;
    readonly int behind;

    readonly float scale;
    readonly Triangle[] triangles;
    readonly BoundsTree all;
    readonly BoundsTree far;
    readonly BoundsTree? near;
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
        var most = land.With([Modeler.Build(scene.Behind).AtRest()]);
        var before = Modeler.Build(scene.Before).AtRest();
        var whole = most.With([before]);
        ground = land.Triangles.Count;
        behind = most.Triangles.Count;
        triangles = [.. whole.Triangles];
        coats = [new(whole)];
        far = new(most);
        near = behind == triangles.Length ? null : new(before);
        all = near is null ? far : new(whole);
        var sun = scene.Air.Seen ?? new(scene.Air.Rig.SunBearing, scene.Air.Rig.SunHeight);
        sky = new(scene.Air, scene.Eye.Towards(scene.Eye.Forward).Camera.Towards(sun.X, sun.Y));
        sea = new(scene.Air, sky, scene.Land, scene.Wakes);
    }

    /// <summary>The complete background, and the things in front of it.</summary>
    public (Layer Behind, Layer Before) Paint()
    {
        var sheets = (Behind: new Layer(width, height), Before: new Layer(width, height));
        int across = (width + TileWidth - 1) / TileWidth;
        int down = (height + TileHeight - 1) / TileHeight;
        Parallel.For(
            0,
            across * down,
            tile => PaintTile(sheets.Behind, sheets.Before, tile % across * TileWidth, tile / across * TileHeight)
        );
        foreach (var puffed in scene.Weather)
            sheets.Behind.Add(puffed, scene.Eye, scene.Air, sky);
        return sheets;
    }

    /// <summary>The finished painting.</summary>
    public Layer Finish(Layer behind, Layer before)
    {
        var whole = new Layer(width, height);
        whole.Cover(behind);
        whole.Cover(before);
        foreach (var puffed in scene.Moment.OrderByDescending(puffed => Vector3.Dot(puffed.At - scene.Eye.At, scene.Eye.Forward)))
            whole.Add(puffed, scene.Eye, scene.Air, sky);
        return whole;
    }

    Vector3 Way(float x, float y, int look)
    {
        int column = look % Fine;
        int row = look / Fine;
        return scene.Eye.Way(
            (
                new Vector2(x + (column + (row + 0.5f) / Fine) / Fine, y + (row + (column + 0.5f) / Fine) / Fine)
                - new Vector2(width, height) / 2
            ) / scale
        );
    }

    void PaintTile(Layer back, Layer front, int left, int top)
    {
        // Outlines need the distances of one more pixel on each side
        int x0 = Math.Max(0, left - 1);
        int y0 = Math.Max(0, top - 1);
        int right = Math.Min(width, left + TileWidth);
        int bottom = Math.Min(height, top + TileHeight);
        int columns = Math.Min(width, right + 1) - x0;
        int rows = Math.Min(height, bottom + 1) - y0;
        int count = columns * rows * Fine * Fine;
        var hits = ArrayPool<Hit>.Shared.Rent(count);
        var depths = ArrayPool<float>.Shared.Rent(count);
        for (var pixel = 0; pixel < columns * rows; pixel++)
            LookThrough(x0 + pixel % columns, y0 + pixel / columns, hits.AsSpan(pixel * Fine * Fine, Fine * Fine));
        Shade(back, 0);

        var any = false;
        if (near is not null)
            for (var pixel = 0; pixel < columns * rows; pixel++)
                any |= LookBefore(near, x0 + pixel % columns, y0 + pixel / columns, hits.AsSpan(pixel * Fine * Fine, Fine * Fine));
        if (any)
            Shade(front, behind);
        ArrayPool<Hit>.Shared.Return(hits);
        ArrayPool<float>.Shared.Return(depths);

        void Shade(Layer layer, int first)
        {
            for (var i = 0; i < count; i++)
            {
                var pixel = i / (Fine * Fine);
                var look = i % (Fine * Fine);
                depths[(pixel / columns * Fine + look / Fine) * columns * Fine + pixel % columns * Fine + look % Fine] =
                    InkDepth * MathF.Log(1 + hits[i].Distance) * (hits[i].Triangle >= Math.Max(first, ground) ? 1 : -1);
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
        var (camera, turned) = scene.Eye.Towards(Way((left + right) / 2f, (top + bottom) / 2f, 0));
        var shader = new Shader(triangles, coats, all, scene.Air.Rig with { SunBearing = scene.Air.Rig.SunBearing + turned }, camera);
        var ink = new Ink(depths, columns, rows, Fine);
        for (var y = top; y < bottom; y++)
        for (var x = left; x < right; x++)
        {
            var sum = Vector3.Zero;
            var colour = Vector3.Zero;
            var alpha = 0f;
            var last = int.MinValue;
            var nearest = float.MaxValue;
            var lined = ink.Near(x - x0, y - y0);
            for (var i = 0; i < Fine * Fine; i++)
            {
                int row = (y - y0) * Fine + i / Fine;
                int column = (x - x0) * Fine + i % Fine;
                ref readonly var hit = ref hits[((y - y0) * columns + x - x0) * Fine * Fine + i];
                var line = lined ? ink.At(column, row) * InkStrength : 0;
                if (first > 0 && hit.Triangle < first)
                {
                    if (line > 0)
                    {
                        alpha = alpha + line;
                        sum = sum + line * sky.Through(Ink.Colour, Way(x, y, i), hit.Distance, 1);
                    }
                    last = int.MinValue;
                    continue;
                }
                if (Part(hit) != last || (i & 3) == 0 && hit.Triangle != Open)
                    colour = Colour(shader, hit, Way(x, y, i), i);
                last = Part(hit);
                nearest = MathF.Min(nearest, hit.Distance);
                alpha = alpha + 1;
                sum += line > 0 ? Vector3.Lerp(colour, sky.Through(Ink.Colour, Way(x, y, i), hit.Distance, 1), line) : colour;
            }
            if (alpha <= 0)
                continue;
            layer.Picture.Row(y)[x] = Grade.Pixel(Rich(sum / alpha), MathF.Min(1, alpha / (Fine * Fine)));
            layer.Distances[y * width + x] = nearest;
        }
    }

    /// <summary>Haze takes colour and contrast from a picture; this restores some of both.</summary>
    static Vector3 Rich(Vector3 colour)
    {
        var grey = new Vector3(Vector3.Dot(colour, new(0.2126f, 0.7152f, 0.0722f)));
        var full = Vector3.Max(Vector3.Zero, grey + (colour - grey) * 1.12f);
        return new Vector3(MathF.Pow(full.X, 1.16f), MathF.Pow(full.Y, 1.16f), MathF.Pow(full.Z, 1.16f)) * 1.05f;
    }

    /// <summary>
    /// If the outermost samples hit the same triangle, so do those between them. If they hit different pieces of the ground,
    /// one sample per row is enough.
    /// </summary>
    void LookThrough(int x, int y, Span<Hit> looks)
    {
        foreach (var i in outermost)
            looks[i] = Look(Way(x, y, i));
        var isOne = IsOne(looks);
        if (
            isOne
            && looks[0].Triangle == looks[Fine - 1].Triangle
            && looks[0].Triangle == looks[Fine * (Fine - 1)].Triangle
            && looks[0].Triangle == looks[^1].Triangle
        )
            Fill(looks);
        else
            for (var i = 1; i < looks.Length - 1; i++)
                if (i is not (Fine - 1 or Fine * (Fine - 1)))
                    looks[i] = isOne && i % Fine > 0 ? looks[i - i % Fine] : Look(Way(x, y, i));
    }

    /// <summary>Samples covered by the foreground. False if there are none.</summary>
    bool LookBefore(BoundsTree near, int x, int y, Span<Hit> looks)
    {
        var wasOne = IsOne(looks);
        var any = false;
        foreach (var i in outermost)
            any |= Cover(ref looks[i], i);
        if (!any && wasOne)
            return false;
        if (IsOne(looks))
            Fill(looks);
        else
            for (var i = 1; i < looks.Length - 1; i++)
                if (i is not (Fine - 1 or Fine * (Fine - 1)))
                    any |= Cover(ref looks[i], i);
        return any;

        bool Cover(ref Hit look, int i)
        {
            if (!near.Nearest(scene.Eye.At, Way(x, y, i), look.Distance, out var hit))
                return false;
            look = hit with { Triangle = behind + hit.Triangle };
            return true;
        }
    }

    bool IsOne(Span<Hit> looks) =>
        Part(looks[0]) == Part(looks[Fine - 1]) && Part(looks[0]) == Part(looks[Fine * (Fine - 1)]) && Part(looks[0]) == Part(looks[^1]);

    /// <summary>The ground is a single surface, however many triangles it has.</summary>
    int Part(in Hit hit) => hit.Triangle >= 0 && hit.Triangle < ground ? 0 : hit.Triangle;

    static void Fill(Span<Hit> looks)
    {
        var first = looks[0];
        var alongRow = looks[Fine - 1];
        var alongColumn = looks[Fine * (Fine - 1)];
        for (var i = 1; i < looks.Length - 1; i++)
        {
            if (i is Fine - 1 or Fine * (Fine - 1))
                continue;
            float u = i % Fine / (Fine - 1f);
            float v = i / Fine / (Fine - 1f);
            float Between(float a, float b, float c) => a + (b - a) * u + (c - a) * v;
            looks[i] = first with
            {
                Distance = Between(first.Distance, alongRow.Distance, alongColumn.Distance),
                U = Between(first.U, alongRow.U, alongColumn.U),
                V = Between(first.V, alongRow.V, alongColumn.V),
            };
        }
    }

    Hit Look(Vector3 direction)
    {
        var water = direction.Z < -1e-4f ? -scene.Eye.At.Z / direction.Z : Horizon;
        if (far.Nearest(scene.Eye.At, direction, MathF.Min(water, Horizon), out var hit))
            return hit;
        return new() { Triangle = water < Horizon ? Water : Open, Distance = MathF.Min(water, Horizon) };
    }

    Vector3 Colour(Shader shader, in Hit hit, Vector3 direction, int turn)
    {
        if (hit.Triangle == Open)
            return sky.At(direction);
        var at = scene.Eye.At + direction * hit.Distance;
        var colour =
            hit.Triangle == Water
                ? sea.At(at, direction, hit.Distance, (from, to) => Mirrored(shader, from, to, turn))
                : Lit(shader, hit, at, turn);
        return sky.Through(colour, direction, hit.Distance, at.Z);
    }

    Vector3? Mirrored(Shader shader, Vector3 from, Vector3 direction, int turn) =>
        all.Nearest(from + direction * 0.05f, direction, 60, out var hit) && hit.Triangle >= ground
            ? Lit(shader, hit, from + direction * (0.05f + hit.Distance), turn)
            : null;

    Vector3 Lit(Shader shader, in Hit hit, Vector3 at, int turn)
    {
        Span<Vector3> colour = stackalloc Vector3[1];
        shader.Light(hit, at, turn, colour);
        return Grade.Film(colour[0]);
    }
}
