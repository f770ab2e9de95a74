using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;
using Foothold.Workshop.Art.Sprites;
using SkiaSharp;

namespace Foothold.Workshop.Art.Fields;

/// <summary>
/// Paints the ground of a field: grass, trodden earth, paving, beach and sea. Near the beach the sea is translucent, so that
/// the light on the moving water shows through; far out it is too deep for that, and still.
/// </summary>
public sealed class GroundPainter(Field field)
{
    static readonly Vector3 grassDeep = Tone.Shown("6b9142");
    static readonly Vector3 grass = Tone.Shown("86a94e");
    static readonly Vector3 grassDry = Tone.Shown("a5b35b");
    static readonly Vector3 forest = Tone.Shown("5d7f3d");
    static readonly Vector3 sand = Tone.Shown("e6cf96");
    static readonly Vector3 sandWet = Tone.Shown("bd9f6c");
    static readonly Vector3 slab = Tone.Shown("bdb59f");
    static readonly Vector3 slabDark = Tone.Shown("9c937e");
    static readonly Vector3 wallTop = Tone.Shown("98907e");
    static readonly Vector3 wallFoot = Tone.Shown("5b5a4e");
    static readonly Vector3 shallow = Tone.Shown("74cfc6");
    static readonly Vector3 sea = Tone.Shown("3390a8");
    static readonly Vector3 deep = Tone.Shown("1f6a8c");
    static readonly Vector3 foam = Tone.Shown("f4fbf2");

    static readonly SKColor[] petals = [new(250, 244, 222), new(250, 244, 222), new(246, 206, 92), new(240, 150, 160), new(196, 170, 236)];

    /// <summary>The width of the beach.</summary>
    readonly float beach = field.Plan.Number("beach", 3);

    /// <summary>How much of the grass is yellow, from 0 to 1.</summary>
    readonly float dry = field.Plan.Number("dry", 0);

    /// <summary>How far out the sea bed is still visible.</summary>
    const float Depth = 17;

    // Broad variations of the ground, and the density of the woods
    readonly InterpolatedGrid broad = new(field.View, at => Noise.Cloudy(new(at * 0.16f, 1)));
    readonly InterpolatedGrid wood = new(field.View, at => Growth.Density(field, at));

    public Picture Paint()
    {
        var view = field.View;
        var picture = new Picture(
            view.Width,
            view.Height,
            new uint[view.Width * view.Height],
            -new Vector2(view.Left, view.Top) * view.Scale
        );
        Parallel.For(
            0,
            view.Height,
            y =>
            {
                var row = picture.Row(y);
                for (var x = 0; x < row.Length; x++)
                {
                    var (colour, cover) = ColourAt(x, y);
                    row[x] = Tone.Pack(colour, cover);
                }
            }
        );
        return AddDetails(picture);
    }

    (Vector3 Colour, float Cover) ColourAt(int x, int y)
    {
        var at = field.View.Ground(x, y);
        var pixel = y * field.View.Width + x;
        var masks = field.Masks;
        var inland = masks.IsBasin(pixel) ? -1 : field.Shore.Inland(at);
        float broad = this.broad.At(x, y);
        float fine = Noise.Cloudy(new(at * 1.3f, 5));
        var grain = Noise.Smooth(new(at * 9, 2));
        if (masks.Paving(pixel) is > 0.5f)
            return (Paving(at, broad, fine) * (0.97f + 0.05f * grain), 1);
        if (inland < 0.4f && masks.Wall(pixel) is > 0 and var wall)
            return (
                Vector3.Lerp(wallFoot, wallTop, wall)
                    * (0.85f + 0.3f * Noise.Hash((int)MathF.Floor(at.X * 1.5f), (int)MathF.Floor(at.Y * 1.5f))),
                1
            );

        var (colour, cover) = masks.IsBasin(pixel) ? (sea, 0.25f) : Coast();
        if (inland >= 0 || masks.Shade(pixel) is not (> 0 and var shade))
            return (colour, cover);
        // The shadow of a quay fades into the water around it
        return (Vector3.Lerp(colour, Vector3.Lerp(sea, wallFoot, 0.6f) * 0.6f, shade), cover + MathF.Max(0, 0.7f - cover) * shade);

        (Vector3, float) Coast()
        {
            // The water's edge wanders a little, as the waves leave it
            var depth = (Noise.Smooth(new(at * 0.55f, 6)) - 0.5f) * 0.5f - inland;
            var land = Vector3.Zero;
            if (depth < 0.1f)
            {
                land = Meadow(broad, fine, wood.At(x, y)) * (0.93f + 0.1f * fine + 0.05f * grain);
                var road = masks.Road(pixel);
                var yard = masks.Yard(pixel);
                var worn = MathF.Max(Noise.Ramp(0.3f, 0.55f, road + (fine - 0.5f) * 0.65f), Soil.Worn(yard, fine));
                land *= 1 - 0.12f * Noise.Ramp(0.12f, 0.3f, MathF.Max(road, yard * 0.8f) + (fine - 0.5f) * 0.5f) * (1 - worn);
                land = Vector3.Lerp(land, Soil.At(broad, fine, grain), worn);
                var sandy = Noise.Ramp(
                    -beach - 0.7f,
                    -beach + 0.5f,
                    depth + (fine - 0.5f) * 1.1f + (grain - 0.5f) * 0.35f + (broad - 0.5f) * beach * 0.7f
                );
                var ripples = 0.03f * MathF.Sin((at.X * 0.8f + at.Y * 0.3f + fine * 2.5f) * 7) * Noise.Ramp(0.45f, 0.7f, broad);
                land = Vector3.Lerp(
                    land,
                    Vector3.Lerp(sand, sandWet, Noise.Ramp(-1.5f, -0.35f, depth + (fine - 0.5f) * 0.8f))
                        * (0.93f + 0.06f * grain + 0.07f * fine + ripples),
                    sandy
                );
            }
            return depth < -0.2f ? (land, 1) : Water(at, depth, broad, land);
        }
    }

