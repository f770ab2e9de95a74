namespace Foothold.Client;

/// <summary>Sets things on fire. Each fire burns by itself, and one victim can have many.</summary>
public sealed class BuffManager : Component
{
    const string Flames = "Weapon Prefabs/fx_FlameToUnit_01";

    static BuffManager? instance => World.The<BuffManager>();

    readonly PoolManager fires = new();

    public static BuffManager Instance => instance.OrNone() ?? new SceneObject("Buff Folder").Add<BuffManager>();

    protected override void OnCreated()
    {
        if (qz_bundlemanager.GetSafePrefab(Flames) is { } template)
            fires.InitPool(template, 1, Object, false);
    }

    /// <summary>Somebody stands in a flame. Houses burn whoever owns them, people only the enemy's.</summary>
    public void Touch(SceneObject one, float damage, float seconds, float every, SceneObject shooter)
    {
        if (one == shooter)
            return;
        if (one.Tag == "Building")
            one.Get<Building>()?.SetBuff(1, damage, seconds, every, shooter);
        else if (one.Tag == "Unit" && one.Need<Health>().IsFoeOf(shooter.Need<Health>().team))
            one.Get<UnitBattle>()?.SetBuff(1, damage, seconds, every, shooter);
    }

    /// <param name="_type">Both kinds, 1 and 2, are the same fire.</param>
    /// <param name="_dotTime">Seconds from one burn to the next.</param>
    public void SetBuff(int _type, SceneObject _target, float _dmg, float _time, float _dotTime, SceneObject? _attacker)
    {
        if (_type is not (1 or 2) || fires.PopObject() is not { } fire)
            return;
        fire.Position = _target.Position;
        fire.Restart();
        fire.Need<Buff>().Init(_target, _dotTime, _dmg, _time, fires, _attacker);
    }
}
