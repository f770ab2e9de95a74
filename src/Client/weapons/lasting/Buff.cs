namespace Foothold.Client;

/// <summary>A fire on somebody. It goes with him, and hurts until it has burnt out.</summary>
public sealed class Buff : Component, ISteady
{
    public SceneObject? target;
    public SceneObject? attacker;
    public Health? health;
    public int id;
    public float tic;
    public float dmg;
    public float lifeTime;
    public float maxLifeTime;
    PoolManager? mp;

    public void Init(SceneObject _target, int _id, float _tic, float _dmg, float _lifeTime, PoolManager _m, SceneObject? _attacker)
    {
        target = _target;
        health = _target.Get<Health>();
        id = _id;
        tic = _tic;
        dmg = _dmg;
        mp = _m;
        attacker = _attacker;
        lifeTime = maxLifeTime = _lifeTime;
        Run(BuffCrt());
    }

    public void ReSetTime() => lifeTime = maxLifeTime;

    IEnumerator<Wait> BuffCrt()
    {
        var began = Clock.Time;
        for (var tick = 1; lifeTime > 0; tick++)
        {
            yield return Wait.Seconds(began + tick * tic - Clock.Time);
            if (health.Exists())
                health.AddDamage(dmg, Vector3.Zero, Vector3.Zero, attacker);
        }
    }

    protected override void OnPhysicsStep()
    {
        if (target is { IsDestroyed: false, ActiveInTree: true })
        {
            Object.Position = target.Position;
            if ((lifeTime -= (float)Clock.Step) > 0.001f)
                return;
        }
        mp?.PushObject(Object);
        if (!target.Exists())
            return;
        if (target.Tag == "Building")
            target.Get<Building>()?.RemoveBuff(id);
        else
            target.Get<UnitBattle>()?.RemoveBuff(id);
    }
}
