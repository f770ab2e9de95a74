namespace Foothold.Client;

/// <summary>
/// What a unit fires with: a property that says how, and a pool of what flies. A building has one, too, but only to carry its
/// projectile; it fires by itself.
/// </summary>
public sealed partial class Weapon : Component
{
    const float LeastRange = 0.5f;
    const string Usual = "Weapon Prefabs/riffle_bullet_01";

    static SceneObject? projContainner;

    /// <summary>What flies. Without one it fires rifle bullets.</summary>
    public Template? projPrefab;
    public PoolManager mp = new();
    public Health? targetHelth;
    public SceneObject? targetTr;

    /// <summary>The muzzle. Its owner sets it before every shot.</summary>
    public Vector3 fireVector;
    public bool initialized;
    public Wtype wType;
    public Property? wProper;

    public Property GetProperty() => wProper!;

    public void Init(Property wp, int level)
    {
        wProper = wp;
        projPrefab ??= qz_bundlemanager.GetSafePrefab(Usual);
        if (projPrefab is not null)
        {
            mp = WeaponPrefabMng.Instance.PoolOf(projPrefab);
            wType = KindOf(mp, wType);
        }
        initialized = true;
    }

    /// <summary>What a pool of projectiles holds.</summary>
    public static Wtype KindOf(PoolManager pool, Wtype otherwise)
    {
        if (pool.PopObject() is not { } one)
            return otherwise;
        var kind =
            one.Get<Missile>() is not null ? Wtype.missile
            : one.Get<Bullet>() is not null ? Wtype.bullet
            : one.Get<Heal>() is not null ? Wtype.heal
            : one.Get<Flame>() is not null ? Wtype.flame
            : otherwise;
        pool.PushObject(one);
        return kind;
    }

    /// <summary>Fires, and gives back the point that it was aimed at.</summary>
    /// <param name="_random">Where beside the target's middle its owner aims.</param>
    public Vector3 AttackTarget(Health? _targetHealth, SceneObject _attacker, Vector3 _random)
    {
        if (!_targetHealth.Exists())
            return fireVector;
        var place = _targetHealth.Object.Position;
        if (!initialized)
            return place;
        targetHelth = _targetHealth;
        targetTr = _targetHealth.Object;
        return Fire(mp, wType, wProper!, fireVector, _targetHealth, place, _random, _attacker);
    }

    /// <summary>One shot, by whoever has something to fire: a unit, a turret on its back, a building.</summary>
    public static Vector3 Fire(
        PoolManager from,
        Wtype kind,
        Property property,
        Vector3 muzzle,
        Health target,
        Vector3 place,
        Vector3 aside,
        SceneObject shooter
    )
    {
        if (from.PopObject() is not { } shot)
            return place;
        shot.Position = muzzle;
        // A heal area keeps the size that its row gives it
        var reach = property.damageRange;
        if (reach == 0)
            property.damageRange = LeastRange;
        switch (kind)
        {
            case Wtype.bullet:
                var bullet = shot.Need<Bullet>();
                bullet.hitTarget = target;
                return property.targetType == TargetType.Single
                    ? bullet.Init(target, property, from, shooter)
                    : bullet.Init(place + aside, property, from, shooter);
            case Wtype.missile:
                var missile = shot.Need<Missile>();
                missile.deleteTime = property.addDamageTime;
                missile.hitTarget = target;
                return missile.Init(place + aside, property, from, shooter);
            case Wtype.heal:
                var heal = shot.Need<Heal>();
                heal.SetTimer(Fighting.HealSeconds, Fighting.HealEvery);
                heal.Init(place, reach, property.damageShot, from, shooter);
                return place;
            default:
                shot.Need<Flame>().Init(target.Object, property, from, shooter);
                return place;
        }
    }

    /// <summary>Shows a shot of a recorded battle. It hurts nobody.</summary>
    public void PlayAttackTarget(Vector3 _startpos, Vector3 _endpos)
    {
        if (initialized)
            Play(mp, wType, wProper!, _startpos, _endpos);
    }

    public static void Play(PoolManager from, Wtype kind, Property property, Vector3 muzzle, Vector3 goal)
    {
        if (from.PopObject() is not { } shot)
            return;
        shot.Position = muzzle;
        if (kind == Wtype.bullet)
            shot.Need<Bullet>().RecordInit(goal, from);
        else if (kind == Wtype.missile)
            shot.Need<Missile>().RecordtInit(muzzle, goal, from, property);
        else if (kind == Wtype.flame)
            shot.Need<Flame>().RecordInit(goal, from);
        else
        {
            shot.Need<Heal>().SetTimer(Fighting.HealSeconds, Fighting.HealEvery);
            shot.Need<Heal>().RecordInit(goal, from);
        }
    }

    /// <summary>A new field begins with an empty one.</summary>
    public static void ResetContainner()
    {
        if (projContainner is { IsDestroyed: false, Children.Count: > 0 })
        {
            projContainner.Destroy();
            projContainner = null;
        }
        if (!projContainner.Exists())
            projContainner = new("PROJECTILES");
    }
}
