namespace Foothold.Client;

public sealed partial class WeaponPrefabMng
{
    public PoolManager SetBoomEffect(Template _prefabs) => PoolOf(_prefabs);

    public void RemoveBoomEffect(PoolManager _m, SceneObject _o, float _time) => BoomPrefabMng.Instance.RemoveBoomEffect(_m, _o, _time);
}
