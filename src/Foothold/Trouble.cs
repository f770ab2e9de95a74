namespace Foothold;

/// <summary>Why the program can't start, in one line for whoever started it.</summary>
public sealed class Trouble(string line) : Exception(line);
