namespace Foothold.Client;

/// <summary>Sets things on fire. Each fire burns by itself, and one victim can have many.</summary>
public sealed class BuffManager : Component
{
    const string Flames = "Weapon Prefabs/fx_FlameToUnit_01";

    public static BuffManager? instance;

    public readonly PoolManager[] buffList = [new(), new()];

    public static BuffManager Instance => instance.OrNone() ?? new SceneObject("Buff Folder").Add<BuffManager>();

    protected override void OnCreated()
    {
        if (instance.Exists())
        {
            Object.Destroy();
            return;
        }
        instance = this;
        if (qz_bundlemanager.GetSafePrefab(Flames) is not { } template)
            return;
        foreach (var pool in buffList)
            pool.InitPool(template, 1, Object, false);
    }

    /// <param name="_type">1 or 2.</param>
    /// <param name="_dotTime">Seconds from one burn to the next.</param>
    public SceneObject? SetBuff(int _type, SceneObject _target, float _dmg, float _time, float _dotTime, SceneObject? _attacker)
    {
        if (_type is not (1 or 2) || buffList[_type - 1].PopObject() is not { } fire)
            return null;
        fire.Position = _target.Position;
        fire.Restart();
        fire.Need<Buff>().Init(_target, _type, _dotTime, _dmg, _time, buffList[_type - 1], _attacker);
        return fire;
    }
}
