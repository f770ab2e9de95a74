namespace Foothold.Stage;

/// <summary>
/// Something visible on the interface: its text, if any, and its position on the screen. Enabled means that it reacts to
/// touches or stops them, and isn't disabled.
/// </summary>
public readonly record struct VisibleElement(SceneObject Object, string Words, Area Place, bool Enabled)
{
    /// <summary>Whether nothing is in front of the element's centre.</summary>
    public bool Touchable => Object.World.Interface.Reaches(Place.Middle, Object);
}
