namespace Foothold.Client;

public sealed partial class Weapon
{
    /// <summary>
    /// Reports where the shot of a skill was fired and where it has landed, and the unit or building that it hit, if any.
    /// </summary>
    public delegate void OnHitCallback(Health? _target, Vector3 _shooterPos, Vector3 _hitPos, Property? _wp);

    public Property GetProperty() => gun!.Property;
}
