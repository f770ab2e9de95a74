namespace Foothold.Client;

/// <summary>Hurts everybody standing in it, friend or foe, or only the first. After that it disappears.</summary>
public sealed class Splash : Component
{
    /// <param name="rd">How wide it is.</param>
    public void Init(float dmg, float rd, bool onlyOne, Health? attacker)
    {
        var victims = World.Space.InSphere(Object.Position, rd / 2, Layers.Fighting, []);
        if (onlyOne)
            victims = [.. victims.Take(1)];
        Run(Blast.Hurt(victims, new() { damageShot = dmg }, attacker, Object.Destroy));
    }
}