    Vector3 Meadow(float broad, float fine, float wood)
    {
        var colour = Vector3.Lerp(
            Vector3.Lerp(grassDeep, grass, Noise.Ramp(0.3f, 0.55f, broad)),
            grassDry,
            Noise.Ramp(0.55f, 0.8f, broad + 0.3f * dry) * 0.8f
        );
        return Vector3.Lerp(colour, forest, 0.7f * Noise.Ramp(0.2f, 0.9f, wood + (fine - 0.5f) * 0.5f));
    }

    /// <summary>Concrete slabs in rows, each a little different, worn and patched.</summary>
    static Vector3 Paving(Vector2 at, float broad, float fine)
    {
        const float width = 2.4f;
        const float depth = 1.6f;
        var row = MathF.Floor(at.Y / depth);
        float x = at.X / width + Noise.Hash((int)row, 7) * 0.8f;
        float y = at.Y / depth;
        var gap = MathF.Min(MathF.Abs(x - MathF.Round(x)) * width, MathF.Abs(y - MathF.Round(y)) * depth);
        var colour =
            Vector3.Lerp(slabDark, slab, 0.3f + 0.25f * Noise.Hash((int)MathF.Floor(x), (int)row, 4) + 0.6f * broad)
            * (0.9f + 0.16f * fine);
        colour = Vector3.Lerp(colour, Soil.Dark, 0.25f * Noise.Ramp(0.5f, 0.75f, Noise.Cloudy(new(at * 0.7f, 9))));
        return Vector3.Lerp(colour * 0.8f, colour, Noise.Ramp(0.01f, 0.06f, gap));
    }

    /// <summary>The sea: from turquoise over the sand to a dark blue, with waves that run up the beach.</summary>
    static (Vector3, float) Water(Vector2 at, float depth, float broad, Vector3 land)
    {
        var far = depth + 9 * (broad - 0.5f);
        var colour = Vector3.Lerp(Vector3.Lerp(shallow, sea, Noise.Ramp(0.5f, 7.5f, depth)), deep, Noise.Ramp(2, Depth + 4, far) * 0.9f);
        // A broad swell, longer across the screen than down
        colour *=
            1
            + 0.1f
                * (Noise.Smooth(new((at.X - at.Y) * 0.16f + 2 * broad, (at.X + at.Y) * 0.34f + 3 * broad, 3)) - 0.5f)
                * Noise.Ramp(2, 9, depth);
        var cover = MathF.Max(1 - Noise.Ramp(-1, 3, depth) * 0.55f, Noise.Ramp(3, Depth, depth));
        for (var i = 0; i < 3; i++)
        {
            // Each wave is a long stroke that ends in a point
            var off = MathF.Abs(depth - 0.25f - i * 1.25f - 0.5f * Noise.Smooth(new(at * 0.18f, i * 7)));
            var width = (0.22f - i * 0.04f) * Noise.Ramp(0.12f + i * 0.17f, 0.3f + i * 0.17f, Noise.Smooth(new(at * 0.24f, i * 5 + 2)));
            var white = (1 - Noise.Ramp(width * 0.5f, width + 0.03f, off)) * (0.95f - i * 0.2f) * Noise.Ramp(0.02f, 0.07f, width);
            colour = Vector3.Lerp(colour, foam, white);
            cover = MathF.Max(cover, white);
        }
        var wet = Noise.Ramp(-0.2f, 0.08f, depth);
        return (Vector3.Lerp(land, colour, wet), float.Lerp(1, cover, wet));
    }

