namespace Foothold.Client;

/// <summary>Fire that travels. It burns everybody on its way: enemies, and houses whoever owns them.</summary>
public sealed class BuffObject : Component, ISteady
{
    const float Radius = 0.5f;

    static readonly List<Collider> near = [];
    readonly HashSet<SceneObject> touched = [];
    public float speed = 10;
    public float dmg;
    public float time;
    public float maxRange;
    public float dotTime;
    public SceneObject? attacker;
    public Vector3 targetPosi;
    public Vector3 startPosi;
    bool isInit;
    PoolManager? mp;

    public void Init(Vector3 _posi, float _dmg, float _time, float _maxRange, float _dotTime, PoolManager _mp, SceneObject? _attacker)
    {
        targetPosi = _posi;
        dmg = _dmg;
        time = _time;
        maxRange = _maxRange;
        dotTime = _dotTime;
        mp = _mp;
        attacker = _attacker;
        startPosi = Object.Position;
        if (_posi != startPosi)
            Object.Rotation = Angles.Towards(_posi - startPosi);
        touched.Clear();
        isInit = true;
    }

    protected override void OnPhysicsStep()
    {
        if (!isInit)
            return;
        var gone = Vector3.Distance(Object.Position, startPosi);
        Object.Position += Object.Forward * speed * (float)Clock.Step;
        Touch();
        if (gone >= maxRange)
            RemoveMp();
    }

    void Touch()
    {
        if (!attacker.Exists())
            return;
        foreach (var collider in World.Space.InSphere(Object.Position, Radius, Layers.Fighting, near))
        {
            var one = collider.Object;
            if (one == attacker || !touched.Add(one))
                continue;
            if (one.Tag == "Building")
                one.Get<Building>()?.SetBuff(1, dmg, time, dotTime, attacker);
            else if (one.Tag == "Unit" && one.Get<Health>() is { } other && other.team != attacker.Get<Health>()?.team)
                one.Get<UnitBattle>()?.SetBuff(1, dmg, time, dotTime, attacker);
        }
    }

    public void RemoveMp()
    {
        isInit = false;
        mp!.PushObject(Object);
    }
}
