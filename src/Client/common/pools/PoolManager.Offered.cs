namespace Foothold.Client;

public sealed partial class PoolManager
{
    /// <param name="x">Relative to the holder.</param>
    public SceneObject? PopObject(float x, float y, float z) => Pop(new(x, y, z));

    /// <summary>The copies currently in use.</summary>
    public List<SceneObject> GetList() => listPopObject;
}
