namespace Foothold.Client;

public sealed partial class Gun
{
    /// <summary>Fires one shot at a place.</summary>
    public void Fire(Vector3 muzzle, Vector3 goal, SceneObject shooter)
    {
        if (shots.PopObject() is not { } shot)
            return;
        shot.Position = muzzle;
        switch (kind)
        {
            case Weapon.Wtype.bullet:
                shot.Require<Bullet>().Init(goal, Property, shots, shooter);
                break;
            case Weapon.Wtype.missile:
                var missile = shot.Require<Missile>();
                missile.deleteTime = Property.addDamageTime;
                missile.Init(goal, Property, shots, shooter);
                break;
            case Weapon.Wtype.heal:
                shot.Require<Heal>().Init(goal, healRange, Property.damageShot, shooter);
                break;
            default:
                shot.Require<Flame>().Init(goal, Property.damageShot, Property.targetRange, Property.maxRanage, shots, shooter);
                break;
        }
    }
}
