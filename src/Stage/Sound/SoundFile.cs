namespace Foothold.Stage;

/// <summary>One finished sound of the game's content. It is read when somebody is to hear it.</summary>
public sealed class SoundFile(string path, string kind, double seconds, bool loops)
{
    Chore<Recording?>? kept;

    public string Name { get; } = Path.GetFileNameWithoutExtension(path);
    public double Seconds => seconds;

    /// <summary>Its end leads into its beginning.</summary>
    public bool Loops => loops;

    /// <summary>Noises are short and come again, so they stay in memory; music leaves it with whoever played it.</summary>
    internal Chore<Recording?> Load(Chores chores) => kind == "music" ? chores.Begin(Read) : kept ??= chores.Begin(Read);

    Recording? Read()
    {
        try
        {
            return new(File.ReadAllBytes(path));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Error($"{path} stays silent", e);
            return null;
        }
    }
}
