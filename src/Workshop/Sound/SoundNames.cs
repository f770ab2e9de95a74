using Foothold.Workshop.Making;

namespace Foothold.Workshop.Sound;

/// <summary>The list of the game's names for sounds.</summary>
sealed class SoundNames
{
    public SoundNames(string file)
    {
        foreach (var (row, line) in File.ReadLines(file).Index())
        {
            var words = line.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 1)
                throw new FormatException($"{file}:{row + 1}: {words[0]} has no sound");
            if (words.Length > 0 && !All.TryAdd(words[0], words[1..]))
                throw new FormatException($"{file}:{row + 1}: {words[0]} is listed twice");
            foreach (var sound in words.Skip(1))
                References.Add(new(file, row + 1, "sounds", sound));
        }
    }

    public Dictionary<string, string[]> All { get; } = [];
    public List<Reference> References { get; } = [];
}
