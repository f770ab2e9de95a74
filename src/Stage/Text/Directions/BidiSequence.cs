/*
 * Turns the directions of one sequence into final levels. Resolve first settles numbers, marks and
 * separators, then brackets, then the remaining neutral characters, and each step relies on the
 * kinds that the previous one left behind. The results go straight into the kinds and levels
 * shared with Bidi. Levels are raised only at the end, because the steps before derive the
 * sequence's own direction from them. The sequence must have at least one place.
 */
namespace Foothold.Stage;

/// <summary>Consecutive characters of one level, and the directions of the text before and after them.</summary>
readonly ref struct BidiSequence(
    ReadOnlySpan<char> text,
    Direction[] kinds,
    Span<byte> levels,
    List<int> places,
    Direction before,
    Direction after
)
{
    /// <summary>
    /// Members can't use a span parameter of a primary constructor, so the two spans are kept in
    /// fields.
    /// </summary>
    readonly ReadOnlySpan<char> text = text;
    readonly Span<byte> levels = levels;

    /// <summary>
    /// Takes a position in the sequence, not in the text: neighbours here may have an isolated part
    /// between them.
    /// </summary>
    Direction this[int at]
    {
        get => kinds[places[at]];
        set => kinds[places[at]] = value;
    }

    public void Resolve()
    {
        ResolveWeak();
        ResolveBrackets();
        ResolveNeutral();
        foreach (var place in places)
        {
            // I1, I2
            var odd = (levels[place] & 1) == 1;
            // At level 0, R becomes 1 and numbers become 2; at level 1, L and numbers become 2 and
            // R stays.
            levels[place] += (kinds[place], odd) switch
            {
                (Direction.R, false) or (Direction.L or Direction.EN or Direction.AN, true) => 1,
                (Direction.AN or Direction.EN, false) => 2,
                _ => 0,
            };
        }
    }

    void ResolveWeak()
    {
        var previous = before;
        var strong = before;
        for (var i = 0; i < places.Count; i++)
        {
            if (this[i] == Direction.NSM)
                this[i] = previous is Direction.LRI or Direction.RLI or Direction.FSI or Direction.PDI ? Direction.ON : previous; // W1
            // Taken before W2 changes the kind: a mark after a number thus becomes EN as well and
            // is then turned into AN by the same test.
            previous = this[i];
            if (previous is Direction.L or Direction.R or Direction.AL)
                strong = previous;
            if (previous == Direction.EN && strong == Direction.AL)
                this[i] = Direction.AN; // W2
        }
        // Only after W2, which has to tell AL from R.
        for (var i = 0; i < places.Count; i++)
            if (this[i] == Direction.AL)
                this[i] = Direction.R; // W3
        // A single separator between two numbers of the same kind joins them: in "1,5" the comma
        // becomes EN, in "1,,5" neither does.
        for (var i = 1; i < places.Count - 1; i++) // W4
            if (
                this[i - 1] == this[i + 1]
                && (this[i], this[i - 1]) is (Direction.ES or Direction.CS, Direction.EN) or (Direction.CS, Direction.AN)
            )
                this[i] = this[i - 1];
        // An addition to the rules: the sign of a number is on its left in every language
        for (var i = places.Count - 2; i >= 0; i--)
            if (this[i] == Direction.ES && this[i + 1] is Direction.EN or Direction.AN)
                this[i] = this[i + 1];
        // Signs such as those in "$5" or "5%" join the number, on either side and however many
        // there are.
        for (var i = 0; i < places.Count; i++) // W5
        {
            var end = i;
            while (end < places.Count && this[end] == Direction.ET)
                end++;
            if (end == i)
                continue;
            if (i > 0 && this[i - 1] == Direction.EN || end < places.Count && this[end] == Direction.EN)
                Set(i, end, Direction.EN);
            // The character at end is not an ET, so the loop can step over it.
            i = end;
        }
        strong = before;
        // Separators that joined no number become neutral. A number after Latin letters counts as
        // L, so "abc 12" stays together in a line from right to left.
        for (var i = 0; i < places.Count; i++)
        {
            if (this[i] is Direction.ES or Direction.ET or Direction.CS)
                this[i] = Direction.ON; // W6
            if (this[i] is Direction.L or Direction.R)
                strong = this[i];
            if (this[i] == Direction.EN && strong == Direction.L)
                this[i] = Direction.L; // W7
        }
    }

    /// <summary>N0: both brackets of a pair get the same direction.</summary>
    void ResolveBrackets()
    {
        // Works as a stack: a closing bracket takes the nearest opening one of its pair and drops
        // the unclosed ones inside. Brackets whose direction was forced are no longer ON and are
        // skipped.
        var open = new List<(int Pair, int At)>();
        var pairs = new List<(int Open, int Close)>();
        for (var i = 0; i < places.Count; i++)
        {
            if (this[i] != Direction.ON || !Bidi.IsBracket(text[places[i]], out var pair, out var opens))
                continue;
            if (opens)
                open.Add((pair, i));
            else if (open.FindLastIndex(one => one.Pair == pair) is >= 0 and var match)
            {
                pairs.Add((open[match].At, i));
                open.RemoveRange(match, open.Count - match);
            }
        }
        // Sorted by opening bracket, so that an outer pair is settled first and can serve as
        // context for the pairs inside it.
        pairs.Sort();
        var own = (levels[places[0]] & 1) == 1 ? Direction.R : Direction.L;
        foreach (var (from, to) in pairs)
        {
            bool sameWay = false;
            bool otherWay = false;
            for (var i = from + 1; i < to; i++)
                if (Strong(this[i]) is { } inside)
                {
                    sameWay |= inside == own;
                    otherWay |= inside != own;
                }
            // Without letters or numbers inside, the pair is left to ResolveNeutral.
            if (!sameWay && !otherWay)
                continue;
            // Text of the sequence's own direction inside wins. Otherwise the text before the pair
            // decides: at level 1, "(abc)" after a Hebrew letter gets R brackets although its
            // content is L.
            var context = before;
            for (var i = from - 1; i >= 0 && !sameWay; i--)
                if (Strong(this[i]) is { } last)
                {
                    context = last;
                    break;
                }
            Turn(from, sameWay ? own : context);
            Turn(to, sameWay ? own : context);
        }
    }

    /// <summary>Marks on a bracket follow it.</summary>
    void Turn(int bracket, Direction way)
    {
        this[bracket] = way;
        // Looks at the text because W1 has already replaced the kind of these marks.
        for (var i = bracket + 1; i < places.Count && Directions.Of(text[places[i]]) == Direction.NSM; i++)
            this[i] = way;
    }

    /// <summary>
    /// N1, N2: spaces and punctuation follow their neighbours if both have the same direction, otherwise the line.
    /// </summary>
    void ResolveNeutral()
    {
        var last = before;
        var own = (levels[places[0]] & 1) == 1 ? Direction.R : Direction.L;
        var from = 0;
        for (var i = 0; i <= places.Count; i++)
        {
            var next = i < places.Count ? Strong(this[i]) : after;
            if (next is not { } strong)
                continue;
            // At level 0, a space between two R becomes R, and one between R and L becomes L. The
            // last round uses the direction after the sequence, so neutral characters at the end
            // are settled too.
            Set(from, i, last == strong ? last : own);
            last = strong;
            from = i + 1;
        }
    }

    /// <summary>The direction that a character gives to its neighbours, if any. Numbers count as right to left here.</summary>
    static Direction? Strong(Direction kind) =>
        kind switch
        {
            Direction.L => Direction.L,
            Direction.R or Direction.EN or Direction.AN => Direction.R,
            _ => null,
        };

    void Set(int from, int to, Direction kind)
    {
        for (var i = from; i < to; i++)
            this[i] = kind;
    }
}
