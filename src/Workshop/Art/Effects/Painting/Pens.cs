using Foothold.Workshop.Art.Paint;
using SkiaSharp;

namespace Foothold.Workshop.Art.Effects;

/// <summary>Lines and shapes for markers. On the ground, units are the field's; upright pictures face the viewer.</summary>
static class Pens
{
    const string Outline = "2a1c18";

    /// <summary>A pen for lines of this width; without a width, a brush that fills shapes.</summary>
    public static SKPaint Pen(string colour, float alpha, float width = 0, float blur = 0) =>
        new()
        {
            IsAntialias = true,
            Color = EffectColours.ToColour(Tone.Shown(colour), alpha),
            StrokeWidth = width,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
            Style = width > 0 ? SKPaintStyle.Stroke : SKPaintStyle.Fill,
            MaskFilter = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null,
        };

    /// <summary>A coloured line inside a dark one, so that it is visible on grass, sand and stone.</summary>
    public static void DrawLined(this SKCanvas canvas, SKPath path, string colour, float width, float alpha = 1, float edge = 0.08f)
    {
        using (var dark = Pen(Outline, 0.55f * alpha, width + edge))
            canvas.DrawPath(path, dark);
        using var line = Pen(colour, alpha, width);
        canvas.DrawPath(path, line);
    }

    /// <summary>A coloured shape with a dark edge.</summary>
    public static void DrawFilled(this SKCanvas canvas, SKPath path, string colour, float alpha = 1, float edge = 0.1f)
    {
        using (var dark = Pen(Outline, 0.8f * alpha, edge))
            canvas.DrawPath(path, dark);
        using var fill = Pen(colour, alpha);
        canvas.DrawPath(path, fill);
    }

    public static SKPath Draw(Action<SKPathBuilder> draw)
    {
        using var path = new SKPathBuilder();
        draw(path);
        return path.Detach();
    }

    public static SKPath Polygon(params Vector2[] corners) =>
        Draw(path => path.AddPoly([.. corners.Select(at => new SKPoint(at.X, at.Y))], true));

    public static SKPath Arc(float radius, float from, float sweep) =>
        Draw(path => path.ArcTo(new(-radius, -radius, radius, radius), from, sweep, true));

    /// <summary>Draws the green cross over units that are being healed.</summary>
    public static void Cross(this EffectFrame p, Vector3 at, float half, float strength) =>
        p.Standing(
            at,
            canvas =>
            {
                var thin = half * 0.36f;
                using var cross = Polygon(
                    new(-thin, half),
                    new(thin, half),
                    new(thin, thin),
                    new(half, thin),
                    new(half, -thin),
                    new(thin, -thin),
                    new(thin, -half),
                    new(-thin, -half),
                    new(-thin, -thin),
                    new(-half, -thin),
                    new(-half, thin),
                    new(-thin, thin)
                );
                canvas.DrawFilled(cross, "b4f79a", strength, 0.09f);
            }
        );
}
