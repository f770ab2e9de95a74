namespace Foothold.Client;

public sealed partial class BuffManager
{
    /// <summary>Puts out a fire.</summary>
    public void RemoveBuff(PoolManager _m, SceneObject _o) => _m.PushObject(_o);
}
