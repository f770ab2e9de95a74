namespace Foothold.Stage;

/// <summary>A sound that began: what was asked for, the file that answered, and the game time.</summary>
public readonly record struct Heard(string Name, string File, double Time);
