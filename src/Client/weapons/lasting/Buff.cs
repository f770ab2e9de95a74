namespace Foothold.Client;

/// <summary>A fire on a unit or a building. It moves with its victim, and does damage until it has burnt out.</summary>
public sealed partial class Buff : Component, IFixedStep
{
    SceneObject? target;
    SceneObject? attacker;
    PoolManager? mp;
    float tic;
    float dmg;
    float lifeTime;
    float maxLifeTime;

    /// <param name="_tic">How many seconds pass between two burns.</param>
    public void Init(SceneObject _target, float _tic, float _dmg, float _lifeTime, PoolManager _m, SceneObject? _attacker)
    {
        target = _target;
        attacker = _attacker;
        mp = _m;
        tic = _tic;
        dmg = _dmg;
        lifeTime = _lifeTime;
        maxLifeTime = _lifeTime;
        Run(BuffCrt(_target.Get<Health>()));
    }

    IEnumerator<Wait> BuffCrt(Health? victim)
    {
        var rhythm = new FixedInterval(Clock);
        while (lifeTime > 0)
        {
            yield return rhythm.After(tic);
            if (victim.Exists())
                victim.AddDamage(dmg, attacker);
        }
    }

    protected override void OnPhysicsStep()
    {
        lifeTime -= (float)Clock.Step;
        if (lifeTime > 0.001f && target is { IsDestroyed: false, ActiveInTree: true })
            Object.Position = target.Position;
        else
            mp!.PushObject(Object);
    }
}
