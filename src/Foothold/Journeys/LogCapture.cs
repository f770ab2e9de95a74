using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>
/// Everything the game has logged since its start, from any thread. Another game on another thread has its own log.
/// </summary>
sealed class LogCapture : IDisposable
{
    readonly IReadOnlyCollection<string> expected;
    readonly List<string> lines = [];
    readonly int gameThread = Environment.CurrentManagedThreadId;
    string? error;

    /// <param name="expected">Parts of error messages that the journey expects.</param>
    public LogCapture(IReadOnlyCollection<string> expected)
    {
        this.expected = expected;
        Log.Written += Write;
    }

    /// <summary>The first unexpected error.</summary>
    public string? Error => Volatile.Read(ref error);

    /// <summary>The number of lines that contain a text.</summary>
    public int Count(string text)
    {
        lock (lines)
            return lines.Count(line => line.Contains(text, StringComparison.Ordinal));
    }

    void Write(LogLevel level, string line)
    {
        if (World.Here is not null && Environment.CurrentManagedThreadId != gameThread)
            return;
        lock (lines)
        {
            lines.Add(line);
            if (level == LogLevel.Error && !expected.Any(text => line.Contains(text, StringComparison.Ordinal)))
                error ??= line;
        }
    }

    public void Dispose() => Log.Written -= Write;
}
