using System.Globalization;
using System.Text;

namespace Foothold.Stage;

/// <summary>
/// A single-line text being edited: its caret, its selection, and the undo history. The caret moves by what a reader sees as
/// one character, even if it is a family of four emoji.
/// </summary>
public sealed class TextEditBuffer
{
    const int MaxUndoSteps = 100;
    const int MaxLength = 10_000;

    readonly record struct State(string Text, int Caret, int Anchor);

    readonly LinkedList<State> past = [];
    readonly Stack<State> undone = [];
    bool isTyping;

    public string Text { get; private set; } = "";
    public int Caret { get; private set; }

    /// <summary>The other end of the selection.</summary>
    public int Anchor { get; private set; }

    /// <summary>Whether only integers can be typed. Digits in any script are converted to western ones.</summary>
    public bool OnlyDigits { get; set; }

    /// <summary>The maximum number of characters, counted as a reader sees them; 0 for no limit.</summary>
    public int Limit { get; set; }

    public int From => Math.Min(Caret, Anchor);
    public int To => Math.Max(Caret, Anchor);
    public string Selected => Text[From..To];

    /// <summary>Replaces the text from outside. This clears the undo history.</summary>
    public void Reset(string text)
    {
        Text = Allow(text, "", "");
        Caret = Anchor = Text.Length;
        past.Clear();
        undone.Clear();
    }

    public void MoveTo(int place, bool select)
    {
        Caret = Math.Clamp(place, 0, Text.Length);
        if (!select)
            Anchor = Caret;
        isTyping = false;
    }

    public void SelectAll()
    {
        Anchor = 0;
        Caret = Text.Length;
        isTyping = false;
    }

    public void SelectWord(int place)
    {
        MoveTo(place < Text.Length && char.IsLetterOrDigit(Text, place) ? PreviousWord(Next(place)) : PreviousWord(place), select: false);
        while (Caret < Text.Length && char.IsLetterOrDigit(Text, Caret))
            Caret = Next(Caret);
    }

    /// <summary>Replaces the selection with these letters, as many as still fit.</summary>
    public void Insert(string letters, bool typed = false)
    {
        if (Allow(letters, Text[..From], Text[To..]) is { Length: > 0 } allowed)
            Change(From, To, allowed, typed);
    }

    public void Erase(bool forward, bool word)
    {
        if (From != To)
            Change(From, To, "", typing: false);
        else if (forward)
            Change(Caret, word ? NextWord(Caret) : Next(Caret), "", typing: false);
        else
            Change(word ? PreviousWord(Caret) : BeforeLastMark(), Caret, "", typing: false);
    }

    public int Next(int place) => place >= Text.Length ? Text.Length : place + Breaks.LetterLength(Text, place);

    public int Previous(int place)
    {
        var at = 0;
        var last = 0;
        while (at < place)
        {
            last = at;
            at = Next(at);
        }
        return last;
    }

    public int NextWord(int place)
    {
        while (place < Text.Length && char.IsLetterOrDigit(Text, place))
            place = Next(place);
        while (place < Text.Length && !char.IsLetterOrDigit(Text, place))
            place = Next(place);
        return place;
    }

    public int PreviousWord(int place)
    {
        while (place > 0 && !char.IsLetterOrDigit(Text, Previous(place)))
            place = Previous(place);
        while (place > 0 && char.IsLetterOrDigit(Text, Previous(place)))
            place = Previous(place);
        return place;
    }

    public void Undo() => Swap(past.Last?.Value, () => past.RemoveLast(), undone.Push);

    public void Redo() => Swap(undone.TryPeek(out var next) ? next : null, () => undone.Pop(), state => past.AddLast(state));

    void Swap(State? state, Action take, Action<State> keep)
    {
        if (state is not { } other)
            return;
        take();
        keep(new(Text, Caret, Anchor));
        (Text, Caret, Anchor) = other;
        isTyping = false;
    }

    void Change(int from, int to, string letters, bool typing)
    {
        if (from == to && letters.Length == 0)
            return;
        // Consecutively typed letters are undone together, word by word
        if (!(typing && isTyping) || letters.StartsWith(' '))
        {
            past.AddLast(new State(Text, Caret, Anchor));
            if (past.Count > MaxUndoSteps)
                past.RemoveFirst();
        }
        undone.Clear();
        isTyping = typing;
        Text = string.Concat(Text.AsSpan(0, from), letters, Text.AsSpan(to));
        Caret = Anchor = from + letters.Length;
    }

    /// <summary>
    /// The position up to which Backspace deletes. A mark typed separately is deleted separately, such as a Thai vowel or a
    /// Hebrew point; an emoji is deleted as a whole.
    /// </summary>
    int BeforeLastMark()
    {
        var last = Previous(Caret);
        var letter = Text.AsSpan()[last..Caret];
        var isPicture = letter.ContainsAnyInRange('\uD800', '\uDFFF') || letter.Contains('\uFE0F');
        return letter.Length > 1 && !isPicture ? Caret - 1 : last;
    }

    /// <summary>The part of some letters that is allowed between two texts.</summary>
    string Allow(string letters, string before, string after)
    {
        var allowed = new StringBuilder(letters.Length);
        foreach (var letter in letters[..Math.Min(letters.Length, MaxLength)].ReplaceLineEndings("\n").EnumerateRunes())
            if (OnlyDigits)
            {
                if (Rune.IsDigit(letter))
                    allowed.Append((int)Rune.GetNumericValue(letter));
            }
            else if (letter.Value is '\n' or '\t')
                allowed.Append(' ');
            else if (!Rune.IsControl(letter) && letter != Rune.ReplacementChar)
                allowed.Append(letter);
        var whole = allowed.ToString().Normalize();
        if (Limit == 0)
            return whole;
        // A mark joins the letter before it, so one more than the limit may still fit
        var starts = StringInfo.ParseCombiningCharacters(whole);
        for (var count = Math.Min(starts.Length, Limit + 1); count > 0; count--)
        {
            var part = count == starts.Length ? whole : whole[..starts[count]];
            if (new StringInfo(before + part + after).LengthInTextElements <= Limit)
                return part;
        }
        return "";
    }
}
