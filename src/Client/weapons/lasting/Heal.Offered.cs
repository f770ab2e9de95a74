namespace Foothold.Client;

public sealed partial class Heal
{
    public void Init(Vector3 _targetPosi, Weapon.Property _wp, SceneObject? _attacker) =>
        Init(_targetPosi, _wp.targetRange, _wp.damageShot, _attacker);

    /// <summary>Ends the healing at once.</summary>
    public void DeleteHeal() => Object.Require<PoolCrt>().Remove();
}
