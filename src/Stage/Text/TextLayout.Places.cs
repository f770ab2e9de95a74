namespace Foothold.Stage;

/// <summary>Positions of letters, for editing the text or pressing a word. Letters are counted without tags.</summary>
public sealed partial class TextLayout
{
    /// <summary>
    /// The centre of the caret before a letter. It is placed where the previous letter ends, so that it follows the typing if
    /// a line mixes directions.
    /// </summary>
    public SKPoint CaretAt(int letter)
    {
        var line = LineOf(letter);
        return new(Left(lines[line].Width, fit.Align) + X(lines[line].Range, letter), Middle(line));
    }

    /// <summary>The position between two letters that is closest to a point.</summary>
    public int LetterAt(float x, float y)
    {
        var line = 0;
        while (line + 1 < lines.Length && y > Middle(line) + lineHeights[line] / 2)
            line++;
        var range = lines[line].Range;
        x -= Left(lines[line].Width, fit.Align);
        var best = range.From;
        var distance = float.PositiveInfinity;
        // A wrapped line ends before its last space
        var last = line + 1 < lines.Length ? Math.Max(range.From, range.To - 1) : range.To;
        for (var at = range.From; at <= last; at++)
        {
            if (!IsPlace(at))
                continue;
            var far = MathF.Abs(X(range, at) - x);
            if (far >= distance)
                continue;
            best = at;
            distance = far;
        }
        return best;
    }

    /// <summary>Adds the areas covered by some letters: one per line, or more if a line mixes directions.</summary>
    public void Cover(int from, int to, List<SKRect> areas)
    {
        for (var i = 0; i < lines.Length; i++)
        {
            var range = lines[i].Range;
            if (range.To <= from || range.From >= to)
                continue;
            float left = Left(lines[i].Width, fit.Align);
            float top = Middle(i) - lineHeights[i] / 2;
            foreach (var piece in shaping.Order(range))
            {
                int first = Math.Max(from, piece.From);
                int last = Math.Min(to, piece.To);
                if (first >= last)
                    continue;
                float one = left + X(piece, first);
                float other = left + X(piece, last);
                areas.Add(new(Math.Min(one, other), top, Math.Max(one, other), top + lineHeights[i]));
            }
        }
    }

    /// <summary>Whether the line containing this letter runs from right to left.</summary>
    public bool RunsLeft(int letter) => shaping.BaseLevel(letter) == 1;

    bool IsPlace(int letter) => letter == 0 || letter == shaping.Text.Length || shaping.Breaks[letter] != Break.Inside;

    int LineOf(int letter)
    {
        var line = lines.Length - 1;
        while (line > 0 && lines[line].Range.From > letter)
            line--;
        return line;
    }

    float Middle(int line)
    {
        var y = -Height / 2;
        for (var i = 0; i < line; i++)
            y += lineHeights[i];
        return y + lineHeights[line] / 2;
    }

    float X(LineRange line, int letter)
    {
        var pieces = shaping.Order(line);
        var before = Math.Max(line.From, letter - 1);
        foreach (var piece in pieces)
            if (before >= piece.From && before < piece.To)
                return X(piece, letter);
        return 0;
    }

    float X(Piece piece, int letter)
    {
        var reach = Reach(piece.From, letter);
        var x = piece.Level % 2 == 0 ? piece.X + reach : piece.X + shaping.WidthOf(piece.From, piece.To) - reach;
        return x * Scale;
    }

    /// <summary>The width of the letters between two positions. Letters that share a glyph divide it evenly.</summary>
    float Reach(int from, int to)
    {
        var width = shaping.WidthOf(from, to);
        if (to == shaping.Text.Length || to == from || shaping.Widths[to] > 0)
            return width;
        int first = to - 1;
        int end = to + 1;
        while (first > from && shaping.Widths[first] == 0)
            first--;
        while (end < shaping.Text.Length && shaping.Widths[end] == 0)
            end++;
        return width - shaping.Widths[first] * (end - to) / (end - first);
    }
}
