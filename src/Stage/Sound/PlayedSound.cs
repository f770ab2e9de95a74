namespace Foothold.Stage;

/// <summary>A sound that was started: the name requested, the file chosen, and the game time.</summary>
public readonly record struct PlayedSound(string Name, string File, double Time);
