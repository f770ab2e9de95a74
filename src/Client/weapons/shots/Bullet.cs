namespace Foothold.Client;

/// <summary>A bullet, which hits the moment it is fired. Only its tracer can be seen flying.</summary>
public sealed partial class Bullet : Component
{
    const float TraceSeconds = 0.5f;

    static List<Collider> near => World.Current.Of<SearchResults<Bullet>>();

    // The effects set by the template: the tracer, and the effects of a hit on people and ground, wood, stone and metal
    public Template? trace;
    public Template? boomEft;
    public Template? wood;
    public Template? stone;
    public Template? metal;

    /// <summary>The target at which the bullet was aimed.</summary>
    public Health? hitTarget;

    PoolManager? tracePool;
    PoolManager? boomPool;
    PoolManager? woodPool;
    PoolManager? stonePool;
    PoolManager? metalPool;

    protected override void OnCreated()
    {
        tracePool = Pool(trace);
        boomPool = Pool(boomEft);
        woodPool = Pool(wood);
        stonePool = Pool(stone);
        metalPool = Pool(metal);
    }

    static PoolManager? Pool(Template? template) => template is null ? null : BoomPrefabMng.Instance.SetBoomEffect(template);

    PoolManager? HitEffect() =>
        hitTarget.OrNull()?.attribute switch
        {
            Health.Attribute.Wood => woodPool,
            Health.Attribute.Concrete => stonePool,
            Health.Attribute.steel or Health.Attribute.Tank or Health.Attribute.Ac => metalPool,
            _ => boomPool,
        };

    /// <summary>Fires at a target, and returns its position.</summary>
    public Vector3 Init(Health targetHealth, Weapon.Property _wp, PoolManager _m, SceneObject? _attacker)
    {
        hitTarget = targetHealth;
        return Hit(targetHealth.Object.Position, _wp, _m, _attacker);
    }

    /// <summary>Fires at a place, and returns where the bullet really hit.</summary>
    public Vector3 Init(Vector3 _target, Weapon.Property _wp, PoolManager _m, SceneObject? _attacker) =>
        Hit(_wp.targetType == TargetType.Single ? _target : _target.Scatter(_wp.targetRange), _wp, _m, _attacker);

    /// <summary>Shows the shot in a replay, where it does no damage.</summary>
    public void Init(Vector3 _target, PoolManager _m)
    {
        hitTarget = Nearest(_target, BattleRules.ManRadius);
        Hit(_target, null, _m, null);
    }

    Vector3 Hit(Vector3 position, Weapon.Property? property, PoolManager pool, SceneObject? shooter)
    {
        var muzzle = Object.Position;
        tracePool?.Show(muzzle, TraceSeconds)?.Require<Trace>().Fly(muzzle, position);
        HitEffect()?.Show(position);
        if (property is not null && VictimOf(position, property, shooter?.Get<Health>()) is { } victim)
            victim.AddDamage(property.damageShot, shooter);
        hitTarget = null;
        pool.PushObject(Object);
        return position;
    }

    /// <summary>
    /// Finds the unit or building that the bullet hurts: the target, if it is within reach of the impact, or else the nearest
    /// one. If that is a friend, the bullet stops there and hurts nobody.
    /// </summary>
    Health? VictimOf(Vector3 position, Weapon.Property property, Health? shooter)
    {
        if (property.damageType == DamageType.Single)
            return hitTarget.OrNull();
        var first = Nearest(position, property.damageRange);
        return shooter is null || first?.IsFoeOf(shooter.team) == true ? first : null;
    }

    /// <summary>Finds the unit or building that is nearest to an impact. The target comes before all others.</summary>
    Health? Nearest(Vector3 position, float range)
    {
        Health? first = null;
        var min = float.MaxValue;
        foreach (var collider in World.Space.InSphere(position, range, Layers.Fighting, near))
        {
            if (collider.Object.Get<Health>() is not { } victim)
                continue;
            var distance = victim == hitTarget ? -1 : Vector3.DistanceSquared(victim.Object.Position, position);
            if (distance < min)
            {
                first = victim;
                min = distance;
            }
        }
        return first;
    }
}
