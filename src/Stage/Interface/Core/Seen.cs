namespace Foothold.Stage;

/// <summary>
/// Something that a player sees on the interface: its words if it has any, and where it is on the screen. Enabled means that it
/// takes touches and isn't switched off, and Touchable that nothing lies in front of its middle.
/// </summary>
public readonly record struct Seen(SceneObject Object, string Words, Area Place, bool Enabled, bool Touchable);
