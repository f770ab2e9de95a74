using System.Globalization;

namespace Foothold.Workshop.Sound.Music;

/// <summary>
/// A piece as written in the content. Bars are separated by vertical strokes; the steps of a bar share its time evenly. Steps
/// are notes, tones of the chord, strikes, "." for a rest and "-" to hold.
/// </summary>
public sealed class Score
{
    readonly string file;

    /// <summary>The keys of the last full chord of each part, from which its voices move on.</summary>
    readonly Dictionary<string, int[]> voices = [];

    /// <summary>What each part holds; a held tone of the chord moves on when the chord does.</summary>
    readonly Dictionary<string, string> held = [];

    public Score(string file, IEnumerable<string> lines)
    {
        this.file = file;
        var sections = new Dictionary<string, Dictionary<string, string[]>>();
        string[] form = [];
        Dictionary<string, string[]>? section = null;
        foreach (var (row, text) in lines.Index())
        {
            var line = text.Split("//")[0].Trim();
            var words = Words(line);
            switch (words)
            {
                case []:
                    break;
                case [['[', ..], ..]:
                    var names = line.Trim('[', ']').Split(" like ");
                    section = sections[names[0]] =
                        names.Length > 1
                            ? new(sections.GetValueOrDefault(names[1]) ?? throw Error(row, $"there is no section {names[1]} above"))
                            : [];
                    break;
                case [var part, ..] when section is not null:
                    section[part] = line[part.Length..].Split('|');
                    break;
                case ["tempo", var tempo]:
                    Tempo = Number(tempo);
                    break;
                case ["beats", var beats]:
                    BeatsPerBar = (int)Number(beats);
                    break;
                case ["hall", var seconds, var level]:
                    Hall = (Number(seconds), Number(level));
                    break;
                case ["level", var name, var level]:
                    Levels[name] = Number(level);
                    break;
                case ["once"]:
                    PlaysOnce = true;
                    break;
                case ["form", .. var order]:
                    form = order;
                    break;
                default:
                    throw Error(row, $"a piece has no \"{line}\"");
            }
        }
        foreach (var name in form)
            AddSection(name, sections.GetValueOrDefault(name) ?? throw new FormatException($"{file}: there is no section {name}"));
        if (Length == 0)
            throw new FormatException($"{file}: the form is missing, so nothing is played");
    }

    public double Tempo { get; private set; } = 100;
    public int BeatsPerBar { get; private set; } = 4;
    public bool PlaysOnce { get; private set; }
    public (double Seconds, double Level) Hall { get; private set; } = (2.2, 0.3);

    /// <summary>The length of the whole piece, in beats.</summary>
    public double Length { get; private set; }
    public double Seconds => Length * 60 / Tempo;
    public SortedDictionary<string, List<Note>> Parts { get; } = [];

    /// <summary>How much louder than usual the instruments play, in decibels.</summary>
    public Dictionary<string, double> Levels { get; } = [];

    List<(double Beat, Chord Chord)> Chords { get; } = [];

    Chord ChordAt(double beat) => Chords.Last(entry => entry.Beat <= beat + 0.001).Chord;

    static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    static double Number(string text) =>
        double.TryParse(text, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"\"{text}\" isn't a number");

    FormatException Error(int row, string what) => new($"{file}:{row + 1}: {what}");

    void AddSection(string name, Dictionary<string, string[]> section)
    {
        var part = "chords";
        var bar = 0;
        try
        {
            var bars = section.GetValueOrDefault(part) ?? throw new FormatException("there are none");
            for (; bar < bars.Length; bar++)
            {
                var chords = Words(bars[bar]);
                for (var i = 0; i < chords.Length; i++)
                    Chords.Add((Length + (bar + (double)i / chords.Length) * BeatsPerBar, Chord.Read(chords[i])));
            }
            var force = section.TryGetValue("force", out var range) ? Words(range[0]).Select(Number).ToArray() : [70];
            foreach (var (player, line) in section.Where(line => line.Key is not ("chords" or "force")))
                for ((part, bar) = (player, 0); bar < bars.Length; bar++)
                {
                    var share = (double)bar / bars.Length;
                    ReadBar(
                        player,
                        Words(line[bar % line.Length]),
                        Length + bar * BeatsPerBar,
                        (force[0] * (1 - share) + force[^1] * share) / 100
                    );
                }
            Length += bars.Length * BeatsPerBar;
        }
        catch (FormatException error)
        {
            throw new FormatException($"{file}: section {name}, {part}, bar {bar + 1}: {error.Message}");
        }
    }

