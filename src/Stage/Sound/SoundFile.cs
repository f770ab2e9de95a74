namespace Foothold.Stage;

/// <summary>One of the content's finished sounds. It is loaded when it is first played.</summary>
public sealed class SoundFile(string path, string kind, double seconds, bool loops)
{
    BackgroundTask<Recording?>? loaded;

    public string Name { get; } = Path.GetFileNameWithoutExtension(path);
    public double Seconds => seconds;

    /// <summary>Whether the sound's end joins up with its beginning.</summary>
    public bool Loops => loops;

    /// <summary>Effects are short and repeated often, so they stay in memory; music is released after playing.</summary>
    internal BackgroundTask<Recording?> Load(BackgroundTasks tasks) => kind == "music" ? tasks.Begin(Read) : loaded ??= tasks.Begin(Read);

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
