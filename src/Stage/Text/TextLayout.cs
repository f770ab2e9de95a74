namespace Foothold.Stage;

/// <summary>
/// A text laid out once and painted often, in any script and direction, with tags (see Markup). All positions are relative to
/// one point: its x is the start, centre or end of the text, depending on the alignment, and its y is the middle of its
/// height. The capitals of a single line are centred on it.
/// </summary>
public sealed partial class TextLayout : IDisposable
{
    /// <summary>The line spacing in a paragraph, at size 1.</summary>
    const float ParagraphSpacing = 1.4f;

    /// <summary>The line spacing in a name, at size 1.</summary>
    const float NameSpacing = 1.16f;

    readonly Shaping shaping;
    readonly TextStyle style;
    readonly Fit fit;
    readonly WrittenLine[] lines;
    readonly float[] lineHeights;
    readonly SKShader? shade;

    public TextLayout(string text, TextStyle style, Language language, Fit? fit = null)
    {
        this.style = style;
        this.fit = fit ??= Fit.Free;
        shaping = new(text, style, language, fit.Markup);
        var ranges = BreakLines(new LineBreaker(shaping));
        lines = new WrittenLine[ranges.Count];
        lineHeights = new float[ranges.Count];
        for (var i = 0; i < lines.Length; i++)
        {
            lines[i] = new(shaping, ranges[i], Scale);
            lineHeights[i] = LineHeight(ranges[i], ranges.Count);
            Width = Math.Max(Width, lines[i].Width);
            Height += lineHeights[i];
        }
        if (style.Shade is { } low)
            shade = SKShader.CreateLinearGradient(
                new(0, -style.Size * Scale * 0.7f),
                new(0, 0),
                [style.Color, style.Color, low],
                SKShaderTileMode.Clamp
            );
    }

    /// <summary>How much the text was shrunk to fit, down to 0.7.</summary>
    public float Scale { get; private set; } = 1;

    public float Width { get; }
    public float Height { get; }

    /// <summary>The words without tags.</summary>
    public string Text => shaping.Text;

    /// <summary>The visible text of each line.</summary>
    public IEnumerable<string> Lines => lines.Select(line => Seen(line.Range));

    string Seen(LineRange line) =>
        shaping.Text[line.From..line.End].Replace($"{Breaks.SoftHyphen}", "") + (line.Tail == '\0' ? "" : line.Tail);

    /// <summary>Whether something had to be left out, and was replaced by an ellipsis.</summary>
    public bool IsCut => lines.Any(line => line.Range.Tail == LineBreaker.Dots);

    /// <summary>The number of letters for which this machine has no glyph.</summary>
    public int Missing => shaping.MissingLetters + shaping.Glyphs.Count(glyph => glyph.Id == 0);

    List<LineRange> BreakLines(LineBreaker breaker)
    {
        var smallest = fit.Shrinks ? Math.Min(1, Math.Max(Theme.Tiny / style.Size, 0.7f)) : 1;
        return fit.Wrap == Wrap.Words ? Paragraph(breaker, smallest) : OneLine(breaker, smallest);
    }

    List<LineRange> OneLine(LineBreaker breaker, float smallest)
    {
        var line = breaker.Lines(float.PositiveInfinity);
        var widest = line.Max(range => range.Width);
        // In steps, so that a changing number keeps its size
        if (widest > fit.Width)
            Scale = Math.Max(smallest, MathF.Floor(fit.Width / widest * 50) / 50);
        if (widest * Scale <= fit.Width + 0.5f)
            return line;
        if (fit.Wrap == Wrap.Twice && (InLines(2, breaker, smallest) ?? InLines(3, breaker, smallest)) is { } more)
            return more;
        breaker.Shorten(line, line.Count, fit.Width / Scale);
        return line;
    }

    /// <summary>The text in this many lines at most, as large as possible without breaking a word in a bad place.</summary>
    List<LineRange>? InLines(int max, LineBreaker breaker, float smallest)
    {
        for (
            // The box may be a pixel lower than planned, which is more than one unit in a small window
            var scale = Math.Min(Math.Max(0.86f, smallest), (fit.Height + 1.5f) / (style.Size * NameSpacing * max));
            scale >= smallest;
            scale -= 0.04f
        )
        {
            var lines = breaker.Lines(fit.Width / scale);
            if (lines.Count > max || breaker.Worst(lines) <= Break.Anywhere)
                continue;
            Scale = scale;
            return breaker.Balance(lines, fit.Width / scale);
        }
        return null;
    }

    List<LineRange> Paragraph(LineBreaker breaker, float smallest)
    {
        var lines = breaker.Lines(fit.Width);
        for (; Scale > smallest && HeightOf(lines) > fit.Height + 0.5f; lines = breaker.Lines(fit.Width / Scale))
            Scale = Math.Max(smallest, Scale - 0.05f);
        var room = fit.Width / Scale;
        if (HeightOf(lines) > fit.Height + 0.5f)
            breaker.Shorten(lines, Math.Max(1, (int)(fit.Height / LineHeight(lines[0], 2))), room);
        else if (fit.Align == Align.Center)
            return breaker.Balance(lines, room);
        else if (fit.Shrinks)
            return breaker.Complete(lines, room);
        return lines;
    }

    float HeightOf(List<LineRange> ranges) => ranges.Sum(range => LineHeight(range, ranges.Count));

    /// <summary>The line height. A multiple of three units stays sharp at all common window sizes.</summary>
    float LineHeight(LineRange line, int count)
    {
        var size = style.Size;
        foreach (var run in shaping.Runs)
            if (run.From < line.To && run.To > line.From)
                size = Math.Max(size, run.Size);
        size *= Scale;
        return fit.Wrap != Wrap.Words && count > 1 ? size * NameSpacing : MathF.Round(size * ParagraphSpacing / 3) * 3;
    }

    /// <summary>Releases the text's memory at once; without this call, that happens some time later.</summary>
    public void Dispose()
    {
        foreach (var line in lines)
            line.Dispose();
        shade?.Dispose();
    }
}
