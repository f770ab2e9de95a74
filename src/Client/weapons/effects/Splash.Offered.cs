namespace Foothold.Client;

/// <summary>An explosion that hurts everyone in its area, friend or foe, or only one of them, and then disappears.</summary>
public sealed class Splash : Component
{
    /// <param name="rd">The diameter of the area.</param>
    public void Init(float dmg, float rd, bool onlyOne, Health? attacker)
    {
        var victims = World.Space.InSphere(Object.Position, rd / 2, Layers.Fighting, []);
        if (onlyOne)
            victims = [.. victims.Take(1)];
        Run(Blast.Hurt(victims, new() { damageShot = dmg }, attacker, Object.Destroy));
    }
}
