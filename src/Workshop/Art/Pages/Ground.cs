using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;
using SkiaSharp;

namespace Foothold.Workshop.Art.Pages;

/// Paints the ground plane: grass, trodden earth, roads, beach and sea. Roads and yards are drawn into soft masks with
/// Skia; every pixel then mixes its colour from those masks and from noise in world units. Inland is the distance
/// from the waterline, below zero in the sea.
public sealed class Ground(int width, int height, float scale, Vector2 middle, Func<float, float, float> inland)
{
    static readonly float Flat = MathF.Sin(48 * MathF.PI / 180);
    readonly SKBitmap roads = new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);

    static readonly Vector3 GrassDeep = Shown("6b9142"), Grass = Shown("86a94e"), GrassDry = Shown("a5b35b");
    static readonly Vector3 Soil = Shown("b3905c"), SoilDark = Shown("94734a"), Sand = Shown("e6cf96"), SandWet = Shown("bd9f6c");
    static readonly Vector3 Shallow = Shown("6cc3bd"), Sea = Shown("3390a8"), Deep = Shown("1f6a8c"), Foam = Shown("f4fbf2");

    public Vector2 ToScreen(float x, float y) =>
        new(width / 2f + (x + y - middle.X - middle.Y) * 0.70711f * scale, height / 2f + (x - y - middle.X + middle.Y) * 0.70711f * scale * Flat);

    public void Road(float wide, params Vector2[] points)
    {
        using var path = new SKPathBuilder();
        for (var i = 0; i < points.Length; i++)
        {
            var at = ToScreen(points[i].X, points[i].Y);
            if (i == 0) path.MoveTo(at.X, at.Y); else path.LineTo(at.X, at.Y);
        }
        using var line = path.Detach();
        using var canvas = new SKCanvas(roads);
        using var corner = SKPathEffect.CreateCorner(scale * 2.5f);
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, scale * 0.16f);
        using var brush = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = wide * scale * 0.86f, Color = SKColors.Red, IsAntialias = true, PathEffect = corner, MaskFilter = blur, StrokeCap = SKStrokeCap.Round, BlendMode = SKBlendMode.Plus };
        canvas.DrawPath(line, brush);
    }

    /// Trodden earth around a building.
    public void Yard(float x, float y, float sizeX, float sizeY)
    {
        using var path = new SKPathBuilder();
        foreach (var (i, j) in ((int, int)[])[(-1, -1), (1, -1), (1, 1), (-1, 1)])
        {
            var at = ToScreen(x + i * sizeX / 2, y + j * sizeY / 2);
            if (i == -1 && j == -1) path.MoveTo(at.X, at.Y); else path.LineTo(at.X, at.Y);
        }
        path.Close();
        using var area = path.Detach();
        using var canvas = new SKCanvas(roads);
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, scale * 0.22f);
        using var brush = new SKPaint { Color = new SKColor(0, 190, 0), IsAntialias = true, MaskFilter = blur, BlendMode = SKBlendMode.Plus };
        canvas.DrawPath(area, brush);
    }

    bool IsGrass(int column, int row)
    {
        var mark = roads.GetPixel(column, row);
        var at = ToWorld(column, row);
        return mark.Red < 30 && mark.Green < 60 && -inland(at.X, at.Y) < -3.2f;
    }

    Vector2 ToWorld(float column, float row)
    {
        float across = (column - width / 2f) / scale * 1.41421f, down = (row - height / 2f) / scale / Flat * 1.41421f;
        return new Vector2(across + down, across - down) / 2 + middle;
    }

    public void Paint(SKBitmap picture)
    {
        var pixels = picture.GetPixels();
        var mask = roads.GetPixels();
        Parallel.For(0, height, row =>
        {
            Span<uint> line, marks;
            unsafe
            {
                line = new Span<uint>((uint*)pixels + row * width, width);
                marks = new Span<uint>((uint*)mask + row * width, width);
            }
            for (var column = 0; column < width; column++)
            {
                var at = ToWorld(column, row);
                var c = Vector3.Clamp(At(at.X, at.Y, (marks[column] & 255) / 255f, (marks[column] >> 8 & 255) / 255f), Vector3.Zero, Vector3.One) * 255;
                line[column] = (uint)c.X | (uint)c.Y << 8 | (uint)c.Z << 16 | 0xff000000u;
            }
        });
    }

    Vector3 At(float x, float y, float road, float yard)
    {
        float broad = Noise.Cloudy(new(x * 0.16f, y * 0.16f, 1)), fine = Noise.Cloudy(new(x * 1.3f, y * 1.3f, 5)), grain = Noise.Smooth(new(x * 9, y * 9, 2));
        var colour = Vector3.Lerp(Vector3.Lerp(GrassDeep, Grass, Noise.Ramp(0.3f, 0.55f, broad)), GrassDry, Noise.Ramp(0.55f, 0.8f, broad) * 0.8f);
        colour *= 0.93f + 0.1f * fine + 0.05f * grain;

        var worn = MathF.Max(Noise.Ramp(0.3f, 0.55f, road + (fine - 0.5f) * 0.65f), 0.85f * Noise.Ramp(0.25f, 0.6f, yard + (fine - 0.5f) * 0.8f));
        var soil = Vector3.Lerp(SoilDark, Soil, Noise.Ramp(0.3f, 0.6f, fine * 0.7f + broad * 0.3f)) * (0.94f + 0.1f * grain);
        colour = Vector3.Lerp(colour, soil, worn);
        var verge = Noise.Ramp(0.12f, 0.3f, road + (fine - 0.5f) * 0.5f) * (1 - worn);
        colour *= 1 - 0.12f * verge;

        var sea = (fine - 0.5f) * 0.35f - inland(x, y);
        var beach = Noise.Ramp(-3.1f, -2.5f, sea + (fine - 0.5f) * 1.2f);
        var sand = Vector3.Lerp(Sand, SandWet, Noise.Ramp(-0.9f, -0.25f, sea)) * (0.94f + 0.05f * grain + 0.05f * fine);
        colour = Vector3.Lerp(colour, sand, beach);
        if (sea < -0.2f)
            return colour;

        var water = Vector3.Lerp(Vector3.Lerp(Shallow, Sea, Noise.Ramp(0, 3.2f, sea)), Deep, Noise.Ramp(2.5f, 11, sea));
        var swell = Noise.Cloudy(new(x * 0.9f + y * 0.25f, y * 0.55f, 8));
        water *= 0.93f + 0.14f * swell;
        var crest = 1 - Noise.Ramp(0, 0.025f, MathF.Abs(Noise.Cloudy(new(x * 0.8f, y * 0.45f, 14)) - 0.56f));
        water = Vector3.Lerp(water, Shallow * 1.12f, crest * 0.32f);
        // Three lines of foam that break up towards the open sea
        for (var i = 0; i < 3; i++)
        {
            var line = MathF.Abs(sea - 0.12f - i * 0.95f - 0.35f * Noise.Smooth(new(y * 0.5f, i * 7, 0)));
            var broken = Noise.Ramp(0.28f + i * 0.13f, 0.42f + i * 0.13f, Noise.Cloudy(new(x * 0.7f, y * 0.9f, i * 5)));
            water = Vector3.Lerp(water, Foam, (1 - Noise.Ramp(0.03f, 0.17f - i * 0.035f, line)) * broken * (0.95f - i * 0.25f));
        }
        return Vector3.Lerp(colour, water, Noise.Ramp(-0.2f, 0.08f, sea));
    }

    /// Small strokes of grass and a few flowers break up the lawn.
    public void Tufts(SKCanvas canvas)
    {
        var dice = new Dice(21);
        using var blade = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = 1.5f, IsAntialias = true, StrokeCap = SKStrokeCap.Round };
        using var dot = new SKPaint { IsAntialias = true };
        for (var i = 0; i < 3000; i++)
        {
            float px = dice.Between(0, width), py = dice.Between(0, height);
            if (!IsGrass((int)px, (int)py))
                continue;
            var light = dice.Next() > 0.5f;
            blade.Color = light ? new SKColor(190, 208, 110, 100) : new SKColor(70, 105, 45, 100);
            for (var k = -1; k <= 1; k++)
                canvas.DrawLine(px + k * 2f, py, px + k * 3.6f, py - dice.Between(3, 6), blade);
            if (i % 37 == 0)
            {
                dot.Color = i % 2 == 0 ? new SKColor(250, 240, 200, 230) : new SKColor(244, 200, 90, 230);
                for (var k = 0; k < 4; k++)
                    canvas.DrawCircle(px + dice.Between(-9, 9), py + dice.Between(-6, 6), 1.5f, dot);
            }
        }
    }

    static Vector3 Shown(string hex)
    {
        var c = SKColor.Parse("#" + hex);
        return new Vector3(c.Red, c.Green, c.Blue) / 255;
    }
}