    void ReadBar(string name, string[] steps, double start, double force)
    {
        var changes = Chords.Count(entry => entry.Beat >= start && entry.Beat < start + BeatsPerBar);
        steps = [.. steps, .. Enumerable.Repeat("-", Math.Max(0, changes - steps.Length))];
        if (!Parts.TryGetValue(name, out var notes))
            Parts[name] = notes = [];
        for (var i = 0; i < steps.Length; i++)
        {
            var tokens = steps[i].Split(',');
            var length = (double)BeatsPerBar / steps.Length / tokens.Length;
            for (var j = 0; j < tokens.Length; j++)
            {
                var beat = start + (double)i * BeatsPerBar / steps.Length + j * length;
                var follows =
                    tokens[j] == "-"
                    && held.GetValueOrDefault(name) is ['*' or (>= '0' and <= '9'), ..]
                    && Chords.Any(entry => Math.Abs(entry.Beat - beat) < 0.001);
                if (tokens[j] == "-" && !follows)
                    Hold(notes, beat, length);
                else if (tokens[j] == ".")
                    held.Remove(name);
                else
                    AddNotes(name, notes, follows ? held[name] : held[name] = tokens[j], beat, length, force);
            }
        }
    }

    static void Hold(List<Note> notes, double beat, double length)
    {
        for (var i = notes.Count - 1; i >= 0 && notes[i].Beat + notes[i].Length > beat - 0.001; i--)
            notes[i] = notes[i] with { Length = beat + length - notes[i].Beat };
    }

    void AddNotes(string name, List<Note> notes, string token, double beat, double length, double force)
    {
        var word = token.TrimEnd('!', '?', '~');
        force *=
            token.Contains('!') ? 1.25
            : token.Contains('?') ? 0.6
            : 1;
        var instrument = Orchestra.Find(name);
        var chord = ChordAt(beat);
        int[] keys = word switch
        {
            "x" => [0],
            "*" => voices[name] = chord.Arrange(instrument.Voices, instrument.Lowest, voices.GetValueOrDefault(name)),
            [>= '0' and <= '9', ..] => [chord.Tone((int)Number(word), instrument.Lowest)],
            _ => [Pitch.Key(word)],
        };
        notes.AddRange(keys.Select(key => new Note(beat, length, key, Math.Min(1, force), token.Contains('~'))));
    }

    /// <summary>Notes that clash for more than a passing moment without belonging to the chord.</summary>
    public IEnumerable<string> Clashes()
    {
        var notes = Parts
            .Where(part => Orchestra.Find(part.Key).HasPitch)
            .SelectMany(part => part.Value.Select(note => (Part: part.Key, Note: note)))
            .OrderBy(entry => entry.Note.Beat)
            .ToList();
        for (var i = 0; i < notes.Count; i++)
        for (var j = i + 1; j < notes.Count && notes[j].Note.Beat < notes[i].Note.Beat + notes[i].Note.Length; j++)
        {
            var a = notes[i].Note;
            var b = notes[j].Note;
            var together = Math.Min(a.Beat + a.Length, b.Beat + b.Length) - b.Beat;
            var chord = ChordAt(b.Beat);
            if (together > 0.55 && Math.Abs(a.Key - b.Key) % 12 is 1 or 11 && !(chord.Contains(a.Key) && chord.Contains(b.Key)))
                yield return $"{file}: bar {(int)(b.Beat / BeatsPerBar) + 1}, beat {b.Beat % BeatsPerBar + 1:0.#}: "
                    + $"{notes[i].Part} {Pitch.Name(a.Key)} clashes with {notes[j].Part} {Pitch.Name(b.Key)}";
        }
    }
}
