namespace Foothold.Stage;

/// <summary>The sound for a name: one file, or several that are chosen at random.</summary>
public sealed class Sound(string name, IReadOnlyList<SoundFile> files)
{
    int last;

    public string Name => name;

    /// <summary>Whether the sound is meant to be played continuously.</summary>
    public bool Loops => files[0].Loops;

    /// <summary>Picks one of the files at random, but never the same twice in a row if there is a choice.</summary>
    internal SoundFile Pick(Dice dice)
    {
        if (files.Count > 1)
            last = (last + dice.Between(1, files.Count)) % files.Count;
        return files[last];
    }
}
