/*
 * Reads two tab-separated tables in the constructor, so that later lookups need no file access.
 * Rows of index.tsv become files grouped into sounds, and names.tsv then adds the game's names for
 * combinations of them.
 */
using System.Globalization;

namespace Foothold.Stage;

/// <summary>All sounds in a content folder: by their own names, and by the names that the game uses.</summary>
sealed class SoundBook
{
    readonly Dictionary<string, Sound> sounds = new(StringComparer.Ordinal);

    public SoundBook(string folder)
    {
        // The part before the first underscore is the sound's name: rows shot_1 and shot_2 become
        // two variants of shot.
        var files = File.ReadLines(Path.Combine(folder, "index.tsv"))
            .Select(line => line.Split('\t'))
            .ToLookup(
                cells => cells[0].Split('_')[0],
                cells => new SoundFile(
                    Path.Combine(folder, $"{cells[0]}.wav"),
                    cells[1],
                    double.Parse(cells[2], CultureInfo.InvariantCulture),
                    cells[3] == "loop"
                )
            );
        All = [.. files.Select(variants => new Sound(variants.Key, [.. variants]))];
        foreach (var sound in All)
            sounds.Add(sound.Name, sound);
        // Entries resolve against the index only, so one game name can't refer to another. A game
        // name equal to an own name replaces it in Find, but not in All.
        foreach (var cells in File.ReadLines(Path.Combine(folder, "names.tsv")).Select(line => line.Split('\t')))
            sounds[cells[0]] = new(cells[0], [.. cells.Skip(1).SelectMany(name => files[name])]);
    }

    /// <summary>All sounds, by their own names.</summary>
    public IEnumerable<Sound> All { get; }

    public Sound? Find(string name) => sounds.GetValueOrDefault(name);
}
