namespace Foothold.Client;

public sealed partial class Mine
{
    /// <summary>Returns one of the mine's explosions to its pool after this many seconds.</summary>
    public void BoomEffectRemove(SceneObject _o, float _timer) => BoomPrefabMng.Instance.RemoveBoomEffect(boom, _o, _timer);
}
