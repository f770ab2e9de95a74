namespace Foothold.Stage;

/// <summary>What answers to a name: one file, or several that take turns by chance.</summary>
public sealed class Sound(string name, IReadOnlyList<SoundFile> files)
{
    int last;

    public string Name => name;

    /// <summary>Made to be heard for as long as something goes on.</summary>
    public bool Loops => files[0].Loops;

    /// <summary>Never the same twice in a row, if there is a choice.</summary>
    internal SoundFile Pick(Dice dice)
    {
        if (files.Count > 1)
            last = (last + dice.Between(1, files.Count)) % files.Count;
        return files[last];
    }
}
