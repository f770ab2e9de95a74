namespace Foothold.Client;

/// <summary>A burst of a flame-thrower: whoever stands in it burns on when it is over.</summary>
public sealed class Flame : Component
{
    const string Ball = "Object/Sphere Dmg";
    const float Seconds = 2;
    const int Balls = 4;
    const double BallSeconds = 0.2;

    static readonly List<Collider> near = [];

    /// <summary>How long and how often a victim burns.</summary>
    public float dotTime = 3;
    public float dotTic = 0.5f;
    public float dmg;
    public float maxRange;
    public SceneObject? target;
    public SceneObject? attacker;
    public Vector3 targetPosi;

    /// <summary>As long as the weapon reaches, as wide as its damage; it begins at the shooter.</summary>
    public void Init(SceneObject _target, Weapon.Property _wp, PoolManager _m, SceneObject _attacker)
    {
        target = _target;
        attacker = _attacker;
        dmg = _wp.damageShot;
        maxRange = _wp.maxRanage;
        targetPosi = _target.Position.Scatter(_wp.targetRange);
        Blow(targetPosi);
        Burn(new Vector3(_wp.damageRange, _wp.damageRange, maxRange) / 2);
    }

    /// <summary>Of a recorded battle: seen, not felt.</summary>
    public void RecordInit(Vector3 _target, PoolManager _m)
    {
        maxRange = Vector3.Distance(Object.Position, _target);
        Blow(_target);
    }

    /// <summary>Four balls of fire, one after the other.</summary>
    public IEnumerator<Wait> GoFire()
    {
        Object.Restart();
        if (qz_bundlemanager.GetSafePrefab(Ball) is not { } template)
            yield break;
        var sphereObj = WeaponPrefabMng.Instance.PoolOf(template);
        for (var shot = 0; shot < Balls; shot++)
        {
            if (sphereObj.PopObject() is { } ball)
            {
                ball.Position = Object.Position;
                ball.Need<BuffObject>().Init(targetPosi, dmg, dotTime, maxRange, dotTic, sphereObj, attacker);
            }
            yield return Wait.Seconds(BallSeconds);
        }
    }

    void Blow(Vector3 at)
    {
        Object.Rotation = Angles.Towards((at - Object.Position) with { Y = 0 });
        Object.Restart();
        Object.Need<PoolCrt>().Remove(Seconds);
    }

    void Burn(Vector3 half)
    {
        var side = attacker!.Get<Health>()?.team;
        foreach (
            var collider in World.Space.InBox(attacker.Position + Object.Forward * half.Z, half, Object.Rotation, LayerNames.All, near)
        )
        {
            var one = collider.Object;
            if (one == attacker)
                continue;
            // Houses burn whoever owns them
            if (one.Tag == "Building")
                one.Get<Building>()?.SetBuff(1, dmg, dotTime, dotTic, attacker);
            else if (one.Tag == "Unit" && one.Get<Health>() is { } other && other.team != side)
                one.Get<UnitBattle>()?.SetBuff(1, dmg, dotTime, dotTic, attacker);
        }
    }
}
