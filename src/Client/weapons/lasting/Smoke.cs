namespace Foothold.Client;

/// <summary>A cloud over the ground: one kind hides everyone in it, the other poisons them.</summary>
public sealed class Smoke : Component, IFixedStep
{
    public enum Type
    {
        Smoke,
        Poison,
    }

    static List<Collider> near => World.Current.Of<SearchResults<Smoke>>();

    public Type type;

    /// <summary>How many seconds pass between two doses.</summary>
    float loopTime = 1;

    /// <summary>The damage of each dose of gas.</summary>
    float dmg;
    float range;

    /// <summary>Starts a cloud of gas.</summary>
    public void Init(Vector3 _vec, float _deleteTime, float _range, float _dmg, float _looptime)
    {
        dmg = _dmg;
        loopTime = _looptime;
        Init(_vec, _deleteTime, _range);
    }

    /// <summary>Starts a smoke screen.</summary>
    public void Init(Vector3 _vec, float _deleteTime, float _range)
    {
        PlayInit(_vec, _deleteTime, _range);
        if (!qz_demomanager.IsPlayback)
            Run(SmokeOnOff());
    }

    /// <summary>Shows the cloud in a replay, where it has no effect.</summary>
    public void PlayInit(Vector3 _vec, float _timer, float _range)
    {
        range = _range;
        Object.Position = _vec with { Y = 0 };
        foreach (var cloud in Object.GetInChildren<Particles>())
        {
            cloud.Radius = _range;
            // No new puffs near the end, so that the cloud thins out
            cloud.Seconds = MathF.Max(_timer / 2, _timer - cloud.LongestLife);
        }
        Object.Restart();
        if (Object.Get<PoolCrt>() is { } link)
            link.Remove(_timer);
        else
            Object.DestroyAfter(_timer);
    }

    IEnumerator<Wait> SmokeOnOff()
    {
        var rhythm = new FixedInterval(Clock);
        while (true)
        {
            foreach (var collider in World.Space.InSphere(Object.Position, range, 1u << Layers.Unit, near))
            {
                if (collider.Object.Get<Health>() is not { } unit)
                    continue;
                if (type == Type.Smoke)
                    unit.GetInSmoke();
                else
                {
                    dmg = BattleRules.AbsorbTrap(dmg, unit.equip_gasdamage);
                    unit.AddDamage(dmg);
                }
            }
            yield return rhythm.After(loopTime);
        }
    }
}
