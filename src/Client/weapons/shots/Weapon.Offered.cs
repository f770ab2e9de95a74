namespace Foothold.Client;

public sealed partial class Weapon
{
    /// <summary>A skill's shot has come down: on whom if on anybody, from where, and where.</summary>
    public delegate void OnHitCallback(Health? _target, Vector3 _shooterPos, Vector3 _hitPos, Property? _wp);

    public Property GetProperty() => gun!.Property;
}
