namespace Foothold.Client;

/// <summary>How a unit chooses the building it attacks, and a place beside it.</summary>
public sealed partial class UnitBattle
{
    /// <summary>How many units have room around one building.</summary>
    const int MaxAttackers = 12;

    /// <summary>Aims slightly to one side of the building's centre, so that not everybody wants the same place.</summary>
    void AimBeside(Health target)
    {
        _randomRange = target.Get<BoxCollider>() is { } box ? GetARandomTreePos(box) : Vector3.Zero;
        arrivedAt = Clock.StepTime;
    }

    public Vector3 GetARandomTreePos(BoxCollider _box) => new(Aside() * _box.Size.X, 0, Aside() * _box.Size.Z);

    float Aside() => World.Dice.Between(-BattleRules.AimSpread, BattleRules.AimSpread);

    /// <summary>Whether this building is worth attacking: stunning only helps against buildings that fire.</summary>
    bool IsWorthAttacking(Health building) => (weaponType != WeaponType.Stun || building.defenceMode) && health.CanHarm(building);

    Health? NearestInRange()
    {
        Health? best = null;
        var max = float.MaxValue;
        var min = atkMinRange * atkMinRange;
        foreach (var collider in World.Space.InSphere(Object.Position, atkMaxRange, 1u << Layers.Building, near))
        {
            if (collider.Object.Get<Health>() is not { } target || !target.IsTargetOf(health.team) || !IsWorthAttacking(target))
                continue;
            var distance = Vector3.DistanceSquared(target.Object.Position, Object.Position);
            if (distance >= min && distance < max)
            {
                best = target;
                max = distance;
            }
        }
        return best;
    }

    /// <summary>
    /// Finds the nearest building on the whole field. One that a dozen units already attack is only taken if there is no
    /// other.
    /// </summary>
    Health? NearestOfAll()
    {
        Health? best = null;
        Health? free = null;
        var max = float.MaxValue;
        var maxFree = float.MaxValue;
        CountSeekers();
        foreach (var building in Building.bldList)
        {
            // Loot is worth the walk, too; and one unit is enough to stun a building
            if (
                building.health is not { } target
                || !target.IsFoeOf(health.team)
                || !IsWorthAttacking(target)
                || weaponType == WeaponType.Stun && building.seekers > 0
            )
                continue;
            var distance = Vector3.DistanceSquared(target.Object.Position, Object.Position);
            if (distance < max)
            {
                best = target;
                max = distance;
            }
            if (building.seekers < MaxAttackers && distance < maxFree)
            {
                free = target;
                maxFree = distance;
            }
        }
        return free ?? best;
    }

    static void CountSeekers()
    {
        foreach (var building in Building.bldList)
            building.seekers = 0;
        // The story of the opening battle relies on all units staying together, so no building counts as crowded
        if (qz_tutorialmanager.playIntro)
            return;
        foreach (var other in unitList)
            if (other.targetHealth.OrNull()?.bld is { } wanted)
                wanted.seekers++;
    }

    /// <summary>Finds a building in range to attack before picking up loot.</summary>
    public Health? FindAnotherBuilding()
    {
        foreach (var collider in World.Space.InSphere(Object.Position, atkMaxRange, 1u << Layers.Building, near))
            if (collider.Object.Get<Health>() is { } target && target.IsTargetOf(health.team))
                return target;
        return null;
    }
}
