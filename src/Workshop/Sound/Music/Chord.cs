namespace Foothold.Workshop.Sound.Music;

/// <summary>
/// A written chord: C, Dm, G7, Fmaj7, Asus4, Bdim, C6, Cadd9, each optionally with a different bass after a slash (C/E).
/// </summary>
public sealed record Chord(int Root, int Bass, int[] Tones)
{
    static readonly Dictionary<string, int[]> intervals = new()
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["7"] = [0, 4, 7, 10],
        ["m7"] = [0, 3, 7, 10],
        ["maj7"] = [0, 4, 7, 11],
        ["sus4"] = [0, 5, 7],
        ["sus2"] = [0, 2, 7],
        ["dim"] = [0, 3, 6],
        ["6"] = [0, 4, 7, 9],
        ["add9"] = [0, 4, 7, 14],
    };

    public static Chord Read(string text)
    {
        var parts = text.Split('/');
        var kind = parts[0].TrimStart("ABCDEFG".ToCharArray()).TrimStart('#', 'b');
        var tones = intervals.GetValueOrDefault(kind) ?? throw new FormatException($"there is no chord \"{text}\"");
        var root = Pitch.Class(parts[0][..^kind.Length]);
        return new Chord(root, parts.Length > 1 ? Pitch.Class(parts[1]) : root, tones);
    }

    public bool Contains(int key) => Tones.Any(tone => (Root + tone - key) % 12 == 0) || (key - Bass) % 12 == 0;

    /// <summary>
    /// A tone by its interval above the root (1 3 5 7 8 10 12 15), or 0 for the bass, starting from the lowest key.
    /// </summary>
    public int Tone(int number, int lowest)
    {
        if (number == 0)
            return Pitch.From(Bass, lowest);
        var octave = (number - 1) / 7;
        var step = (number - 1) % 7;
        return Pitch.From(Root, lowest) + 12 * octave + (step / 2 < Tones.Length ? Tones[step / 2] : 12);
    }

    /// <summary>
    /// Arranges the chord for several voices: each moves to a nearby tone, no important tone is left out, and no two voices
    /// move in parallel fifths or octaves.
    /// </summary>
    public int[] Arrange(int count, int lowest, int[]? previous)
    {
        var keys = Enumerable.Range(lowest, 21).Where(key => Tones.Any(tone => (Root + tone - key) % 12 == 0)).ToArray();
        return Combinations(keys, count).MinBy(voices => Cost(voices, previous, lowest + 9))!;
    }

    static IEnumerable<int[]> Combinations(int[] keys, int count) =>
        count == 0
            ?
            [
                [],
            ]
            : keys.SelectMany((key, i) => Combinations(keys[(i + 1)..], count - 1).Select(rest => (int[])[key, .. rest]));

    double Cost(int[] voices, int[]? previous, int middle)
    {
        var cost = Math.Abs(voices.Average() - middle) * 0.5;
        foreach (var tone in Tones.Where(tone => tone != 7))
            if (!voices.Any(key => (Root + tone - key) % 12 == 0))
                cost += 40;
        for (var i = 1; i < voices.Length; i++)
            cost += voices[i] - voices[i - 1] is > 9 or < 3 ? 6 : 0;
        cost += 5 * Math.Max(0, voices.Count(key => (key - Root - Tones[1]) % 12 == 0) - 1);
        if (previous == null)
            return cost;
        for (var i = 0; i < voices.Length; i++)
        {
            cost += Math.Abs(voices[i] - previous[i]);
            for (var j = 0; j < i; j++)
            {
                var now = (voices[i] - voices[j]) % 12;
                var then = (previous[i] - previous[j]) % 12;
                if (now == then && now is 0 or 7 && voices[i] != previous[i])
                    cost += 12;
            }
        }
        return cost;
    }
}
