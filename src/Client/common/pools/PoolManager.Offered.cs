namespace Foothold.Client;

public sealed partial class PoolManager
{
    /// <param name="x">The place is seen from the holder.</param>
    public SceneObject? PopObject(float x, float y, float z) => Pop(new(x, y, z));

    /// <summary>The copies that are out.</summary>
    public List<SceneObject> GetList() => listPopObject;
}
