namespace Foothold.Client;

public sealed partial class Weapon
{
    /// <summary>
    /// Reports where the shot of a skill was fired and where it has landed, and the unit or building that it hit, if any.
    /// </summary>
    public delegate void OnHitCallback(Health? _target, Vector3 _shooterPos, Vector3 _hitPos, Property? _wp);

    /// <summary>What the weapon fires with. Null before <see cref="Init"/>, and always for buildings.</summary>
    public Property? GetProperty() => gun?.Property;

    public void AttackTarget(Health _targetHealth, SceneObject _attacker) => AttackTarget(_targetHealth, _attacker, Vector3.Zero);

    /// <summary>Fires one shot at a place. Rifles and other weapons that only hurt their target hurt nobody there.</summary>
    public void AttackTarget(Vector3 _targetpos, SceneObject _attacker) => gun?.Fire(fireVector, _targetpos, _attacker);
}
