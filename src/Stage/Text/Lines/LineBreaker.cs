namespace Foothold.Stage;

/// <summary>Breaks a text into lines. Widths are for the text at full size.</summary>
readonly struct LineBreaker(Shaping text)
{
    public const char Dots = '…';

    public List<LineRange> Lines(float room)
    {
        var lines = new List<LineRange>();
        var from = 0;
        do
        {
            var to = EndOfLine(from, room);
            lines.Add(Trim(from, to));
            from = to;
        } while (from < text.Text.Length);
        // The caret may be after the last line break
        if (text.Text.EndsWith('\n'))
            lines.Add(new(from, from, from, 0));
        return lines;
    }

    /// <summary>
    /// Makes the lines more equal in length: as many of them, in the narrowest width that doesn't break any more words.
    /// </summary>
    public List<LineRange> Balance(List<LineRange> lines, float room)
    {
        if (lines.Count < 2)
            return lines;
        var narrow = lines.Sum(line => line.Width) / lines.Count;
        var width = Math.Min(room, lines.Max(line => line.Width));
        var worst = Worst(lines);
        while (width - narrow > text.Runs.Max(run => run.Size) / 4)
        {
            var middle = (narrow + width) / 2;
            var tried = Lines(middle);
            if (tried.Count == lines.Count && Worst(tried) >= worst)
            {
                lines = tried;
                width = middle;
            }
            else
                narrow = middle;
        }
        return lines;
    }

    /// <summary>Moves words to the last line if there would only be a short one on it.</summary>
    public List<LineRange> Complete(List<LineRange> lines, float room)
    {
        if (lines.Count < 2 || lines[^1].Width > room / 4)
            return lines;
        for (var narrow = room * 0.96f; narrow > room * 0.8f; narrow -= room * 0.04f)
        {
            var tried = Lines(narrow);
            if (tried.Count == lines.Count && tried[^1].Width > room / 4 && Worst(tried) >= Worst(lines))
                return tried;
        }
        return lines;
    }

    /// <summary>The worst break that these lines needed.</summary>
    public Break Worst(List<LineRange> lines)
    {
        var worst = Break.Always;
        foreach (var line in lines)
            if (line.To < text.Text.Length && text.Breaks[line.To] < worst)
                worst = text.Breaks[line.To];
        return worst;
    }

    /// <summary>
    /// Keeps the first lines; the last of them ends with an ellipsis if anything was left out or if it is too long.
    /// </summary>
    public void Shorten(List<LineRange> lines, int max, float room)
    {
        if (lines.Count > max)
        {
            lines.RemoveRange(max, lines.Count - max);
            lines[^1] = EndInDots(lines[^1].From, room);
        }
        for (var i = 0; i < lines.Count; i++)
            if (lines[i].Width > room + 0.5f)
                lines[i] = EndInDots(lines[i].From, room);
    }

    LineRange EndInDots(int from, float room)
    {
        var end = from;
        var width = 0f;
        room -= TailWidth(from, Dots);
        for (var at = from; at < text.Text.Length && text.Text[at] != '\n'; at++)
        {
            width += text.Widths[at];
            if (width > room)
                break;
            if (at + 1 == text.Text.Length || text.Breaks[at + 1] != Break.Inside)
                end = at + 1;
        }
        var line = Trim(from, end);
        return line with { To = line.End, Width = line.Width + TailWidth(line.End, Dots), Tail = Dots };
    }

    int EndOfLine(int from, float room)
    {
        // The same letters in a different order have the same width, except for the last digit
        room += 0.01f;
        var breaks = text.Breaks;
        var widths = text.Widths;
        var letters = text.Text;
        int word = from;
        int hyphen = 0;
        int inWord = 0;
        int anywhere = 0;
        var width = 0f;
        for (var at = from; at < letters.Length; at++)
        {
            if (at > from)
                switch (breaks[at])
                {
                    case Break.Always:
                        return at;
                    case Break.Usual:
                        word = at;
                        break;
                    case Break.Hyphen when width + TailWidth(at, '-') <= room:
                        hyphen = at;
                        break;
                    case Break.InWord:
                        inWord = at;
                        break;
                    case Break.Anywhere:
                        anywhere = at;
                        break;
                }
            width += widths[at];
            if (width <= room || letters[at] is ' ' or '\n')
                continue;
            // A word that fits on a line of its own isn't broken
            if (word > from && WidthOfWord(word) <= room)
                return word;
            if (hyphen > word)
                return hyphen;
            if (word > from)
                return word;
            if (inWord > from)
                return inWord;
            if (anywhere > from)
                return anywhere;
            // Not even one letter fits: show it anyway
            var next = at + 1;
            while (next < letters.Length && breaks[next] == Break.Inside)
                next++;
            return next;
        }
        return letters.Length;
    }

    float WidthOfWord(int from)
    {
        var to = from + 1;
        while (to < text.Text.Length && text.Breaks[to] < Break.Usual)
            to++;
        return Trim(from, to).Width;
    }

    LineRange Trim(int from, int to)
    {
        var end = to;
        while (end > from && text.Text[end - 1] is ' ' or '\n' or '\u200B' or '\u3000')
            end--;
        var width = text.WidthOf(from, end);
        return end > from && end < text.Text.Length && text.Text[end - 1] == Breaks.SoftHyphen
            ? new(from, end, to, width + TailWidth(end, '-'), '-')
            : new(from, end, to, width);
    }

    float TailWidth(int end, char tail) => text.TailOf(end, tail)?.Width ?? 0;
}
