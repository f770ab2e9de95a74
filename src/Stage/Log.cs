namespace Foothold.Stage;

/// <summary>What the program has to say to whoever runs it. An error is something that should not have happened.</summary>
public static class Log
{
    static readonly Lock turn = new();

    /// <summary>Hears every line, on the thread that wrote it.</summary>
    public static event Action<LogLevel, string>? Written;

    /// <summary>Whether small steps are written, too: for whoever looks for a fault.</summary>
    public static bool Verbose { get; set; }

    public static void Debug(string line)
    {
        if (Verbose)
            Write(LogLevel.Debug, line);
    }

    /// <summary>What stands in braces is worked out only if somebody reads it.</summary>
    public static void Debug(DebugLine line)
    {
        if (Verbose)
            Write(LogLevel.Debug, line.ToString());
    }

    public static void Info(string line) => Write(LogLevel.Info, line);

    public static void Warning(string line) => Write(LogLevel.Warning, line);

    public static void Error(string line, Exception? cause = null) => Write(LogLevel.Error, cause is null ? line : $"{line}: {cause}");

    static void Write(LogLevel level, string line)
    {
        lock (turn)
        {
            if (level <= LogLevel.Info)
                Console.WriteLine(line);
            else
                Console.Error.WriteLine($"{(level == LogLevel.Error ? "error" : "warning")}: {line}");
        }
        Written?.Invoke(level, line);
    }
}
