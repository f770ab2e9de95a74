namespace Foothold.Stage;

public enum LogLevel
{
    Debug,
    Info,
    Warning,
    Error,
}
