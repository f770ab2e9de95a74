namespace Foothold.Stage;

/// <summary>Where a letter could be put in: the middle of its line, and the line's height.</summary>
public readonly record struct CaretPlace(float X, float Y, float Height);
