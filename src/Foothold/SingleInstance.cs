using Foothold.Stage;

namespace Foothold;

/// <summary>
/// Ensures that only one game at a time uses a data folder: two would overwrite each other's work. Starting a second one leaves
/// a signal in the folder, and the first one's window comes to the front.
/// </summary>
sealed class SingleInstance : IDisposable
{
    static readonly TimeSpan interval = TimeSpan.FromSeconds(0.4);
    readonly IDisposable folderLock;
    readonly string signalFile;
    readonly Timer timer;

    SingleInstance(DataFolder data, IDisposable folderLock)
    {
        this.folderLock = folderLock;
        signalFile = SignalFileOf(data);
        timer = new(_ => CheckSignal(), null, interval, interval);
    }

    /// <summary>Raised on any thread when the game is started a second time.</summary>
    public event Action? StartedAgain;

    public static SingleInstance Start(DataFolder data)
    {
        if (data.TryLock() is { } folderLock)
            return new(data, folderLock);
        data.Write(SignalFileOf(data), "");
        throw new StartupException(
            $"Foothold is already running; its window has been brought to the front. Close it first to start a newer build, or use --data DIR with a folder other than {data.Path} to start a second game."
        )
        {
            IsShown = true,
        };
    }

    static string SignalFileOf(DataFolder data) => data.PathTo("bell");

    void CheckSignal()
    {
        if (!File.Exists(signalFile))
            return;
        try
        {
            File.Delete(signalFile);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The file would raise the window again and again
            Log.Debug($"The signal of a second start can't be deleted, so no other will be noticed: {e.Message}");
            timer.Change(Timeout.Infinite, Timeout.Infinite);
        }
        StartedAgain?.Invoke();
    }

    public void Dispose()
    {
        timer.Dispose();
        folderLock.Dispose();
    }
}
