namespace Foothold.Client;

/// <summary>
/// Whatever fires has one: a soldier, a building, a small turret on a tank. It knows what flies out of it, and how strong that is.
/// </summary>
public sealed class Gun
{
    const float LeastRange = 0.5f;
    const string RifleBullet = "Weapon Prefabs/riffle_bullet_01";

    readonly PoolManager shots;
    readonly Weapon.Wtype kind;

    /// <summary>How far help reaches. What hurts is felt at least a little around it.</summary>
    readonly float helps;

    /// <param name="ammunition">Without one it fires rifle bullets.</param>
    public Gun(Template? ammunition, Weapon.Property property)
    {
        Property = property;
        helps = property.damageRange;
        if (property.damageRange == 0)
            property.damageRange = LeastRange;
        shots = WeaponPrefabMng.Instance.PoolOf(ammunition ?? qz_bundlemanager.GetSafePrefab(RifleBullet)!);
        kind = KindOf(shots);
    }

    public Weapon.Property Property { get; }

    static Weapon.Wtype KindOf(PoolManager shots)
    {
        var one = shots.PopObject()!;
        var kind =
            one.Get<Missile>() is not null ? Weapon.Wtype.missile
            : one.Get<Heal>() is not null ? Weapon.Wtype.heal
            : one.Get<Flame>() is not null ? Weapon.Wtype.flame
            : Weapon.Wtype.bullet;
        shots.PushObject(one);
        return kind;
    }

    /// <summary>One shot at somebody. Gives back where it goes.</summary>
    /// <param name="aside">Where beside the target's middle the shooter aims.</param>
    public Vector3 Fire(Vector3 muzzle, Health target, SceneObject shooter, Vector3 aside = default)
    {
        var place = target.Object.Position;
        if (shots.PopObject() is not { } shot)
            return place;
        shot.Position = muzzle;
        switch (kind)
        {
            case Weapon.Wtype.bullet:
                var bullet = shot.Need<Bullet>();
                bullet.hitTarget = target;
                return Property.targetType == Weapon.TargetType.Single
                    ? bullet.Init(target, Property, shots, shooter)
                    : bullet.Init(place + aside, Property, shots, shooter);
            case Weapon.Wtype.missile:
                var missile = shot.Need<Missile>();
                missile.deleteTime = Property.addDamageTime;
                missile.hitTarget = target;
                return missile.Init(place + aside, Property, shots, shooter);
            case Weapon.Wtype.heal:
                var heal = shot.Need<Heal>();
                heal.SetTimer(Fighting.HealSeconds, Fighting.HealEvery);
                heal.Init(place, helps, Property.damageShot, shooter);
                return place;
            default:
                shot.Need<Flame>().Init(target.Object, Property, shots, shooter);
                return place;
        }
    }

    /// <summary>Shows a shot of a recorded battle. It hurts nobody.</summary>
    public void Play(Vector3 muzzle, Vector3 goal)
    {
        if (shots.PopObject() is not { } shot)
            return;
        shot.Position = muzzle;
        switch (kind)
        {
            case Weapon.Wtype.bullet:
                shot.Need<Bullet>().RecordInit(goal, shots);
                break;
            case Weapon.Wtype.missile:
                shot.Need<Missile>().RecordtInit(muzzle, goal, shots, Property);
                break;
            case Weapon.Wtype.heal:
                var heal = shot.Need<Heal>();
                heal.SetTimer(Fighting.HealSeconds, Fighting.HealEvery);
                heal.RecordInit(goal);
                break;
            default:
                shot.Need<Flame>().RecordInit(goal);
                break;
        }
    }
}
