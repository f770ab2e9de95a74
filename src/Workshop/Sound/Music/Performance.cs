using Foothold.Workshop.Making;
using Foothold.Workshop.Sound.Synth;

namespace Foothold.Workshop.Sound.Music;

/// <summary>Plays a score as people would: a little early or late, stronger on the first beat, in one hall.</summary>
public static class Performance
{
    const double RollStrokes = 15;
    const int NotesAtOnce = 32;

    public static Stereo Of(Score score)
    {
        var loop = Wave.LoopSeconds(score.Seconds);
        var beat = (score.PlaysOnce ? score.Seconds : loop) / score.Length;
        var hall = Dry(score, beat).Reverb(score.Hall.Seconds, score.Hall.Level, 0.45, 1.25).Each(Balance);
        return score.PlaysOnce ? hall : hall.Each(wave => wave.Fold(loop));
    }

    /// <summary>Removes what nobody needs below the basses, and a little of the muddiness and the harshness.</summary>
    static Wave Balance(Wave wave) => wave.HighPass(32).Bell(300, -1.5, 0.7).Bell(3200, -1.5, 0.7);

    static Stereo Dry(Score score, double beat)
    {
        var length = Wave.Count(score.Length * beat + 6);
        var (left, right) = (new float[length], new float[length]);
        // The sounds of all notes together would need gigabytes
        foreach (var notes in score.Parts.SelectMany(part => Plan(score, part.Key, part.Value, beat)).Chunk(NotesAtOnce))
        {
            var sounds = ParallelWork.Do(notes, note => note.Instrument.Play(note.Key, note.Seconds, note.Force, note.Seed));
            Parallel.Invoke(
                () => Add(left, notes.Zip(sounds, (note, sound) => (note.Start, sound.Left, note.ToLeft))),
                () => Add(right, notes.Zip(sounds, (note, sound) => (note.Start, sound.Right, note.ToRight)))
            );
        }
        return new(new(left), new(right));
    }

    /// <summary>How one instrument plays its notes.</summary>
    static IEnumerable<PlayedNote> Plan(Score score, string name, List<Note> notes, double beat)
    {
        var instrument = Orchestra.Find(name);
        var dice = new Random(name.Sum(letter => letter));
        var level = Math.Pow(10, (instrument.Level + score.Levels.GetValueOrDefault(name)) / 20);
        var angle = (instrument.Place + 1) * Math.PI / 4;
        foreach (var note in notes.SelectMany(note => note.Roll ? Roll(note, beat) : [note]))
        {
            var stress =
                note.Beat % score.BeatsPerBar < 0.01 ? 1.06
                : note.Beat % 1 < 0.01 ? 1
                : 0.93;
            var force = Math.Clamp(note.Force * stress * (0.95 + 0.1 * dice.NextDouble()), 0.05, 1);
            var time = note.Beat * beat - instrument.Lead + (dice.NextDouble() + dice.NextDouble() - 1) * 0.009;
            if (time < 0 && !score.PlaysOnce)
                time += score.Length * beat;
            var loud = level * Math.Pow(force, 1.4) * 1.414;
            yield return new(
                instrument,
                note.Key,
                note.Length * beat * 0.96,
                force,
                dice.Next(),
                Math.Max(0, Wave.Count(time)),
                loud * Math.Cos(angle),
                loud * Math.Sin(angle)
            );
        }
    }

    static void Add(float[] sum, IEnumerable<(int Start, Wave Sound, double Level)> notes)
    {
        foreach (var (start, sound, level) in notes)
            for (var i = 0; i < Math.Min(sound.Length, sum.Length - start); i++)
                sum[start + i] += (float)(sound.Samples[i] * level);
    }

    /// <summary>Many quick strokes that grow towards the end.</summary>
    static IEnumerable<Note> Roll(Note note, double beat)
    {
        var strokes = Math.Max(2, (int)(note.Length * beat * RollStrokes));
        var length = note.Length / strokes;
        for (var i = 0; i < strokes; i++)
            yield return new Note(
                note.Beat + length * i,
                length,
                note.Key,
                note.Force * (0.45 + 0.45 * i / strokes) * (i % 2 == 0 ? 1 : 0.85),
                false
            );
    }

    /// <param name="Start">The first sample of the piece that it is heard in.</param>
    /// <param name="ToLeft">How loud it is in the left channel.</param>
    sealed record PlayedNote(
        Instrument Instrument,
        int Key,
        double Seconds,
        double Force,
        int Seed,
        int Start,
        double ToLeft,
        double ToRight
    );
}
