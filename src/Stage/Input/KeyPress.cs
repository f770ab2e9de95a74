namespace Foothold.Stage;

/// <summary>A key that went down, or one that is held and repeats itself.</summary>
public readonly record struct KeyPress(Key Key, Modifiers With, bool Repeats = false);
