namespace Foothold.Client;

/// <summary>A shot that is there at once: the moment it leaves, it hits. What is seen flying is only its trace.</summary>
public sealed class Bullet : Component
{
    const float TraceSeconds = 0.5f;

    static List<Collider> near => World.Current.Of<Near<Bullet>>();

    // What the template says is seen: a streak of light, and what flies off people and ground, wood, stone and metal
    public Template? trace;
    public Template? boomEft;
    public Template? wood;
    public Template? stone;
    public Template? metal;

    /// <summary>Whom it was aimed at.</summary>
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

    PoolManager? Splinters() =>
        hitTarget.OrNone()?.attribute switch
        {
            Health.Attribute.Wood => woodPool,
            Health.Attribute.Concrete => stonePool,
            Health.Attribute.steel or Health.Attribute.Tank or Health.Attribute.Ac => metalPool,
            _ => boomPool,
        };

    /// <summary>At somebody. Gives back where he stands.</summary>
    public Vector3 Init(Health targetHealth, Weapon.Property _wp, PoolManager _m, SceneObject? _attacker)
    {
        hitTarget = targetHealth;
        return Hit(targetHealth.Object.Position, _wp, _m, _attacker);
    }

    /// <summary>At a place, or near it. Gives back where it really came down.</summary>
    public Vector3 Init(Vector3 _target, Weapon.Property _wp, PoolManager _m, SceneObject? _attacker) =>
        Hit(_wp.targetType == Weapon.TargetType.Single ? _target : _target.Scatter(_wp.targetRange), _wp, _m, _attacker);

    /// <summary>Of a recorded battle: seen, not felt.</summary>
    public void RecordInit(Vector3 _target, PoolManager _m) => Hit(_target, null, _m, null);

    Vector3 Hit(Vector3 place, Weapon.Property? how, PoolManager home, SceneObject? shooter)
    {
        var muzzle = Object.Position;
        tracePool?.Show(muzzle, TraceSeconds)?.Need<Trace>().Fly(muzzle, place);
        Splinters()?.Show(place);
        if (how is not null && VictimOf(place, how, shooter?.Get<Health>()) is { } one)
            one.AddDamage(how.damageShot, shooter);
        hitTarget = null;
        home.PushObject(Object);
        return place;
    }

    /// <summary>One stops it, friend or foe: whoever was aimed at, or else the nearest to where it comes down. A friend isn't hurt.</summary>
    Health? VictimOf(Vector3 place, Weapon.Property how, Health? shooter)
    {
        if (how.damageType == Weapon.DamageType.Single)
            return hitTarget.OrNone();
        Health? first = null;
        var least = float.MaxValue;
        foreach (var collider in World.Space.InSphere(place, how.damageRange, Layers.Fighting, near))
        {
            if (collider.Object.Get<Health>() is not { } one)
                continue;
            var distance = one == hitTarget ? -1 : Vector3.DistanceSquared(one.Object.Position, place);
            if (distance < least)
            {
                first = one;
                least = distance;
            }
        }
        return shooter is null || first?.IsFoeOf(shooter.team) == true ? first : null;
    }
}
