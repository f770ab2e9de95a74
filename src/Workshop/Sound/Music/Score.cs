using System.Globalization;

namespace Foothold.Workshop.Sound.Music;

/// <summary>A note of one part; times in beats, force from 0 to 1.</summary>
public sealed record Note(double Beat, double Length, int Key, double Force, bool Roll);

/// <summary>
/// A piece in our own notation (see README). Bars are divided by strokes; the steps of a bar share its time evenly.
/// </summary>
public sealed class Score
{
    public string Name { get; }
    public double Tempo { get; private set; } = 100;
    public int Beats { get; private set; } = 4;
    public bool Once { get; private set; }
    public (double Seconds, double Level) Hall { get; private set; } = (2.2, 0.3);
    public double Length { get; private set; }
    public SortedDictionary<string, List<Note>> Parts { get; } = [];
    public Dictionary<string, double> Levels { get; } = [];
    public List<(double Beat, Chord Chord)> Chords { get; } = [];

    readonly Dictionary<string, int[]> voices = [];
    /// <summary>What each part holds; a held tone of the chord moves on when the chord does.</summary>
    readonly Dictionary<string, string> held = [];

    public Score(string name, string text)
    {
        Name = name;
        var sections = new Dictionary<string, Dictionary<string, string[]>>();
        string[] form = [];
        Dictionary<string, string[]>? section = null;
        foreach (var line in text.Split('\n').Select(line => line.Split("//")[0].Trim()).Where(line => line != ""))
        {
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (line[0] == '[')
            {
                var names = line.Trim('[', ']').Split(" like ");
                section = sections[names[0]] = names.Length > 1 ? new(sections[names[1]]) : [];
            }
            else if (section != null) section[words[0]] = line[words[0].Length..].Split('|');
            else if (words[0] == "tempo") Tempo = Number(words[1]);
            else if (words[0] == "beats") Beats = (int)Number(words[1]);
            else if (words[0] == "hall") Hall = (Number(words[1]), Number(words[2]));
            else if (words[0] == "level") Levels[words[1]] = Number(words[2]);
            else if (words[0] == "once") Once = true;
            else if (words[0] == "form") form = words[1..];
            else throw new FormatException($"{name}: {line}");
        }
        foreach (var part in form) Add(sections[part]);
    }

    static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);

    void Add(Dictionary<string, string[]> section)
    {
        var bars = section["chords"];
        for (var bar = 0; bar < bars.Length; bar++)
        {
            var names = Words(bars[bar]);
            for (var i = 0; i < names.Length; i++)
                Chords.Add((Length + (bar + (double)i / names.Length) * Beats, Chord.Read(names[i])));
        }
        var force = section.TryGetValue("force", out var range) ? Words(range[0]).Select(Number).ToArray() : [70];
        foreach (var (name, line) in section.Where(line => line.Key is not ("chords" or "force")))
            for (var bar = 0; bar < bars.Length; bar++)
            {
                var share = (double)bar / bars.Length;
                Read(name, Words(line[bar % line.Length]), Length + bar * Beats, (force[0] * (1 - share) + force[^1] * share) / 100);
            }
        Length += bars.Length * Beats;
    }

    static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    void Read(string name, string[] steps, double start, double force)
    {
        var changes = Chords.Count(entry => entry.Beat >= start && entry.Beat < start + Beats);
        steps = [.. steps, .. Enumerable.Repeat("-", Math.Max(0, changes - steps.Length))];
        if (!Parts.TryGetValue(name, out var notes)) Parts[name] = notes = [];
        for (var i = 0; i < steps.Length; i++)
        {
            var tokens = steps[i].Split(',');
            var length = (double)Beats / steps.Length / tokens.Length;
            for (var j = 0; j < tokens.Length; j++)
            {
                var beat = start + (double)i * Beats / steps.Length + j * length;
                var follows = tokens[j] == "-" && held.GetValueOrDefault(name) is { } word && (word[0] == '*' || char.IsDigit(word[0]))
                    && Chords.Any(entry => Math.Abs(entry.Beat - beat) < 0.001);
                if (tokens[j] == "-" && !follows) Hold(notes, beat, length);
                else if (tokens[j] == ".") held.Remove(name);
                else Play(name, notes, follows ? held[name] : held[name] = tokens[j], beat, length, force);
            }
        }
    }

    static void Hold(List<Note> notes, double beat, double length)
    {
        for (var i = notes.Count - 1; i >= 0 && notes[i].Beat + notes[i].Length > beat - 0.001; i--)
            notes[i] = notes[i] with { Length = beat + length - notes[i].Beat };
    }

    void Play(string name, List<Note> notes, string token, double beat, double length, double force)
    {
        var word = token.TrimEnd('!', '?', '~');
        force *= token.Contains('!') ? 1.25 : token.Contains('?') ? 0.6 : 1;
        var instrument = Orchestra.Find(name);
        var chord = Chords.Last(entry => entry.Beat <= beat + 0.001).Chord;
        int[] keys = word switch
        {
            "x" => [0],
            "*" => voices[name] = chord.Voices(instrument.Voices, instrument.Lowest, voices.GetValueOrDefault(name)),
            _ when char.IsDigit(word[0]) => [chord.Tone(int.Parse(word), instrument.Lowest)],
            _ => [Pitch.Key(word)],
        };
        notes.AddRange(keys.Select(key => new Note(beat, length, key, Math.Min(1, force), token.Contains('~'))));
    }

    /// <summary>Notes that rub against each other for longer than a passing moment without belonging to the chord.</summary>
    public IEnumerable<string> Clashes()
    {
        var notes = Parts.Where(part => Orchestra.Find(part.Key).HasPitch)
            .SelectMany(part => part.Value.Select(note => (Part: part.Key, Note: note))).OrderBy(entry => entry.Note.Beat).ToList();
        for (var i = 0; i < notes.Count; i++)
            for (var j = i + 1; j < notes.Count && notes[j].Note.Beat < notes[i].Note.Beat + notes[i].Note.Length; j++)
            {
                var (a, b) = (notes[i].Note, notes[j].Note);
                var together = Math.Min(a.Beat + a.Length, b.Beat + b.Length) - b.Beat;
                var distance = Math.Abs(a.Key - b.Key) % 12;
                var chord = Chords.Last(entry => entry.Beat <= b.Beat + 0.001).Chord;
                if (together > 0.55 && distance is 1 or 11 && !(chord.Has(a.Key) && chord.Has(b.Key)))
                    yield return $"{Name}, bar {(int)(b.Beat / Beats) + 1}, beat {b.Beat % Beats + 1:0.#}: {notes[i].Part} {a.Key} and {notes[j].Part} {b.Key}";
            }
    }
}
