namespace Foothold.Client;

/// <summary>For developers: fires a single shot of any kind, to see how it looks. It does no damage.</summary>
public sealed class BulletTest : Component
{
    public Template? bullet;
    public SceneObject? target;

    public void Fire()
    {
        if (target.Exists())
            new Gun(bullet, new()).Play(Object.Position, target.Position, Object);
    }
}
