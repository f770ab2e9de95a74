namespace Foothold.Client;

/// <summary>Fires one of anything, to look at it. It hurts nobody.</summary>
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
