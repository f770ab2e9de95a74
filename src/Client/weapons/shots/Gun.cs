namespace Foothold.Client;

/// <summary>
/// Fires the ammunition of a soldier, a building or a small turret on a tank, with the strength of that weapon.
/// </summary>
public sealed partial class Gun
{
    const float MinRange = 0.5f;
    const string RifleBullet = "Weapon Prefabs/riffle_bullet_01";

    readonly PoolManager shots;
    readonly Weapon.Wtype kind;

    /// <summary>
    /// The radius in which healing works, as in the tables. Harmful shots affect at least a small area, so their radius may be
    /// larger.
    /// </summary>
    readonly float healRange;

    /// <param name="ammunition">The template of the shots. If null, the gun fires rifle bullets.</param>
    public Gun(Template? ammunition, Weapon.Property property)
    {
        Property = property;
        healRange = property.damageRange;
        if (property.damageRange == 0)
            property.damageRange = MinRange;
        shots = WeaponPrefabMng.Instance.PoolOf(ammunition ?? qz_bundlemanager.GetSafePrefab(RifleBullet)!);
        kind = KindOf(shots);
    }

    public Weapon.Property Property { get; }

    static Weapon.Wtype KindOf(PoolManager shots)
    {
        var shot = shots.PopObject()!;
        var kind =
            shot.Get<Missile>() is not null ? Weapon.Wtype.missile
            : shot.Get<Heal>() is not null ? Weapon.Wtype.heal
            : shot.Get<Flame>() is not null ? Weapon.Wtype.flame
            : Weapon.Wtype.bullet;
        shots.PushObject(shot);
        return kind;
    }

    /// <summary>Fires one shot at a target, and returns where it will land.</summary>
    /// <param name="aside">The shooter's aiming offset from the target's centre.</param>
    public Vector3 Fire(Vector3 muzzle, Health target, SceneObject shooter, Vector3 aside = default)
    {
        var position = target.Object.Position;
        if (shots.PopObject() is not { } shot)
            return position;
        shot.Position = muzzle;
        switch (kind)
        {
            case Weapon.Wtype.bullet:
                var bullet = shot.Require<Bullet>();
                bullet.hitTarget = target;
                return Property.targetType == TargetType.Single
                    ? bullet.Init(target, Property, shots, shooter)
                    : bullet.Init(position + aside, Property, shots, shooter);
            case Weapon.Wtype.missile:
                var missile = shot.Require<Missile>();
                missile.deleteTime = Property.addDamageTime;
                missile.hitTarget = target;
                return missile.Init(position + aside, Property, shots, shooter);
            case Weapon.Wtype.heal:
                var heal = shot.Require<Heal>();
                heal.SetTimer(BattleRules.HealSeconds, BattleRules.HealInterval);
                heal.Init(position, healRange, Property.damageShot, shooter);
                return position;
            default:
                shot.Require<Flame>().Init(target.Object, Property, shots, shooter);
                return position;
        }
    }

    /// <summary>Shows a shot in a replay. It hurts nobody.</summary>
    public void Play(Vector3 muzzle, Vector3 goal, SceneObject shooter)
    {
        if (shots.PopObject() is not { } shot)
            return;
        shot.Position = muzzle;
        switch (kind)
        {
            case Weapon.Wtype.bullet:
                shot.Require<Bullet>().Init(goal, shots);
                break;
            case Weapon.Wtype.missile:
                var missile = shot.Require<Missile>();
                missile.deleteTime = Property.addDamageTime;
                missile.RecordtInit(muzzle, goal, shots, Property);
                break;
            case Weapon.Wtype.heal:
                var heal = shot.Require<Heal>();
                heal.SetTimer(BattleRules.HealSeconds, BattleRules.HealInterval);
                heal.RecordInit(goal, healRange, shooter);
                break;
            default:
                shot.Require<Flame>().RecordInit(goal, Property, shooter);
                break;
        }
    }
}
