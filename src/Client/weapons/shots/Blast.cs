namespace Foothold.Client;

/// <summary>What an explosion does to everything around it.</summary>
static class Blast
{
    /// <summary>
    /// How many victims are hurt in one frame; the rest wait for the next one. Hurting all at once would make the frame too
    /// slow.
    /// </summary>
    const int VictimsPerFrame = 3;

    /// <param name="shooter">
    /// The shooter's own side is spared, and the shooter's multipliers count. Without a shooter, both sides are hurt.
    /// </param>
    public static IEnumerator<Wait> Hurt(List<Collider> victims, Weapon.Property property, Health? shooter, Action then)
    {
        for (var i = 0; i < victims.Count; i++)
        {
            if (
                !victims[i].Exists()
                || victims[i].Object.Get<Health>() is not { } victim
                || shooter is not null && !victim.IsFoeOf(shooter.team)
            )
                continue;
            Hurt(victim, property, shooter);
            if (i % VictimsPerFrame == 0)
                yield return Wait.Frame;
        }
        then();
    }

    public static void Hurt(Health victim, Weapon.Property property, Health? shooter)
    {
        if (shooter.Exists())
            victim.AddDamage(property.damageShot, shooter.Object);
        else
            victim.AddDamage(property.damageShot, property);
    }
}
