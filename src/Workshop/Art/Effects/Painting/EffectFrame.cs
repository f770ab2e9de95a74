using System.Runtime.InteropServices;
using Foothold.Workshop.Art.Light;
using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Sprites;
using SkiaSharp;

namespace Foothold.Workshop.Art.Effects;

/// <summary>
/// One frame of an effect being painted. Positions are in units: x to the right, y away from the viewer, z up. The body is
/// sorted among the other sprites; the glow is added on top of everything.
/// </summary>
public sealed class EffectFrame : IDisposable
{
    static readonly float groundScale = MathF.Sin(Camera.PitchDegrees * MathF.PI / 180);
    static readonly float heightScale = MathF.Cos(Camera.PitchDegrees * MathF.PI / 180);

    readonly float scale;
    readonly Vector2 anchor;
    readonly SKBitmap body;
    readonly SKBitmap glow;
    readonly SKCanvas onBody;
    readonly SKCanvas onGlow;
    readonly List<Puff> puffs = [];

    public EffectFrame(Vector4 extent, float scale)
    {
        this.scale = scale;
        // How far the effect extends to the left, up, right and down
        anchor = new(MathF.Ceiling(extent.X * scale), MathF.Ceiling(extent.Y * scale));
        var info = Picture.Format((int)(anchor.X + MathF.Ceiling(extent.Z * scale)), (int)(anchor.Y + MathF.Ceiling(extent.W * scale)));
        body = new(info);
        glow = new(info);
        onBody = new(body);
        onGlow = new(glow);
        onBody.Clear();
        onGlow.Clear();
    }

    /// <summary>Adds a ball of smoke or the like. Puffs added one after another form a single cloud.</summary>
    /// <param name="cover">How dense it is, from 0 to 1.</param>
    /// <param name="heat">How hot it is, from 0 (cold) to 1 (white).</param>
    public void Puff(Vector3 at, float radius, Stuff stuff, float cover = 1, float heat = 0, float seed = 0)
    {
        if (radius > 0.01f && cover > 0.01f)
            puffs.Add(new(at, radius, stuff, MathF.Min(1, cover), heat, seed));
    }

    /// <summary>Paints all puffs added so far. Later ones are painted on top.</summary>
    public void Settle()
    {
        if (puffs.Count == 0)
            return;
        using var layer = new SKBitmap(body.Info);
        CloudPainter.Paint(layer, anchor, scale, puffs);
        onBody.DrawBitmap(layer, 0, 0, SKSamplingOptions.Default);
        puffs.Clear();
    }

    /// <summary>A flying splinter: dark with one lit edge.</summary>
    public void Chip(Vector3 at, float size, float turn, string light = "8a7358", string dark = "3b2f2a", float alpha = 1)
    {
        Settle();
        var p = Pixel(at);
        onBody.Save();
        onBody.Translate(p.X, p.Y);
        onBody.RotateRadians(turn);
        using var brush = new SKPaint { IsAntialias = true, Color = EffectColours.ToColour(Tone.Shown(dark), alpha) };
        var half = size * scale / 2;
        onBody.DrawRect(-half, -half * 0.6f, half * 2, half * 1.2f, brush);
        brush.Color = EffectColours.ToColour(Tone.Shown(light), alpha);
        onBody.DrawRect(-half * 0.8f, -half * 0.6f, half * 1.5f, half * 0.65f, brush);
        onBody.Restore();
    }

