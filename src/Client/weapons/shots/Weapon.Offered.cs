namespace Foothold.Client;

public sealed partial class Weapon
{
    /// <summary>A skill's shot has landed: whom it hit, if anybody, where it came from, and where it landed.</summary>
    public delegate void OnHitCallback(Health? _target, Vector3 _shooterPos, Vector3 _hitPos, Property? _wp);

    public Property GetProperty() => gun!.Property;
}
