namespace Foothold.Client;

/// <summary>An explosion that hurts everyone in its area, friend or foe, or only one of them, and then disappears.</summary>
public sealed class Splash : Component
{
    /// <param name="rd">The diameter of the area.</param>
    /// <param name="attacker">The multipliers for the damage are those of this unit or building. Null for none.</param>
    public void Init(float dmg, float rd, bool onlyOne, SceneObject? attacker)
    {
        var victims = World.Space.InSphere(Object.Position, rd / 2, Layers.Fighting, []);
        foreach (var victim in onlyOne ? victims.Take(1) : victims)
            victim.Object.Get<Health>()?.AddDamage(dmg, attacker);
        Object.Destroy();
    }
}
