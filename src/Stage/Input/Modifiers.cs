namespace Foothold.Stage;

/// <summary>Control is the key for commands, called Command on some keyboards.</summary>
[Flags]
public enum Modifiers
{
    None = 0,
    Shift = 1,
    Control = 2,
    Alt = 4,
}
