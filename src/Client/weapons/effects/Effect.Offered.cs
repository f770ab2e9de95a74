namespace Foothold.Client;

/// <summary>Explosions without a shell and sparks without loot, for scenes.</summary>
public sealed partial class Effect
{
    static readonly Template splashTemplate = new("Effect/Splash", root => root.Add<Splash>());

    /// <param name="_sp">The radius of the explosion.</param>
    public void Splash(float _dmg, Vector3 _ps, float _sp, bool _onlyOne)
    {
        var blast = splashTemplate.Make<Splash>();
        blast.Object.Position = _ps;
        blast.Init(_dmg, 2 * _sp, _onlyOne, null);
    }

    /// <param name="_type">0 and 1 are explosions; other values are ignored.</param>
    public void BattleAction(int _type, Vector3 _ps, float dmg, float _sp, int _boomType)
    {
        if (_type is 0 or 1)
            Splash(dmg, _ps, _sp, false);
    }

    /// <param name="_type">One of the four resources, or gems; other values are ignored.</param>
    public void ResourceAction(int _type, Vector3 _ps)
    {
        if (FieldEffects.Sparks.ElementAtOrDefault(_type) is { } sparks)
            BoomPrefabMng.Instance.SetBoomEffect(qz_bundlemanager.GetSafePrefab(sparks)!).Show(_ps);
    }

    public void RemoveBoomEffect(PoolManager _m, SceneObject _o, float _time) => Run(PoolDestroy(_m, _o, _time));

    public IEnumerator<Wait> PoolDestroy(PoolManager _m, SceneObject _o, float _time)
    {
        yield return Wait.Seconds(_time);
        _m.PushObject(_o);
    }

    /// <summary>Whether this cell of the ground has no mark of an impact yet.</summary>
    public bool CheckBoomGrid(int _x, int _z) => !grid.Contains(new(_x, _z));
}
