namespace Foothold.Client;

public sealed partial class Bomb
{
    public void Init(PoolManager _m, float _dmg, float _dmgRange) => Init(_m, new() { damageShot = _dmg, damageRange = _dmgRange });
}