    /// <summary>Edges of quays and painted lines; small strokes of grass and a few flowers that break up the lawn.</summary>
    Picture AddDetails(Picture picture)
    {
        var view = field.View;
        using var bitmap = picture.ToBitmap();
        using var canvas = new SKCanvas(bitmap);
        using (
            var stone = new SKPaint
            {
                Style = SKPaintStyle.Stroke,
                IsAntialias = true,
                StrokeWidth = 0.5f * view.Scale,
                Color = new(0xd6, 0xcd, 0xb6),
            }
        )
        {
            canvas.Save();
            canvas.ClipPath(field.Masks.Quay, antialias: true);
            canvas.DrawPath(field.Masks.Quay, stone);
            stone.StrokeWidth = 0.06f * view.Scale;
            stone.Color = new(0x6f, 0x66, 0x55, 160);
            canvas.DrawPath(field.Masks.Quay, stone);
            canvas.Restore();
        }
        foreach (var line in field.Plan["stripe"])
        {
            using var path = field.Masks.Outline(FieldPlan.Places(line.AsSpan(2)), close: false);
            using var dashes = line[1] > 0 ? SKPathEffect.CreateDash([line[1] * view.Scale, line[1] * view.Scale * 0.7f], 0) : null;
            using var paint = new SKPaint
            {
                Style = SKPaintStyle.Stroke,
                IsAntialias = true,
                StrokeWidth = line[0] * view.Scale,
                Color = new(250, 246, 230, 190),
                PathEffect = dashes,
            };
            canvas.DrawPath(path, paint);
        }
        Tufts(canvas);
        Flowers(canvas);
        canvas.Flush();
        return Picture.Of(bitmap, picture.Anchor);
    }

    void Tufts(SKCanvas canvas)
    {
        var view = field.View;
        var dice = new Dice(21);
        using var blade = new SKPaint
        {
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 0.034f * view.Scale,
            IsAntialias = true,
            StrokeCap = SKStrokeCap.Round,
        };
        var unit = view.Scale / 48;
        for (var i = view.Width * view.Height / 700; i > 0; i--)
        {
            var at = new Vector2(dice.Between(0, view.Width), dice.Between(0, view.Height));
            var height = dice.Between(3, 6) * unit;
            var light = dice.Next() > 0.5f;
            if (!IsMeadow(at))
                continue;
            blade.Color = light ? new SKColor(190, 208, 110, 100) : new SKColor(70, 105, 45, 100);
            for (var k = -1; k <= 1; k++)
                canvas.DrawLine(at.X + k * 2 * unit, at.Y, at.X + k * 3.6f * unit, at.Y - height, blade);
        }
    }

    /// <summary>Flowers stand together, each patch in its own colour, thinner towards its edge.</summary>
    void Flowers(SKCanvas canvas)
    {
        var view = field.View;
        var dice = new Dice(34);
        var unit = view.Scale / 48;
        using var dot = new SKPaint { IsAntialias = true };
        for (var i = view.Width * view.Height / 45000; i > 0; i--)
        {
            var middle = new Vector2(dice.Between(0, view.Width), dice.Between(0, view.Height));
            var colour = petals[(int)dice.Between(0, petals.Length)];
            var width = dice.Between(14, 60) * unit;
            for (var k = dice.Between(5, 0.5f * width / unit); k > 0; k--)
            {
                var (sin, cos) = MathF.SinCos(dice.Between(0, MathF.Tau));
                var far = dice.Next() * width;
                var at = middle + new Vector2(cos * far, sin * far * 0.6f);
                var size = dice.Between(1.2f, 2) * unit;
                if (!IsMeadow(at))
                    continue;
                dot.Color = new(52, 84, 38, 110);
                canvas.DrawCircle(at.X + 0.6f * size, at.Y + 0.9f * size, 1.2f * size, dot);
                dot.Color = colour;
                canvas.DrawCircle(at.X, at.Y, size, dot);
            }
        }
    }

    bool IsMeadow(Vector2 pixel) =>
        field.View.Ground(pixel.X, pixel.Y) is var at && !field.Masks.InUse(at) && field.Shore.Inland(at) > beach * 1.5f + 1;
}
