using SkiaSharp;

namespace Foothold.Client;

/// <summary>The game's name under its emblem, with the sun behind. Everything keeps to the middle of the box.</summary>
public sealed class TitlePicture : Graphic
{
    const string Name = "FOOTHOLD";
    const float EmblemSize = 246, LetterSize = 126, Outline = 21, Drop = 9, Sun = 620;
    static readonly SKPath Letters = Write();

    public override string Words => "Foothold";

    protected override void Paint(Painter painter, SKRect place) => painter.Upright(place.MidX, () =>
    {
        var canvas = painter.Canvas;
        DrawSun(canvas, place.MidX, place.Top + 200);
        Emblem.Draw(canvas, place.MidX, place.Top + 159, EmblemSize);
        canvas.Save();
        canvas.Translate(place.MidX - Letters.Bounds.MidX, place.Top + 330 + LetterSize * 0.35f);
        using (var ink = Look.Stroke(Look.Ink, Outline))
        {
            canvas.DrawPath(Letters, ink);
            canvas.Translate(0, Drop);
            canvas.DrawPath(Letters, ink);
            canvas.Translate(0, -Drop);
        }
        using (var face = Look.Down(Letters.Bounds, Look.Cream, Look.Cream, Look.Brass)) canvas.DrawPath(Letters, face);
        canvas.Restore();
    });

    static void DrawSun(SKCanvas canvas, float x, float y)
    {
        using var glow = new SKPaint { IsAntialias = true, Shader = SKShader.CreateRadialGradient(new(x, y), Sun, [Look.Cream.Fade(0.7f), Look.Brass.Fade(0.26f), Look.Brass.Fade(0)], SKShaderTileMode.Clamp) };
        canvas.DrawCircle(x, y, Sun, glow);
        using var ray = Shapes.Poly(x, y, x - Sun * 0.09f, y - Sun, x + Sun * 0.09f, y - Sun);
        for (var i = 0; i < 16; i++)
        {
            canvas.Save();
            canvas.RotateDegrees(i * 22.5f, x, y);
            canvas.DrawPath(ray, glow);
            canvas.Restore();
        }
    }

    static SKPath Write()
    {
        using var face = SKTypeface.FromFamilyName("Inter", SKFontStyleWeight.ExtraBold, SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
        using var font = new SKFont(face, LetterSize) { Hinting = SKFontHinting.None };
        // Outlined letters stand a little wider, or their outlines close up
        var widths = font.GetGlyphWidths(Name);
        return Shapes.Build(whole =>
        {
            var x = 0f;
            for (var i = 0; i < Name.Length; i++)
            {
                using var letter = font.GetTextPath(Name[i].ToString(), new SKPoint(x, 0));
                whole.AddPath(letter);
                x += widths[i] + LetterSize * 0.022f;
            }
        });
    }
}
