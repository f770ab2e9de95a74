namespace Foothold.Stage;

/// <summary>
/// A text that is laid out: made once and painted often. Any script and direction, with tags (see Markup). All its places are
/// seen from one point: x is where the text starts, has its middle or ends, as it is aligned, and y is half its height. The
/// capitals of a single line stand evenly around it.
/// </summary>
public sealed partial class Writing : IDisposable
{
    /// <summary>From line to line of a paragraph, for size 1.</summary>
    const float Open = 1.4f;

    /// <summary>The same for the lines of a name, which stand closer.</summary>
    const float Close = 1.16f;

    readonly Shaping shaping;
    readonly TextStyle style;
    readonly Fit fit;
    readonly WrittenLine[] lines;
    readonly float[] steps;
    readonly SKShader? shade;

    public Writing(string text, TextStyle style, Language language, Fit? fit = null)
    {
        this.style = style;
        this.fit = fit ??= Fit.Free;
        shaping = new(text, style, language, fit.Markup);
        var cuts = Fill(new Cutter(shaping));
        lines = new WrittenLine[cuts.Count];
        steps = new float[cuts.Count];
        for (var i = 0; i < lines.Length; i++)
        {
            lines[i] = new(shaping, cuts[i], Scale);
            steps[i] = Step(cuts[i], cuts.Count);
            Width = Math.Max(Width, lines[i].Width);
            Height += steps[i];
        }
        if (style.Shade is { } low)
            shade = SKShader.CreateLinearGradient(
                new(0, -style.Size * Scale * 0.7f),
                new(0, 0),
                [style.Color, style.Color, low],
                SKShaderTileMode.Clamp
            );
    }

    /// <summary>What the text shrank by to fit, at most to 0.7.</summary>
    public float Scale { get; private set; } = 1;

    public float Width { get; }
    public float Height { get; }

    /// <summary>The words without tags.</summary>
    public string Text => shaping.Text;

    /// <summary>What is seen of each line.</summary>
    public IEnumerable<string> Lines => lines.Select(line => Seen(line.Cut));

    string Seen(Cut line) => shaping.Text[line.From..line.End].Replace($"{Breaks.SoftHyphen}", "") + (line.Tail == '\0' ? "" : line.Tail);

    /// <summary>Something had to be left out: dots stand in its place.</summary>
    public bool IsCut => lines.Any(line => line.Cut.Tail == Cutter.Dots);

    /// <summary>Letters for which this machine has no picture.</summary>
    public int Missing => shaping.Lost + shaping.Glyphs.Count(glyph => glyph.Id == 0);

    List<Cut> Fill(Cutter cutter)
    {
        var smallest = fit.Shrinks ? Math.Min(1, Math.Max(Look.Tiny / style.Size, 0.7f)) : 1;
        return fit.Wrap == Wrap.Words ? Paragraph(cutter, smallest) : OneLine(cutter, smallest);
    }

    List<Cut> OneLine(Cutter cutter, float smallest)
    {
        var line = cutter.Lines(float.PositiveInfinity);
        var widest = line.Max(cut => cut.Width);
        // In steps, so that a running number keeps its size
        if (widest > fit.Width)
            Scale = Math.Max(smallest, MathF.Floor(fit.Width / widest * 50) / 50);
        if (widest * Scale <= fit.Width + 0.5f)
            return line;
        if (fit.Wrap == Wrap.Twice && (InLines(2, cutter, smallest) ?? InLines(3, cutter, smallest)) is { } more)
            return more;
        cutter.Shorten(line, line.Count, fit.Width / Scale);
        return line;
    }

    /// <summary>Some lines, as large as they can be without breaking a word where it has no joint.</summary>
    List<Cut>? InLines(int most, Cutter cutter, float smallest)
    {
        for (var scale = Math.Min(Math.Max(0.86f, smallest), fit.Height / (style.Size * Close * most)); scale >= smallest; scale -= 0.04f)
        {
            var lines = cutter.Lines(fit.Width / scale);
            if (lines.Count > most || cutter.Worst(lines) <= Break.Anywhere)
                continue;
            Scale = scale;
            return cutter.Balance(lines, fit.Width / scale);
        }
        return null;
    }

    List<Cut> Paragraph(Cutter cutter, float smallest)
    {
        var lines = cutter.Lines(fit.Width);
        for (; Scale > smallest && HeightOf(lines) > fit.Height + 0.5f; lines = cutter.Lines(fit.Width / Scale))
            Scale = Math.Max(smallest, Scale - 0.05f);
        var room = fit.Width / Scale;
        if (HeightOf(lines) > fit.Height + 0.5f)
            cutter.Shorten(lines, Math.Max(1, (int)(fit.Height / Step(lines[0], 2))), room);
        else if (fit.Align == Align.Center)
            return cutter.Balance(lines, room);
        else if (fit.Shrinks)
            return cutter.Complete(lines, room);
        return lines;
    }

    float HeightOf(List<Cut> cuts) => cuts.Sum(cut => Step(cut, cuts.Count));

    /// <summary>From one line to the next. On three units it stays sharp at all usual window sizes.</summary>
    float Step(Cut line, int count)
    {
        var size = style.Size;
        foreach (var run in shaping.Runs)
            if (run.From < line.To && run.To > line.From)
                size = Math.Max(size, run.Size);
        size *= Scale;
        return fit.Wrap != Wrap.Words && count > 1 ? size * Close : MathF.Round(size * Open / 3) * 3;
    }

    /// <summary>Gives back its memory at once; without this call it happens some time later.</summary>
    public void Dispose()
    {
        foreach (var line in lines)
            line.Dispose();
        shade?.Dispose();
    }
}
