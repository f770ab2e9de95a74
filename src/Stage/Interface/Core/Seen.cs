namespace Foothold.Stage;

/// <summary>
/// Something that a player sees on the interface: its words if it has any, and where it is on the screen. Enabled means that it
/// answers to touches or stops them, and isn't switched off.
/// </summary>
public readonly record struct Seen(SceneObject Object, string Words, Area Place, bool Enabled)
{
    /// <summary>Nothing lies in front of its middle.</summary>
    public bool Touchable => Object.World.Interface.Reaches(Place.Middle, Object);
}
