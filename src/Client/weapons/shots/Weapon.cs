namespace Foothold.Client;

/// <summary>
/// The weapon of a unit. Buildings have this component as well, but only to define the ammunition of their guns.
/// </summary>
public sealed partial class Weapon : Component
{
    sealed class FieldState
    {
        public SceneObject? projContainner;
    }

    static ref SceneObject? projContainner => ref Site.Now.Of<FieldState>().projContainner;

    /// <summary>The template of the shots. If null, the weapon fires rifle bullets.</summary>
    public Template? projPrefab;

    /// <summary>The position of the muzzle. The unit sets it before every shot.</summary>
    public Vector3 fireVector;

    /// <summary>Null before <see cref="Init"/>, and always for buildings: their weapon doesn't fire.</summary>
    Gun? gun;

    public void Init(Property wp) => gun = new(projPrefab, wp);

    /// <summary>Fires one shot, and returns where it will land.</summary>
    /// <param name="_random">The unit's aiming offset from the target's centre.</param>
    public Vector3 AttackTarget(Health _targetHealth, SceneObject _attacker, Vector3 _random) =>
        gun?.Fire(fireVector, _targetHealth, _attacker, _random) ?? _targetHealth.Object.Position;

    /// <summary>Shows a shot in a replay. It hurts nobody.</summary>
    public void PlayAttackTarget(Vector3 _startpos, Vector3 _endpos) => gun?.Play(_startpos, _endpos, Object);

    /// <summary>Provides an empty parent for all shots that scenes fire by themselves.</summary>
    public static void ResetContainner()
    {
        if (projContainner.OrNull() is { Children.Count: 0 })
            return;
        projContainner.OrNull()?.Destroy();
        projContainner = new("PROJECTILES");
    }
}
