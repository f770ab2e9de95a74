namespace Foothold.Stage;

/// <summary>One line as Skia keeps it. It begins at x = 0 and stands on y = 0.</summary>
sealed class WrittenLine : IDisposable
{
    readonly List<(SKColor Colour, SKTextBlob Letters)> inks = [];
    readonly SKTextBlob? outlined;

    public WrittenLine(Shaping text, Cut cut, float scale)
    {
        Cut = cut;
        Width = cut.Width * scale;
        var pen = Pen.Own;
        foreach (var (run, from, to, _, start) in text.Order(cut))
        {
            if (from >= cut.End)
                continue;
            pen.Take(run.Face, run.Size * scale, run.Slanted);
            var x = start;
            for (var i = run.FirstGlyph; i < run.EndGlyph; i++)
            {
                var glyph = text.Glyphs[i];
                if (glyph.Letter < from || glyph.Letter >= to)
                    continue;
                pen.Put(glyph.Id, (x + glyph.X) * scale, glyph.Y * scale, text.StretchAt(glyph.Letter).Style.Color);
                x += glyph.Width;
            }
        }
        if (cut.Tail != '\0' && text.TailOf(cut.End, cut.Tail) is var (face, tail, size, width))
        {
            pen.Take(face, size * scale, slanted: false);
            pen.Put(tail, text.Basis(cut.From) == 0 ? Width - width * scale : 0, 0, text.StretchAt(Math.Max(0, cut.End - 1)).Style.Color);
        }
        pen.Finish(inks, out outlined);
    }

    public Cut Cut { get; }
    public float Width { get; }

    public void Outline(SKCanvas canvas, float x, float y, SKPaint paint)
    {
        if (outlined is not null)
            canvas.DrawText(outlined, x, y, paint);
        else if (inks.Count > 0)
            canvas.DrawText(inks[0].Letters, x, y, paint);
    }

    /// <summary>A shader colours the letters that have no colour of their own; it is seen from the start of the line, too.</summary>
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
