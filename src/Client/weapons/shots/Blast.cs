namespace Foothold.Client;

/// <summary>What an explosion does to everything around it.</summary>
static class Blast
{
    /// <summary>Many at once would make the frame too slow, so after every third one the rest wait for the next frame.</summary>
    const int AtOnce = 3;

    /// <param name="shooter">
    /// The shooter's own side is spared, and the shooter's multipliers count. Without a shooter it hurts everybody.
    /// </param>
    public static IEnumerator<Wait> Hurt(List<Collider> victims, Weapon.Property how, Health? shooter, Action then)
    {
        for (var i = 0; i < victims.Count; i++)
        {
            if (!victims[i].Exists() || victims[i].Object.Get<Health>() is not { } one || shooter is not null && !one.IsFoeOf(shooter.team))
                continue;
            Hurt(one, how, shooter);
            if (i % AtOnce == 0)
                yield return Wait.Frame;
        }
        then();
    }

    public static void Hurt(Health one, Weapon.Property how, Health? shooter)
    {
        if (shooter.Exists())
            one.AddDamage(how.damageShot, shooter.Object);
        else
            one.AddDamage(how.damageShot, how);
    }
}
