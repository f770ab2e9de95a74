namespace Foothold.Stage;

/// <summary>One line in Skia's form. It starts at x = 0, with its baseline at y = 0.</summary>
sealed class WrittenLine : IDisposable
{
    readonly List<(SKColor Colour, SKTextBlob Letters)> inks = [];
    readonly SKTextBlob? outlined;

    public WrittenLine(Shaping text, LineRange range, float scale)
    {
        Range = range;
        Width = range.Width * scale;
        var pen = Pen.Own;
        foreach (var (run, from, to, _, start) in text.Order(range))
        {
            if (from >= range.End)
                continue;
            pen.Take(run.Face, run.Size * scale, run.Slanted);
            var x = start;
            for (var i = run.FirstGlyph; i < run.EndGlyph; i++)
            {
                var glyph = text.Glyphs[i];
                if (glyph.Letter < from || glyph.Letter >= to)
                    continue;
                pen.Put(glyph.Id, (x + glyph.X) * scale, glyph.Y * scale, text.SpanAt(glyph.Letter).Style.Color);
                x += glyph.Width;
            }
        }
        if (range.Tail != '\0' && text.TailOf(range.End, range.Tail) is var (face, tail, size, width))
        {
            pen.Take(face, size * scale, slanted: false);
            pen.Put(
                tail,
                text.BaseLevel(range.From) == 0 ? Width - width * scale : 0,
                0,
                text.SpanAt(Math.Max(0, range.End - 1)).Style.Color
            );
        }
        pen.Finish(inks, out outlined);
    }

    public LineRange Range { get; }
    public float Width { get; }

    public void Outline(SKCanvas canvas, float x, float y, SKPaint paint)
    {
        if (outlined is not null)
            canvas.DrawText(outlined, x, y, paint);
        else if (inks.Count > 0)
            canvas.DrawText(inks[0].Letters, x, y, paint);
    }

    /// <summary>
    /// Draws the letters. The shader colours those that have no colour of their own; its origin is the start of the line.
    /// </summary>
    public void Fill(SKCanvas canvas, float x, float y, SKPaint paint, SKColor own, SKShader? shader)
    {
        foreach (var (colour, letters) in inks)
        {
            paint.Color = colour;
            if (shader is null || colour != own)
            {
                canvas.DrawText(letters, x, y, paint);
                continue;
            }
            paint.Shader = shader;
            canvas.Save();
            canvas.Translate(x, y);
            canvas.DrawText(letters, 0, 0, paint);
            canvas.Restore();
            paint.Shader = null;
        }
    }

    public void Dispose()
    {
        foreach (var (_, letters) in inks)
            letters.Dispose();
        outlined?.Dispose();
    }
}
