namespace Foothold;

/// <summary>Why the program can't start, in one line for the user.</summary>
public sealed class StartupException(string line) : Exception(line)
{
    /// <summary>Whether the player can already see the reason, and needs no message on the screen.</summary>
    public bool IsShown { get; init; }
}
