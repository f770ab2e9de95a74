namespace Foothold.Client;

public sealed partial class WWWHelper
{
    /// <summary>Adds a line of the caller's own to the request log.</summary>
    public static void SaveLog(string txt) => LogAnswer("", txt);
}
