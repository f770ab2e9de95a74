using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>
/// Everything the game has logged since its start, from any thread that works for it. Other games of this process have their own logs.
/// </summary>
sealed class LogCapture : IDisposable
{
    static readonly AsyncLocal<LogCapture?> current = new();
    readonly IReadOnlyCollection<string> expected;
    readonly List<string> lines = [];
    string? error;

    /// <param name="expected">Parts of error messages that the journey expects.</param>
    public LogCapture(IReadOnlyCollection<string> expected)
    {
        this.expected = expected;
        current.Value = this;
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
        // A thread that belongs to no game may work for this one: rather an error too many than one too few
        if (current.Value != this && (current.Value is not null || World.Here is not null))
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
