namespace Foothold.Client;

/// <summary>Sets units and buildings on fire. Fires are independent of each other, and one victim can have several.</summary>
public sealed partial class BuffManager : Component
{
    const string Flames = "Weapon Prefabs/fx_FlameToUnit_01";

    static BuffManager? instance => World.The<BuffManager>();

    readonly PoolManager fires = new();

    public static BuffManager Instance => instance.OrNull() ?? new SceneObject("Buff Folder").Add<BuffManager>();

    protected override void OnCreated() => MemorySet();

    void MemorySet()
    {
        if (qz_bundlemanager.GetSafePrefab(Flames) is { } template)
            fires.InitPool(template, 1, Object, false);
    }

    /// <summary>
    /// Sets fire to a unit or building that a flame has touched. Buildings burn no matter whose they are, units only if they are
    /// the shooter's enemies.
    /// </summary>
    public void Touch(SceneObject victim, float damage, float seconds, float every, SceneObject shooter)
    {
        if (victim == shooter)
            return;
        if (victim.Tag == "Building")
            victim.Get<Building>()?.SetBuff(1, damage, seconds, every, shooter);
        else if (victim.Tag == "Unit" && victim.Require<Health>().IsFoeOf(shooter.Require<Health>().team))
            victim.Get<UnitBattle>()?.SetBuff(1, damage, seconds, every, shooter);
    }

    /// <param name="_type">1 or 2, which are the same kind of fire; other values are ignored.</param>
    /// <param name="_dotTime">The seconds from one loss of health to the next.</param>
    public void SetBuff(int _type, SceneObject _target, float _dmg, float _time, float _dotTime, SceneObject? _attacker)
    {
        if (_type is not (1 or 2) || fires.PopObject() is not { } fire)
            return;
        fire.Position = _target.Position;
        fire.Restart();
        fire.Require<Buff>().Init(_target, _dotTime, _dmg, _time, fires, _attacker);
    }
}
