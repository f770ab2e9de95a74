using System.Globalization;

namespace Foothold.Stage;

/// <summary>A text after shaping, before it is broken into lines. All its measurements are proportional to the size.</summary>
sealed class Shaping
{
    [ThreadStatic]
    static HarfBuzzSharp.Buffer? buffer;

    readonly List<StyledSpan> spans = [];
    readonly List<Run> runs = [];
    readonly List<Glyph> glyphs = [];
    readonly byte[] levels;

    public Shaping(string text, TextStyle style, Language language, bool markup)
    {
        Text = Markup.Read(text, style, spans, markup);
        Breaks = Stage.Breaks.Find(Text);
        Widths = new float[Text.Length];
        levels = new byte[Text.Length + 1];
        var from = 0;
        while (from < Text.Length)
        {
            var end = EndOfParagraph(from);
            var paragraph = Text.AsSpan()[from..end];
            if (!Directions.AreInDisplayOrder(paragraph))
            {
                levels[end] = Bidi.BaseLevel(paragraph, language.RightToLeft);
                Bidi.Level(paragraph, levels[end], levels.AsSpan(from..end));
            }
            Shape(from, end, language);
            from = end + 1;
        }
    }

    /// <summary>The text without its tags.</summary>
    public string Text { get; }

    public Break[] Breaks { get; }

    /// <summary>The width of each letter. If several share a glyph, the first has its whole width.</summary>
    public float[] Widths { get; }

    /// <summary>The number of letters that no font on this machine contains. They take up no space.</summary>
    public int MissingLetters { get; private set; }

    public List<Run> Runs => runs;
    public List<Glyph> Glyphs => glyphs;

    /// <summary>Whether the paragraph containing this letter runs from right to left as a whole.</summary>
    public byte BaseLevel(int letter) => levels[EndOfParagraph(letter)];

    int EndOfParagraph(int from) => Text.IndexOf('\n', from) is >= 0 and var end ? end : Text.Length;

    /// <summary>The span that contains a letter.</summary>
    public StyledSpan SpanAt(int letter)
    {
        var at = spans.Count - 1;
        while (at > 0 && spans[at].From > letter)
            at--;
        return spans[at];
    }

    /// <summary>The run containing a letter, or the one before it; Face is null if there is none.</summary>
    public Run RunAt(int letter)
    {
        var at = runs.Count - 1;
        while (at > 0 && runs[at].From > letter)
            at--;
        return at < 0 ? default : runs[at];
    }

    /// <summary>An ellipsis or a hyphen in the style of the letter before it, from another face if its own has none.</summary>
    public (Face Face, ushort Glyph, float Size, float Width)? TailOf(int end, char tail)
    {
        var run = RunAt(Math.Max(0, end - 1));
        var weight = SpanAt(Math.Max(0, end - 1)).Style.Weight;
        foreach (var face in (Face?[])[run.Face, Fonts.Main(weight)])
            if (face is not null && face.Find(tail, out var glyph, out var width))
                return (face, glyph, run.Size, width * run.Size);
        return null;
    }

    /// <summary>The pieces of a line in visual order. Trailing spaces aren't included in its width.</summary>
    public List<Piece> Order(LineRange line)
    {
        var pieces = new List<Piece>();
        var baseLevel = BaseLevel(line.From);
        foreach (var run in runs)
        {
            int from = Math.Max(run.From, line.From);
            int end = Math.Min(run.To, line.End);
            int to = Math.Min(run.To, line.To);
            if (from < end)
                pieces.Add(new(run, from, end, run.Level, 0));
            if (Math.Max(from, end) < to)
                pieces.Add(new(run, Math.Max(from, end), to, baseLevel, 0));
        }
        var order = new int[pieces.Count];
        Bidi.Order(pieces.ConvertAll(piece => piece.Level).ToArray(), order);
        var seen = new List<Piece>(pieces.Count);
        var x = baseLevel == 0 ? 0 : line.Width - WidthOf(line.From, line.To);
        foreach (var at in order)
        {
            seen.Add(pieces[at] with { X = x });
            x += WidthOf(pieces[at].From, pieces[at].To);
        }
        return seen;
    }

    public float WidthOf(int from, int to)
    {
        var width = 0f;
        for (var at = from; at < to; at++)
            width += Widths[at];
        return width;
    }

    void Shape(int from, int end, Language language)
    {
        Face? face = null;
        var span = SpanAt(from);
        var begin = from;
        var at = from;
        while (at < end)
        {
            var next = at + Stage.Breaks.LetterLength(Text, at);
            var here = SpanAt(at);
            var weight = here.Style.Weight;
            var letterFace =
                face is not null && weight == span.Style.Weight && Follows(Text[at], face)
                    ? face
                    : language.Fonts.For(Text.AsSpan()[at..next], weight);
            if (
                at > begin
                && (letterFace != face || levels[at] != levels[begin] || here.Style.Size != span.Style.Size || here.Slanted != span.Slanted)
            )
            {
                Shape(face, begin, at, span, language);
                begin = at;
            }
            face = letterFace;
            span = here;
            at = next;
        }
        if (from < end)
            Shape(face, begin, end, span, language);
    }

    /// <summary>Spaces, dashes, quotation marks and invisible characters use the font of the letters before them.</summary>
    static bool Follows(char letter, Face face) =>
        letter == ' ' && !face.IsColoured
        || letter is >= '\u00A0' and not (>= '\u0300' and < '\u2000')
            && CharUnicodeInfo.GetUnicodeCategory(letter) switch
            {
                UnicodeCategory.Format => true,
                UnicodeCategory.SpaceSeparator
                or UnicodeCategory.DashPunctuation
                or UnicodeCategory.OtherPunctuation
                or UnicodeCategory.InitialQuotePunctuation
                or UnicodeCategory.FinalQuotePunctuation => !face.IsColoured && face.Has(letter),
                _ => false,
            };

    void Shape(Face? face, int from, int to, StyledSpan span, Language language)
    {
        if (face is null)
        {
            for (var at = from; at < to; at++)
                if (CharUnicodeInfo.GetUnicodeCategory(Text[at]) is not (UnicodeCategory.Format or UnicodeCategory.Control))
                    MissingLetters++;
            return;
        }
        var letters = buffer ??= new();
        letters.ClearContents();
        letters.AddUtf16(Text, from, to - from);
        letters.Direction = levels[from] % 2 == 0 ? HarfBuzzSharp.Direction.LeftToRight : HarfBuzzSharp.Direction.RightToLeft;
        letters.Language = language.ShapingLanguage;
        letters.GuessSegmentProperties();
        var size = span.Style.Size;
        var unit = face.Shape(letters) * size;
        var infos = letters.GetGlyphInfoSpan();
        var places = letters.GetGlyphPositionSpan();
        var first = glyphs.Count;
        // Joined letters can't be spaced out
        var spread = levels[from] % 2 == 0 ? span.Style.Spread * size : 0;
        for (var i = 0; i < infos.Length; i++)
        {
            var letter = (int)infos[i].Cluster;
            var width = places[i].XAdvance * unit;
            if (width > 0)
                width += spread;
            glyphs.Add(new((ushort)infos[i].Codepoint, letter, width, places[i].XOffset * unit, -places[i].YOffset * unit));
            Widths[letter] += width;
        }
        runs.Add(new(face, from, to, first, glyphs.Count, levels[from], size, span.Slanted));
    }
}
