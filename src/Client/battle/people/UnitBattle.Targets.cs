namespace Foothold.Client;

/// <summary>How a unit finds its target. For medics, UnitHealSeeker decides whom they look after.</summary>
public sealed partial class UnitBattle
{
    const double MedicSeconds = 2;

    static List<Collider> near => World.Current.Of<SearchResults<UnitBattle>>();

    public Health? targetHealth;

    /// <summary>The target to which the unit has already reacted.</summary>
    Health? beforeTarget;

    /// <summary>The offset from the target's centre at which the unit aims, so that units spread out around it.</summary>
    public Vector3 _randomRange;

    /// <summary>Whether the unit was ordered to attack its target, and ignores all others.</summary>
    public bool isCompulsion;

    /// <summary>The medic who looks after this unit.</summary>
    internal UnitBattle? myMedic;

    /// <summary>Decides whom a medic looks after. Null for all other units.</summary>
    UnitHealSeeker? seeker;

    internal bool IsMedic => weaponType == WeaponType.Heal;

    bool IsPatientWell => targetHealth!.unit is { hpPercentage: >= 1 };

    /// <summary>The point at which the unit aims.</summary>
    Vector3 Aim => isReplayed ? targetPos : targetHealth!.Object.Position + _randomRange;

    /// <summary>Whether the unit aims at anything.</summary>
    bool HasAim => isReplayed ? targetPos != Vector3.Zero : targetHealth.Exists();

    /// <summary>Whether the unit's target still exists and, unless the unit is a medic, is still an enemy.</summary>
    bool IsTargetLeft =>
        targetHealth.Exists()
        && !targetHealth.hasDestroyed
        && targetHealth.Object.ActiveInTree
        && (IsMedic || targetHealth.IsFoeOf(health.team));

    void LoseTarget()
    {
        isCompulsion = false;
        targetHealth = null;
        seeker?.Forget();
    }

    /// <summary>
    /// Finds the nearest building worth attacking or, for a medic, the nearest unit that needs help. Guards get no target
    /// here: they wait until an attacker comes near.
    /// </summary>
    public Health? FindTarget()
    {
        if (seeker is not null)
            return seeker.FindNearest();
        if (health.team != Health.Team.A || (NearestInRange() ?? NearestOfAll()) is not { } best)
            return null;
        positionChange = true;
        beforeTarget = best;
        AimBeside(best);
        return best;
    }

    /// <summary>Targets a nearby enemy, who takes priority over any building.</summary>
    void ScanNear()
    {
        var idleRange = isDefender ? BattleRules.GuardRange : BattleRules.AttackerRange;
        TargetNearest(atkMaxRange * (targetHealth.Exists() ? BattleRules.BusyRange : idleRange));
    }

    /// <summary>
    /// Makes the nearest enemy the target. Attackers only look for soldiers and vehicles. Returns false if there is no enemy
    /// within this distance.
    /// </summary>
    internal bool TargetNearest(float range)
    {
        var position = Object.Position;
        var side = health.team;
        Health? best = null;
        var max = range * range;
        var min = atkMinRange * atkMinRange;
        foreach (var other in Fighters)
            if (other.health.IsFoeOf(side) && other.Object.ActiveInTree)
                Consider(other.health);
        // Guards also fire at buildings that a skill has turned against their owner; guards turned the same way fire at
        // all the other defenders
        if (isDefender)
            foreach (var building in Building.bldList)
                if (building.health is { } target && target.IsTargetOf(side))
                    Consider(target);
        if (best is null)
            return false;
        targetHealth = best;
        _randomRange = Vector3.Zero;
        return true;

        void Consider(Health target)
        {
            var distance = Vector3.DistanceSquared(target.Object.Position, position);
            if (distance > max || distance < min || !health.CanHarm(target))
                return;
            best = target;
            max = distance;
        }
    }

    /// <summary>Whether an attacker is within reach of this place. Defenders turned by a skill don't count.</summary>
    internal static bool IsAttackerNear(Vector3 position, float range)
    {
        foreach (var collider in World.Current.Space.InSphere(position, range, 1u << Layers.Unit, near))
            if (collider.Object.Get<UnitBattle>() is { isLoad: true })
                return true;
        return false;
    }

    IEnumerator<Wait> FindTargetMedic()
    {
        while (!isDead)
        {
            targetHealth = FindTarget();
            yield return Wait.Seconds(MedicSeconds);
        }
    }

    /// <summary>Makes all units that aren't firing look for a new target, because mines have been found.</summary>
    public static void UpdateTarget(Health.Team controlTeam)
    {
        foreach (var unit in unitList)
            if (unit is { isDead: false, isCompulsion: false, curState: State.Idle or State.Moving } && unit.health.team == controlTeam)
                unit.targetHealth = null;
    }
}
