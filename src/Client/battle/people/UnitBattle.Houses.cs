namespace Foothold.Client;

/// <summary>Which house it attacks, and from where.</summary>
public sealed partial class UnitBattle
{
    /// <summary>Around one house there isn't room for more.</summary>
    const int Crowd = 12;

    /// <summary>Not all want the same place before a house, so each takes one in the middle of it.</summary>
    void AimBeside(Health one)
    {
        _randomRange = one.Get<BoxCollider>() is { } box ? GetARandomTreePos(box) : Vector3.Zero;
        nearest = float.MaxValue;
        nearestSince = Clock.StepTime;
    }

    public Vector3 GetARandomTreePos(BoxCollider _box) =>
        new(World.Dice.Between(-0.25f, 0.25f) * _box.Size.X, 0, World.Dice.Between(-0.25f, 0.25f) * _box.Size.Z);

    /// <summary>Shocks are for those who fire.</summary>
    bool IsWorthIt(Health house) => weaponType != Weapon.WeaponType.Stun || house.defenceMode;

    Health? NearestInReach()
    {
        Health? best = null;
        var most = float.MaxValue;
        var least = atkMinRange * atkMinRange;
        foreach (var collider in World.Space.InSphere(Object.Position, atkMaxRange, 1u << Layers.Building, near))
        {
            if (collider.Object.Get<Health>() is not { } one || !one.IsTargetOf(health.team) || !IsWorthIt(one))
                continue;
            var distance = Vector3.DistanceSquared(one.Object.Position, Object.Position);
            if (distance >= least && distance < most)
            {
                best = one;
                most = distance;
            }
        }
        return best;
    }

    /// <summary>
    /// Nothing is in reach: then the nearest house of the whole field, but another one where a dozen are at work already.
    /// </summary>
    Health? NearestOfAll()
    {
        Health? best = null;
        Health? free = null;
        var most = float.MaxValue;
        var mostFree = float.MaxValue;
        CountSeekers();
        foreach (var house in Building.bldList)
        {
            // Loot is worth the way, too; and to stun a house one of them is enough
            if (
                house.health is not { } one
                || !one.IsFoeOf(health.team)
                || !IsWorthIt(one)
                || weaponType == Weapon.WeaponType.Stun && house.seekers > 0
            )
                continue;
            var distance = Vector3.DistanceSquared(one.Object.Position, Object.Position);
            if (distance < most)
            {
                best = one;
                most = distance;
            }
            if (house.seekers < Crowd && distance < mostFree)
            {
                free = one;
                mostFree = distance;
            }
        }
        return free ?? best;
    }

    static void CountSeekers()
    {
        foreach (var house in Building.bldList)
            house.seekers = 0;
        // The story of the opening battle counts on all of them being together
        if (qz_tutorialmanager.playIntro)
            return;
        foreach (var other in unitList)
            if (other.targetHealth.OrNone()?.bld is { } wanted)
                wanted.seekers++;
    }

    /// <summary>Another house in reach while loot waits.</summary>
    public Health? FindAnotherBuilding()
    {
        foreach (var collider in World.Space.InSphere(Object.Position, atkMaxRange, 1u << Layers.Building, near))
            if (collider.Object.Get<Health>() is { } one && one.IsTargetOf(health.team))
                return one;
        return null;
    }
}