    /// <summary>A bright line that is thickest at its head.</summary>
    public void Spark(Vector3 from, Vector3 to, float width, string colour = "ffd070", float strength = 1, bool solid = false)
    {
        if (strength <= 0)
            return;
        Vector2 a = Pixel(from);
        Vector2 b = Pixel(to);
        var side = new Vector2(a.Y - b.Y, b.X - a.X);
        side = side.Length() > 0.01f ? Vector2.Normalize(side) * width * scale / 2 : new(width * scale / 2, 0);
        using var outline = new SKPathBuilder();
        outline.MoveTo(a.X, a.Y);
        outline.LineTo(b.X + side.X, b.Y + side.Y);
        outline.ArcTo(
            new(width * scale / 2, width * scale / 2),
            0,
            SKPathArcSize.Small,
            SKPathDirection.Clockwise,
            new(b.X - side.X, b.Y - side.Y)
        );
        outline.Close();
        using var shape = outline.Detach();
        using var brush = new SKPaint { IsAntialias = true, Color = EffectColours.ToColour(Tone.Shown(colour), strength) };
        if (solid)
        {
            Settle();
            onBody.DrawPath(shape, brush);
            return;
        }
        using var halo = new SKPaint
        {
            IsAntialias = true,
            Color = EffectColours.ToColour(Tone.Shown(colour), strength * 0.5f),
            MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, MathF.Max(0.6f, width * scale * 0.8f)),
        };
        onGlow.DrawPath(shape, halo);
        onGlow.DrawPath(shape, brush);
    }

    /// <summary>Light in the air around something hot.</summary>
    public void Glow(Vector3 at, float radius, string colour, float strength)
    {
        if (strength <= 0 || radius <= 0)
            return;
        var p = Pixel(at);
        var inner = Tone.Shown(colour);
        using var shader = SKShader.CreateRadialGradient(
            new(p.X, p.Y),
            radius * scale,
            [EffectColours.ToColour(inner, strength), EffectColours.ToColour(inner, strength * 0.35f), EffectColours.ToColour(inner, 0)],
            [0, 0.35f, 1],
            SKShaderTileMode.Clamp
        );
        using var brush = new SKPaint { Shader = shader, BlendMode = SKBlendMode.Screen };
        onGlow.DrawCircle(p.X, p.Y, radius * scale, brush);
    }

    /// <summary>
    /// A star with four or more thin points, for flashes and sparkles.
    /// </summary>
    /// <param name="waist">How far out the corners between the points are, as a fraction of the radius.</param>
    /// <param name="solid">Whether the star is painted on the body instead of the glow.</param>
    /// <param name="even">Whether all points are equally long; otherwise every second one is shorter.</param>
    public void Star(
        Vector3 at,
        float radius,
        int points,
        float turn,
        string colour,
        float strength,
        float waist = 0.16f,
        bool solid = false,
        bool even = false
    )
    {
        if (strength <= 0 || radius <= 0)
            return;
        var p = Pixel(at);
        using var outline = new SKPathBuilder();
        for (var i = 0; i < points * 2; i++)
        {
            var (sin, cos) = MathF.SinCos(turn + i * MathF.PI / points);
            var far =
                radius
                * scale
                * (
                    i % 2 == 0
                        ? even || i % 4 == 0
                            ? 1
                            : 0.72f
                        : waist
                );
            if (i == 0)
                outline.MoveTo(p.X + cos * far, p.Y + sin * far);
            else
                outline.LineTo(p.X + cos * far, p.Y + sin * far);
        }
        outline.Close();
        using var shape = outline.Detach();
        using var brush = new SKPaint { IsAntialias = true, Color = EffectColours.ToColour(Tone.Shown(colour), strength) };
        if (solid)
            Settle();
        (solid ? onBody : onGlow).DrawPath(shape, brush);
    }

    /// <summary>
    /// Draws something flat on the ground, in units; y points away from the viewer. Set shining for markers that have to glow.
    /// </summary>
    public void OnGround(Action<SKCanvas> draw, bool shining = false)
    {
        Settle();
        var canvas = shining ? onGlow : onBody;
        canvas.Save();
        canvas.Translate(anchor.X, anchor.Y);
        canvas.Scale(scale, -scale * groundScale);
        draw(canvas);
        canvas.Restore();
    }

    /// <summary>Draws a sign that faces the viewer around a place, in units; y is up, and as long on the screen as x.</summary>
    public void Standing(Vector3 at, Action<SKCanvas> draw)
    {
        Settle();
        var p = Pixel(at);
        onBody.Save();
        onBody.Translate(p.X, p.Y);
        onBody.Scale(scale, -scale);
        draw(onBody);
        onBody.Restore();
    }

    /// <summary>Paints the ground point by point; x to the right and y away, in units.</summary>
    public void Ground(Func<float, float, (Vector3 Colour, float Cover)> colour) => PaintPoints(colour, groundScale);

    /// <summary>Paints an upright picture point by point; x to the right and z up, in units.</summary>
    public void Upright(Func<float, float, (Vector3 Colour, float Cover)> colour) => PaintPoints(colour, heightScale);

    void PaintPoints(Func<float, float, (Vector3 Colour, float Cover)> colour, float squash)
    {
        Settle();
        using var layer = new SKBitmap(body.Info);
        var pixels = MemoryMarshal.Cast<byte, uint>(layer.GetPixelSpan());
        for (var row = 0; row < layer.Height; row++)
        for (var column = 0; column < layer.Width; column++)
        {
            var (shown, cover) = colour((column + 0.5f - anchor.X) / scale, (anchor.Y - row - 0.5f) / scale / squash);
            pixels[row * layer.Width + column] = Tone.Pack(shown, Math.Clamp(cover, 0, 1));
        }
        onBody.DrawBitmap(layer, 0, 0, SKSamplingOptions.Default);
    }

    Vector2 Pixel(Vector3 at)
    {
        var p = CloudPainter.ToScreen(at);
        return new(anchor.X + p.X * scale, anchor.Y - p.Y * scale);
    }

    public (Picture? Body, Picture? Glow) Finish()
    {
        Settle();
        onBody.Flush();
        onGlow.Flush();
        return (Picture.Of(body, anchor).Crop(), Picture.Of(glow, anchor).Crop());
    }

    public void Dispose()
    {
        onBody.Dispose();
        onGlow.Dispose();
        body.Dispose();
        glow.Dispose();
    }
}
