namespace Foothold.Stage;

/// <summary>Paints the lines on a canvas, whether that is mirrored or not.</summary>
public sealed partial class TextLayout
{
    [ThreadStatic]
    static SKPaint? inkOfThread;

    [ThreadStatic]
    static SKPaint? edgeOfThread;

    static SKPaint Edge =>
        edgeOfThread ??= new()
        {
            IsAntialias = true,
            IsStroke = true,
            StrokeJoin = SKStrokeJoin.Round,
        };

    /// <summary>Paints the text. In a mirrored layer the text is flipped back, and start and end are exchanged.</summary>
    public void Paint(Painter painter, float x, float y)
    {
        if (!painter.Mirrored)
        {
            Paint(painter.Canvas, x, y);
            return;
        }
        painter.Canvas.Save();
        painter.Canvas.Scale(-1, 1, x, 0);
        Paint(
            painter.Canvas,
            x,
            y,
            fit.Align switch
            {
                Align.Start => Align.End,
                Align.End => Align.Start,
                _ => Align.Center,
            }
        );
        painter.Canvas.Restore();
    }

    public void Paint(SKCanvas canvas, float x, float y) => Paint(canvas, x, y, fit.Align);

    void Paint(SKCanvas canvas, float x, float y, Align align)
    {
        if (style.Outline > 0)
            Outline(canvas, x, y, align);
        var ink = inkOfThread ??= new() { IsAntialias = true };
        var top = y - Height / 2;
        for (var i = 0; i < lines.Length; i++)
        {
            if (style.Strike is { } colour)
                Strike(canvas, x + Left(lines[i].Width, align), top + lineHeights[i] / 2, lines[i].Width, colour);
            lines[i].Fill(canvas, x + Left(lines[i].Width, align), Baseline(top, i), ink, style.Color, shade);
            top += lineHeights[i];
        }
    }

    /// <summary>Paints the stroke through a line. The letters come after that, so that even small digits stay readable.</summary>
    void Strike(SKCanvas canvas, float left, float middle, float width, SKColor colour)
    {
        var size = style.Size * Scale;
        var edge = Edge;
        edge.Color = colour;
        edge.StrokeWidth = size * .12f;
        canvas.DrawLine(left - size * .15f, middle + size * .2f, left + width + size * .15f, middle - size * .2f, edge);
    }

    /// <summary>
    /// Paints the outlines of all lines. The letters come after that, so that no outline overlaps the line above.
    /// </summary>
    void Outline(SKCanvas canvas, float x, float y, Align align)
    {
        var edge = Edge;
        edge.Color = style.Rim ?? Theme.Ink;
        edge.StrokeWidth = style.Outline * Scale;
        var top = y - Height / 2;
        for (var i = 0; i < lines.Length; i++)
        {
            float left = x + Left(lines[i].Width, align);
            float baseline = Baseline(top, i);
            if (style.Drop > 0)
                lines[i].Outline(canvas, left, baseline + style.Drop, edge);
            lines[i].Outline(canvas, left, baseline, edge);
            top += lineHeights[i];
        }
    }

    static float Left(float width, Align align) =>
        align switch
        {
            Align.Start => 0,
            Align.Center => -width / 2,
            _ => -width,
        };

    /// <summary>The baseline of a line. It is chosen so that capitals are centred on the line.</summary>
    float Baseline(float top, int line) =>
        top + lineHeights[line] / 2 + style.Size * Scale * (Fonts.Main(style.Weight)?.CapitalHeight ?? 0) / 2;
}
