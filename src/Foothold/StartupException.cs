namespace Foothold;

/// <summary>Why the program can't start, in one line for the user.</summary>
public sealed class StartupException(string line) : Exception(line);
