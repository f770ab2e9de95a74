namespace Foothold.Client;

public sealed partial class Bullet
{
    public void Init(Vector3 _target, float _dmg, float _dmgRange, PoolManager _m, SceneObject? _attacker) =>
        Init(
            _target,
            new Weapon.Property
            {
                damageShot = _dmg,
                damageRange = _dmgRange,
                damageType = DamageType.Splash,
            },
            _m,
            _attacker
        );
}
