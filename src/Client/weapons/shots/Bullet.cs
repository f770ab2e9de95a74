namespace Foothold.Client;

/// <summary>A shot that is there at once: the moment it leaves, it hits. What is seen flying is only its trace.</summary>
public sealed class Bullet : Component
{
    const float TraceSeconds = 0.5f;

    public Template? boomEft;
    public Template? trace;
    public Sound? boomSound;

    /// <summary>It leaves a mark on the ground.</summary>
    public bool boomMark;
    public Health? hitTarget;
    public Health? attackerHealth;
    public SceneObject? attacker;
    public Vector3 targetPosi;
    public float dmg;
    public float dmgRange;
    public Weapon.Property? wp;
    public PoolManager? boomPool;
    public PoolManager? tracePool;

    /// <summary>What flies off where it hits: splinters, dust or sparks.</summary>
    public Template? wood;
    public Template? stone;
    public Template? metal;
    PoolManager? woodPool;
    PoolManager? stonePool;
    PoolManager? metalPool;
    PoolManager? mp;

    static readonly List<Collider> near = [];

    protected override void OnCreated()
    {
        if (boomEft is not null)
            boomPool = BoomPrefabMng.Instance.SetBoomEffect(boomEft);
        woodPool = Pool(wood);
        stonePool = Pool(stone);
        metalPool = Pool(metal);
        if (trace is not null)
            tracePool = BoomPrefabMng.Instance.SetBoomEffect(trace);
    }

    static PoolManager? Pool(Template? template) => template is null ? null : BoomPrefabMng.Instance.SetBoomEffect(template);

    PoolManager? Splinters() =>
        (hitTarget.Exists() ? hitTarget.attribute : Health.Attribute.Man) switch
        {
            Health.Attribute.Wood => woodPool,
            Health.Attribute.Concrete => stonePool,
            Health.Attribute.steel or Health.Attribute.Tank or Health.Attribute.Ac => metalPool,
            _ => boomPool,
        } ?? boomPool;

    /// <summary>At somebody. Gives back where he stands.</summary>
    public Vector3 Init(Health targetHealth, Weapon.Property _wp, PoolManager _m, SceneObject? _attacker)
    {
        hitTarget = targetHealth;
        return Fire(targetHealth.Object.Position, _wp, _m, _attacker);
    }

    /// <summary>At a place, or near it. Gives back where it really came down.</summary>
    public Vector3 Init(Vector3 _target, Weapon.Property _wp, PoolManager _m, SceneObject? _attacker) =>
        Fire(_wp.targetType == Weapon.TargetType.Single ? _target : _target.Scatter(_wp.targetRange), _wp, _m, _attacker);

    Vector3 Fire(Vector3 place, Weapon.Property property, PoolManager from, SceneObject? shooter)
    {
        wp = property;
        mp = from;
        attacker = shooter;
        attackerHealth = shooter?.Get<Health>();
        dmg = property.damageShot;
        dmgRange = property.damageRange;
        targetPosi = place;
        Hit();
        return targetPosi;
    }

    /// <summary>Of a recorded battle: seen, not felt.</summary>
    public void RecordInit(Vector3 _target, PoolManager _m)
    {
        targetPosi = _target;
        mp = _m;
        wp = null;
        hitTarget = null;
        Hit();
    }

    void Hit()
    {
        var from = Object.Position;
        tracePool?.Show(from, TraceSeconds)?.Get<Trace>()?.Fly(from, targetPosi);
        Splinters()?.Show(targetPosi);
        if (wp is not null && !qz_demomanager.IsPlayback)
            Hurt(from);
        if (boomMark)
            Effect.Instance.BombMark(targetPosi, dmgRange);
        if (boomSound is not null)
            SoundMng.inst.OrNone()?.Effect(boomSound, 1, 100);
        hitTarget = null;
        mp!.PushObject(Object);
    }

    void Hurt(Vector3 from)
    {
        if (wp!.damageType == Weapon.DamageType.Single)
        {
            if (hitTarget.Exists())
                hitTarget.AddDamage(dmg, from, Vector3.Zero, attacker);
            return;
        }
        // One stops it, friend or foe: whoever was aimed at, or else the nearest to where it comes down
        Health? first = null;
        var least = float.MaxValue;
        foreach (var collider in World.Space.InSphere(targetPosi, wp.damageRange, Layers.Fighting, near))
        {
            if (collider.Object.Get<Health>() is not { } one)
                continue;
            var distance = one == hitTarget ? -1 : Vector3.DistanceSquared(one.Object.Position, targetPosi);
            if (distance < least)
            {
                first = one;
                least = distance;
            }
        }
        if (first is not null && first.team != attackerHealth?.team)
            first.AddDamage(dmg, from, Vector3.Zero, attacker);
    }
}
