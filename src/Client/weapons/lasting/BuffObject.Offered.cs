namespace Foothold.Client;

/// <summary>
/// A ball of fire that flies to its target. It burns enemies in its path, and all buildings, no matter whose they are.
/// </summary>
public sealed class BuffObject : Component, IFixedStep
{
    const float Speed = 10;
    const float Radius = 0.5f;

    readonly HashSet<SceneObject> touched = [];
    readonly Flight flight = new();
    SceneObject? attacker;
    PoolManager? mp;
    float dmg;
    float time;
    float dotTime;

    public void Init(Vector3 _posi, float _dmg, float _time, float _maxRange, float _dotTime, PoolManager _mp, SceneObject _attacker)
    {
        attacker = _attacker;
        mp = _mp;
        dmg = _dmg;
        time = _time;
        dotTime = _dotTime;
        touched.Clear();
        var from = Object.Position;
        flight.Begin(Object, null, from, from + Vector3.Normalize(_posi - from) * _maxRange, Speed);
    }

    protected override void OnPhysicsStep()
    {
        var isOver = flight.Move((float)Clock.Step);
        foreach (var collider in World.Space.InSphere(Object.Position, Radius, Layers.Fighting, []))
            if (attacker.Exists() && touched.Add(collider.Object))
                BuffManager.Instance.Touch(collider.Object, dmg, time, dotTime, attacker);
        if (isOver)
            RemoveMp();
    }

    public void RemoveMp() => mp!.PushObject(Object);
}
