namespace Foothold.Client;

/// <summary>A cloud over the ground: one kind hides everybody in it, the other poisons them.</summary>
public sealed class Smoke : Component, ISteady
{
    public enum Type
    {
        Smoke,
        Poison,
    }

    const float LeastPart = 0.1f;

    static readonly List<Collider> near = [];

    public Type type;
    public float loopTime = 1;
    public float deleteTime;
    public float dmg;
    public float range;
    PoolManager? mp;

    /// <summary>Gas.</summary>
    public void Init(Vector3 _vec, float _deleteTime, float _range, float _dmg, float _looptime, PoolManager? _mp)
    {
        dmg = _dmg;
        loopTime = _looptime;
        Init(_vec, _deleteTime, _range, _mp);
    }

    /// <summary>A smoke screen.</summary>
    public void Init(Vector3 _vec, float _deleteTime, float _range, PoolManager? _mp)
    {
        mp = _mp;
        Spread(_vec, _deleteTime, _range);
        if (!qz_demomanager.IsPlayback)
            Run(SmokeOnOff());
    }

    /// <summary>Of a recorded battle: seen, not felt.</summary>
    public void PlayInit(Vector3 _vec, float _timer, float _range, PoolManager? _mp)
    {
        mp = _mp;
        Spread(_vec, _timer, _range);
    }

    void Spread(Vector3 place, float seconds, float radius)
    {
        Object.Position = place with { Y = 0 };
        deleteTime = seconds;
        range = radius;
        foreach (var cloud in Object.GetInChildren<Particles>())
        {
            cloud.Radius = radius;
            cloud.Seconds = seconds;
        }
        Object.Restart();
    }

    IEnumerator<Wait> SmokeOnOff()
    {
        var began = Clock.Time;
        for (var tick = 1; ; tick++)
        {
            foreach (var collider in World.Space.InSphere(Object.Position, range, 1u << Layers.Unit, near))
            {
                if (collider.Object.Get<Health>() is not { } one)
                    continue;
                if (type == Type.Smoke)
                    one.GetInSmoke();
                else
                {
                    // A mask keeps gas from those behind it, too
                    if (one.equip_gasdamage > 0)
                        dmg *= MathF.Max(1 - one.equip_gasdamage, LeastPart);
                    one.AddDamage(dmg, Object.Position, Vector3.Zero);
                }
            }
            yield return Wait.Seconds(began + tick * loopTime - Clock.Time);
        }
    }

    protected override void OnPhysicsStep()
    {
        if (deleteTime <= 0 || (deleteTime -= (float)Clock.Step) > 0)
            return;
        if (mp is null)
            Object.Destroy();
        else
            mp.PushObject(Object);
    }
}
