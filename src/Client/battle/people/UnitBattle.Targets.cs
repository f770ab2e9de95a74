namespace Foothold.Client;

/// <summary>Whom it attacks, and whom a medic looks after.</summary>
public sealed partial class UnitBattle
{
    const double MedicSeconds = 2;
    const float BesidePatient = 0.6f;

    /// <summary>The nearest house worth an attack; for a medic whoever needs him. Guards wait for somebody to come near.</summary>
    public Health? FindTarget()
    {
        if (IsMedic)
            return FindPatient();
        if (health.team != Health.Team.A)
            return null;
        var best = Nearest(World.Space.InSphere(Object.Position, atkMaxRange, 1u << Layers.Building, near)) ?? NearestOfAll();
        if (best is null)
            return null;
        positionChange = true;
        beforeTarget = best.Object;
        _randomRange = Beside(best);
        nearest = float.MaxValue;
        nearestSince = Clock.Time;
        return best;
    }

    Health? Nearest(List<Collider> found)
    {
        Health? best = null;
        var most = float.MaxValue;
        var least = atkMinRange * atkMinRange;
        foreach (var collider in found)
        {
            if (
                collider.Object.Get<Health>() is not { } one
                || !one.IsTargetOf(health.team)
                || weaponType == Weapon.WeaponType.Stun && !one.defenceMode
            )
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

    /// <summary>Around one house there isn't room for more.</summary>
    const int Crowd = 12;

    /// <summary>
    /// Nothing is in reach: then the nearest house of the whole field, but another one where a dozen are at work already.
    /// </summary>
    Health? NearestOfAll()
    {
        Health? best = null;
        Health? free = null;
        float most = float.MaxValue;
        float mostFree = float.MaxValue;
        foreach (var house in Building.bldList)
            house.seekers = 0;
        // The story of the opening battle counts on all of them being together
        if (!qz_tutorialmanager.playIntro)
            foreach (var other in unitList)
                if (other.targetHealth.OrNone()?.bld is { } wanted)
                    wanted.seekers++;
        foreach (var house in Building.bldList)
        {
            // Loot is worth the way, too
            if (house.health is not { } one || !one.IsFoeOf(health.team))
                continue;
            if (weaponType == Weapon.WeaponType.Stun && (!one.defenceMode || IsTaken(one)))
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

    /// <summary>One to stun it is enough.</summary>
    static bool IsTaken(Health one)
    {
        foreach (var other in unitList)
            if (other.targetHealth == one)
                return true;
        return false;
    }

    /// <summary>Somewhere in the middle of a house, or all would want the same place before it.</summary>
    Vector3 Beside(Health one) => one.Get<BoxCollider>() is { } box ? GetARandomTreePos(box) : Vector3.Zero;

    public Vector3 GetARandomTreePos(BoxCollider _box) =>
        new(World.Dice.Between(-0.25f, 0.25f) * _box.Size.X, 0, World.Dice.Between(-0.25f, 0.25f) * _box.Size.Z);

    /// <summary>Another house in reach while loot waits.</summary>
    public Health? FindAnotherBuilding()
    {
        foreach (var collider in World.Space.InSphere(Object.Position, atkMaxRange, 1u << Layers.Building, near))
            if (collider.Object.Get<Health>() is { } one && one.IsTargetOf(health.team))
                return one;
        return null;
    }

    /// <summary>First the wounded; then everybody has a medic behind him, as long as there are enough.</summary>
    Health? FindPatient()
    {
        UnitBattle? wounded = null;
        UnitBattle? free = null;
        UnitBattle? other = null;
        float toWounded = float.MaxValue;
        float toFree = float.MaxValue;
        foreach (var one in Fighters)
        {
            if (!one.Exists() || one.health.hasDestroyed || one.health.team != health.team)
                continue;
            if (one != this && !one.IsMedic)
            {
                var distance = Vector3.DistanceSquared(one.Object.Position, Object.Position);
                if (one.hpPercentage < 1)
                {
                    if (distance < toWounded)
                    {
                        wounded = one;
                        toWounded = distance;
                    }
                    continue;
                }
                if (!one.myMedic.Exists())
                {
                    if (distance < toFree)
                    {
                        free = one;
                        toFree = distance;
                    }
                    continue;
                }
            }
            other ??= one;
        }
        if (wounded is not null)
        {
            positionChange = true;
            if (myPatient.Exists() && myPatient.hpPercentage >= 1)
                myPatient.myMedic = null;
            if (!wounded.myMedic.Exists())
                Pair(wounded);
            return Follow(wounded);
        }
        if (myPatient.Exists() && !myPatient.isDead)
            return Follow(myPatient);
        if (free is null)
            return other?.health;
        beforeTarget = free.Object;
        Pair(free);
        return Follow(free);
    }

    bool IsPatientWell => targetHealth!.unit is { hpPercentage: >= 1 };

    void Pair(UnitBattle patient)
    {
        patient.myMedic = this;
        myPatient = patient;
    }

    /// <summary>Twelve medics don't stand in one place: each keeps his own distance from whom he follows.</summary>
    Health Follow(UnitBattle patient)
    {
        if (targetTr != patient.Object)
        {
            var aside = World.Dice.InCircle() * atkMaxRange * BesidePatient;
            _randomRange = new(aside.X, 0, aside.Y);
        }
        return patient.health;
    }

    IEnumerator<Wait> FindTargetMedic()
    {
        while (!isDead)
        {
            targetHealth = FindTarget();
            targetTr = targetHealth?.Object;
            yield return Wait.Seconds(MedicSeconds);
        }
    }

    /// <summary>Mines were found: whoever isn't firing just now looks again.</summary>
    public static void UpdateTarget(Health.Team controlTeam)
    {
        Log.Debug($"Side {controlTeam} looks again, {unitList.Count} of them");
        foreach (var one in unitList)
            if (one is { isDead: false, isCompulsion: false, curState: State.Idle or State.Moving } && one.health.team == controlTeam)
            {
                one.targetTr = null;
                one.targetHealth = null;
            }
    }
}
