namespace Foothold.Client;

/// <summary>A burst from a flame-thrower: everyone in it keeps burning after the burst is over.</summary>
public sealed partial class Flame : Component
{
    const float BurstSeconds = 2;

    static List<Collider> near => World.Current.Of<SearchResults<Flame>>();

    public float dotTime = BattleRules.BurnSeconds;
    public float dotTic = BattleRules.BurnInterval;

    public float dmg;
    public float maxRange;
    public SceneObject? attacker;
    public Vector3 targetPosi;

    /// <summary>
    /// Fires the burst. It starts at the shooter, is as long as the weapon's range and as wide as its damage radius.
    /// </summary>
    public void Init(SceneObject _target, Weapon.Property _wp, PoolManager _m, SceneObject _attacker)
    {
        dmg = _wp.damageShot;
        Burn(_target.Position.Scatter(_wp.targetRange), _wp, _attacker);
    }

    /// <summary>Shows the burst in a replay: people in it burn, but it does no damage.</summary>
    public void RecordInit(Vector3 _target, Weapon.Property _wp, SceneObject _attacker)
    {
        dmg = 0;
        Burn(_target, _wp, _attacker);
    }

    void Burn(Vector3 target, Weapon.Property _wp, SceneObject _attacker)
    {
        attacker = _attacker;
        maxRange = _wp.maxRanage;
        targetPosi = target;
        ShowFlames(targetPosi);
        var half = new Vector3(_wp.damageRange, _wp.damageRange, maxRange) / 2;
        var middle = _attacker.Position + Object.Forward * half.Z;
        foreach (var collider in World.Space.InBox(middle, half, Object.Rotation, Space.AllLayers, near))
            BuffManager.Instance.Touch(collider.Object, dmg, dotTime, dotTic, _attacker);
    }

    void ShowFlames(Vector3 at)
    {
        Object.Rotation = Angles.Towards((at - Object.Position) with { Y = 0 });
        Object.Restart();
        Object.Require<PoolCrt>().Remove(BurstSeconds);
    }
}
