namespace Foothold.Client;

public sealed partial class Missile
{
    /// <summary>Fires the projectile from its current position.</summary>
    /// <param name="_range">How far shots scatter.</param>
    /// <param name="_wp">The weapon, whose damage and radius count instead of the ones given here. Null for none.</param>
    public void Init(
        Vector3 _target,
        float _dmg,
        float _range,
        float _dmgRange,
        PoolManager? _m,
        SceneObject? _attacker,
        Weapon.Property? _wp
    )
    {
        attackerHealth = _attacker?.Get<Health>();
        isReplayed = false;
        _wp ??= new()
        {
            damageShot = _dmg,
            damageRange = MathF.Max(MinRange, _dmgRange),
            damageType = DamageType.Splash,
        };
        Launch(Object.Position, _target.Scatter(_range), _wp, _m);
    }
}
