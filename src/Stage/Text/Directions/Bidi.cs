/*
 * Computes a level for each UTF-16 unit of a paragraph and, from levels, the order in which to
 * draw. Callers choose a base level, for instance with BaseLevel, pass it to Level, and give the
 * resulting levels to Order. Level handles simple text at once and otherwise runs the steps of
 * Run: pair up the isolates, assign the explicit levels, then split the text into sequences that
 * BidiSequence resolves. These steps share kinds, partners and the caller's levels and overwrite
 * kinds and levels in place, so their order matters.
 */
namespace Foothold.Stage;

/// <summary>
/// Determines the direction of each part of a paragraph, by Unicode's rules (UAX 9; the names of the rules are given at each
/// step). Each part has a level: even ones run from left to right, odd ones from right to left.
/// </summary>
ref struct Bidi
{
    /// <summary>
    /// Deeper parts are counted but not entered. Resolving adds at most 1 to an odd level and 2 to
    /// an even one, so levels up to 125 end at 126 or less and fit a byte.
    /// </summary>
    const int MaxDepth = 125;
    /// <summary>
    /// Each opening bracket is directly followed by its closing one; IsBracket computes pair and
    /// side from the index.
    /// </summary>
    const string Brackets = "()[]{}⁅⁆⁽⁾₍₎⌈⌉⌊⌋❨❩❪❫❬❭❮❯❰❱❲❳❴❵⟦⟧⟨⟩⟪⟫⟬⟭⟮⟯⦃⦄⦅⦆〈〉《》「」『』【】〔〕〖〗〘〙〚〛（）［］｛｝｟｠｢｣";

    readonly ReadOnlySpan<char> text;
    readonly Span<byte> levels;
    readonly byte baseLevel;
    /// <summary>
    /// One entry per UTF-16 unit. Embed and BidiSequence replace the entries with what the rules
    /// turn them into, so later steps don't see a character's original direction here.
    /// </summary>
    readonly Direction[] kinds;

    /// <summary>The index of the counterpart of each character that begins or ends an isolated part, or -1.</summary>
    readonly int[] partners;

    /// <summary>The level of a paragraph: 1 if it runs from right to left as a whole.</summary>
    public static byte BaseLevel(ReadOnlySpan<char> text, bool languageRightToLeft)
    {
        // Counts open isolates, whose content has no say in the paragraph's direction. After one
        // that is never closed, the rest of the text is ignored too.
        var depth = 0;
        foreach (var letter in text.EnumerateRunes())
            switch (Directions.Of(letter.Value))
            {
                case Direction.LRI or Direction.RLI or Direction.FSI:
                    depth++;
                    break;
                case Direction.PDI when depth > 0:
                    depth--;
                    break;
                case Direction.R or Direction.AL when depth == 0:
                    return 1;
                // In such a language, a sentence may well begin with a foreign name
                case Direction.L when depth == 0 && !languageRightToLeft:
                    // For "abc" followed by a Hebrew letter, this returns 0, but with
                    // languageRightToLeft the search goes on and returns 1. Text without any
                    // letter that decides gives 0 in both cases.
                    return 0;
            }
        return 0;
    }

    public static void Level(ReadOnlySpan<char> text, byte baseLevel, Span<byte> levels)
    {
        levels.Fill(baseLevel);
        // Up to U+058F no character runs from right to left, so all levels stay 0. With a base
        // level of 1 there is no such shortcut, since Latin letters and digits would need level 2.
        if (baseLevel == 0 && text.IndexOfAnyExceptInRange('\0', '\u058F') < 0)
            return;
        new Bidi(text, baseLevel, levels).Run();
    }

    /// <summary>L2: the visual order of these levels, from left to right.</summary>
    public static void Order(ReadOnlySpan<byte> levels, Span<int> order)
    {
        byte highest = 0;
        for (var i = 0; i < order.Length; i++)
        {
            order[i] = i;
            highest = Math.Max(highest, levels[i]);
        }
        // Reverses each run at or above the level, from the highest level down. Levels 1 1 2 2
        // start as 0 1 2 3, become 0 1 3 2 at level 2 and 2 3 1 0 at level 1. The extra step at
        // the end closes the last run.
        for (var level = highest; level > 0; level--)
        {
            var from = 0;
            for (var at = 0; at <= order.Length; at++)
            {
                if (at < order.Length && levels[order[at]] >= level)
                    continue;
                order[from..at].Reverse();
                from = at + 1;
            }
        }
    }

    Bidi(ReadOnlySpan<char> text, byte baseLevel, Span<byte> levels)
    {
        this.text = text;
        this.baseLevel = baseLevel;
        this.levels = levels;
        kinds = new Direction[text.Length];
        partners = new int[text.Length];
        // Both halves of a surrogate pair get the direction of the whole character, so they aren't
        // torn into different levels.
        for (var i = 0; i < text.Length; i++)
            if (i + 1 < text.Length && char.IsSurrogatePair(text[i], text[i + 1]))
                kinds[i] = kinds[++i] = Directions.Of(char.ConvertToUtf32(text[i - 1], text[i]));
            else
                kinds[i] = Directions.Of(text[i]);
    }

    readonly void Run()
    {
        // Must run before Embed, which replaces kinds and needs the partners to find the end of an
        // FSI.
        FindPartners();
        Embed();
        // X9: characters that only set directions are ignored
        var kept = new List<int>(text.Length);
        for (var i = 0; i < text.Length; i++)
            if (kinds[i] != Direction.BN)
                kept.Add(i);
        ResolveSequences(kept);
        // Ignored characters take the final level of the one before them, so that they don't split
        // a run. Going forward passes it along several in a row.
        for (var i = 0; i < text.Length; i++)
            if (kinds[i] == Direction.BN)
                levels[i] = i == 0 ? baseLevel : levels[i - 1];
    }

    readonly void FindPartners()
    {
        Array.Fill(partners, -1);
        var open = new Stack<int>();
        for (var i = 0; i < text.Length; i++)
            if (BeginsIsolate(kinds[i]))
                open.Push(i);
            else if (kinds[i] == Direction.PDI && open.TryPop(out var begin))
            {
                partners[begin] = i;
                partners[i] = begin;
            }
    }

    static bool BeginsIsolate(Direction kind) => kind is Direction.LRI or Direction.RLI or Direction.FSI;

    /// <summary>X1 to X8: the levels explicitly requested by the text.</summary>
    readonly void Embed()
    {
        // The first entry stands for the paragraph and is never popped. The counters track parts
        // that were too deep to push, so that their closing characters don't close an outer part.
        var stack = new Stack<(byte Level, Direction Forced, bool Isolate)>([(baseLevel, Direction.ON, false)]);
        int lostIsolates = 0;
        int lostEmbeddings = 0;
        int isolates = 0;
        for (var i = 0; i < text.Length; i++)
        {
            var kind = kinds[i];
            if (kind == Direction.PDI)
            {
                if (lostIsolates > 0)
                    lostIsolates--;
                else if (isolates > 0)
                {
                    lostEmbeddings = 0;
                    // Also drops embeddings left open inside the isolate. The PDI then gets the
                    // level outside, the same as the character that began the isolate.
                    while (!stack.Pop().Isolate) { }
                    isolates--;
                }
            }
            var (level, forced, inIsolate) = stack.Peek();
            levels[i] = level;
            switch (kind)
            {
                case Direction.LRE or Direction.LRO or Direction.RLE or Direction.RLO:
                    kinds[i] = Direction.BN;
                    var deeper = Next(level, kind is Direction.RLE or Direction.RLO);
                    if (deeper <= MaxDepth && lostIsolates + lostEmbeddings == 0)
                        stack.Push((deeper, ForcedBy(kind), false));
                    else if (lostIsolates == 0)
                        lostEmbeddings++;
                    continue;
                case Direction.PDF:
                    kinds[i] = Direction.BN;
                    if (lostIsolates > 0)
                        continue;
                    if (lostEmbeddings > 0)
                        lostEmbeddings--;
                    else if (!inIsolate && stack.Count > 1)
                        stack.Pop();
                    continue;
                case Direction.BN:
                    continue;
                case Direction.LRI or Direction.RLI or Direction.FSI:
                    var end = partners[i] < 0 ? text.Length : partners[i];
                    // An FSI takes the direction of the first deciding letter inside it, up to its
                    // partner or the end of the text.
                    var turns = kind == Direction.RLI || kind == Direction.FSI && BaseLevel(text[(i + 1)..end], false) == 1;
                    var inner = Next(level, turns);
                    if (inner <= MaxDepth && lostIsolates + lostEmbeddings == 0)
                    {
                        isolates++;
                        stack.Push((inner, Direction.ON, true));
                    }
                    else
                        lostIsolates++;
                    break;
            }
            // An override also applies to the characters that begin and end isolates, which is why
            // later steps recognize those by text and not by kinds.
            if (forced != Direction.ON)
                kinds[i] = forced;
        }
    }

    /// <summary>The direction that an override forces on all characters inside; ON for none.</summary>
    static Direction ForcedBy(Direction kind) =>
        kind switch
        {
            Direction.LRO => Direction.L,
            Direction.RLO => Direction.R,
            _ => Direction.ON,
        };

    /// <summary>
    /// The next higher odd or even level: from 0 to 1 or 2, from 1 to 3 or 2.
    /// </summary>
    static byte Next(byte level, bool odd) => (byte)(odd ? level + 1 | 1 : level + 2 & ~1);

    /// <summary>X10: runs of equal level, joined across isolated parts between them, are resolved one by one.</summary>
    readonly void ResolveSequences(List<int> kept)
    {
        // Maps the text index of the first character of each run to its index in kept.
        var begins = new Dictionary<int, int>();
        for (var i = 0; i < kept.Count; i++)
            if (i == 0 || levels[kept[i]] != levels[kept[i - 1]])
                begins.Add(kept[i], i);
        // All sequences are collected before any is resolved, because resolving raises levels, and
        // the borders of the others depend on the levels from Embed.
        var resolved = new List<(List<int> Places, Direction Before, Direction After)>();
        foreach (var (first, from) in begins)
        {
            // This run continues the sequence of the run that ends with its partner, and is added
            // there.
            if (text[first] == '\u2069' && partners[first] >= 0)
                continue;
            var places = new List<int>();
            var level = levels[first];
            int at = from;
            int last;
            while (true)
            {
                do places.Add(kept[at++]);
                while (at < kept.Count && levels[kept[at]] == level);
                last = places[^1];
                if (text[last] is < '\u2066' or > '\u2068' || partners[last] < 0)
                    break;
                at = begins[partners[last]];
            }
            // The higher level at a border decides its direction: between levels 1 and 2 it is L.
            // A sequence ending in an isolate that is never closed borders on the paragraph
            // itself.
            var before = from == 0 ? baseLevel : levels[kept[from - 1]];
            var after = at == kept.Count || text[last] is >= '\u2066' and <= '\u2068' ? baseLevel : levels[kept[at]];
            resolved.Add((places, Side(Math.Max(before, level)), Side(Math.Max(after, level))));
        }
        foreach (var (places, before, after) in resolved)
            new BidiSequence(text, kinds, levels, places, before, after).Resolve();
    }

    static Direction Side(int level) => (level & 1) == 1 ? Direction.R : Direction.L;

    /// <summary>Whether this is a bracket, which pair it belongs to, and whether it opens it.</summary>
    public static bool IsBracket(char letter, out int pair, out bool opens)
    {
        // For any other character the index is -1 and pair is 0, so the result must be checked
        // first. For ']' the index is 3: pair 1, closing.
        var at = Brackets.IndexOf(letter);
        pair = at / 2;
        opens = at % 2 == 0;
        return at >= 0;
    }
}
