namespace Foothold.Client;

/// <summary>Fires one of anything, to look at it. It hurts nobody.</summary>
public sealed class BulletTest : Component
{
    static readonly Weapon.Property harmless = new();

    public Template? bullet;
    public SceneObject? target;

    public void Fire()
    {
        if (bullet is null || !target.Exists())
            return;
        var pool = WeaponPrefabMng.Instance.PoolOf(bullet);
        var place = target.Position;
        Weapon.Play(pool, Weapon.KindOf(pool, Weapon.Wtype.bullet), harmless, Object.Position, place);
    }
}
