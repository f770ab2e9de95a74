namespace Foothold.Client;

/// <summary>
/// The pools of unused projectiles: one for each kind, shared by all who fire it. They are destroyed with their field.
/// </summary>
public sealed partial class WeaponPrefabMng : Component
{
    static WeaponPrefabMng? instance => World.The<WeaponPrefabMng>();

    readonly Dictionary<Template, PoolManager> pools = [];

    public static WeaponPrefabMng Instance => instance.OrNull() ?? new SceneObject("Weapon Folder").Add<WeaponPrefabMng>();

    public PoolManager PoolOf(Template template)
    {
        if (pools.TryGetValue(template, out var known))
            return known;
        var pool = pools[template] = new();
        pool.InitPool(template, 1, Object, false);
        return pool;
    }
}
