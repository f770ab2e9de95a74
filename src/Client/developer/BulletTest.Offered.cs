namespace Foothold.Client;

/// <summary>Fires a single shot of any kind, to see what it looks like. It hurts nobody.</summary>
public sealed class BulletTest : Component
{
    public Template? bullet;
    public SceneObject? target;

    public void Fire()
    {
        if (target.Exists())
            new Gun(bullet, new()).Play(Object.Position, target.Position);
    }
}
