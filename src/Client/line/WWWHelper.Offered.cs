namespace Foothold.Client;

public sealed partial class WWWHelper
{
    /// <summary>A line of one's own among those that went over the line.</summary>
    public static void SaveLog(string txt) => LogAnswer("", txt);
}
