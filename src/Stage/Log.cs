namespace Foothold.Stage;

/// <summary>The program's messages to the person running it. An error is something that should not have happened.</summary>
public static class Log
{
    /// <summary>A debug message is left out if it is among this many recent ones. Otherwise every window would repeat its lookups.</summary>
    const int MaxRecent = 40;

    static readonly Lock turn = new();
    static readonly Queue<string> recent = new(MaxRecent);
    static readonly AsyncLocal<TextWriter?> output = new();

    /// <summary>Raised for every line, on the thread that wrote it.</summary>
    public static event Action<LogLevel, string>? Written;

    /// <summary>Whether debug messages are logged as well: for finding bugs.</summary>
    public static bool Verbose { get; set; }

    /// <summary>Where this thread, and all work that it begins from now on, writes its messages. By default, that is the console.</summary>
    public static TextWriter? Output
    {
        private get => output.Value;
        set => output.Value = value;
    }

    public static void Debug(string line)
    {
        if (Verbose && IsNew(line))
            Write(LogLevel.Debug, line);
    }

    /// <summary>The values in braces are only evaluated if debug messages are logged.</summary>
    public static void Debug(DebugLine line)
    {
        if (Verbose)
            Debug(line.ToString());
    }

    static bool IsNew(string line)
    {
        lock (turn)
        {
            if (recent.Contains(line))
                return false;
            if (recent.Count == MaxRecent)
                recent.Dequeue();
            recent.Enqueue(line);
            return true;
        }
    }

    public static void Info(string line) => Write(LogLevel.Info, line);

    public static void Warning(string line) => Write(LogLevel.Warning, line);

    public static void Error(string line, Exception? cause = null) => Write(LogLevel.Error, cause is null ? line : $"{line}: {cause}");

    static void Write(LogLevel level, string line)
    {
        lock (turn)
        {
            if (level <= LogLevel.Info)
                Print(Output ?? Console.Out, line);
            else
                Print(Output ?? Console.Error, $"{(level == LogLevel.Error ? "error" : "warning")}: {line}");
        }
        Written?.Invoke(level, line);
    }

    /// <summary>Writes a line to the console, if there is one: its terminal may be closed, or the disk full.</summary>
    public static void Print(TextWriter console, string line)
    {
        try
        {
            console.WriteLine(line);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // There is nobody to tell, and the program can do without its log
        }
    }
}
