namespace Foothold.Client;

/// <summary>What it attacks. UnitHealSeeker.cs decides whom medics look after.</summary>
public sealed partial class UnitBattle
{
    const double MedicSeconds = 2;

    // How far it looks for people, in multiples of its weapon's range: with a target, and without one as an attacker or a guard
    const float BusyLook = 1.5f;
    const float AttackerLook = 2;
    const float GuardLook = 3;

    static List<Collider> near => World.Current.Of<Near<UnitBattle>>();

    public Health? targetHealth;

    /// <summary>The target it has already reacted to.</summary>
    Health? beforeTarget;

    /// <summary>An offset from the target's centre at which it aims, so that not everybody wants the same place.</summary>
    public Vector3 _randomRange;

    /// <summary>It was ordered to attack this target, and ignores all others.</summary>
    public bool isCompulsion;

    /// <summary>The medic looking after it.</summary>
    internal UnitBattle? myMedic;

    /// <summary>Tells a medic whom he looks after.</summary>
    UnitHealSeeker? seeker;

    internal bool IsMedic => weaponType == WeaponType.Heal;

    bool IsPatientWell => targetHealth!.unit is { hpPercentage: >= 1 };

    /// <summary>Where it wants to hit.</summary>
    Vector3 Aim => targetHealth!.Object.Position + _randomRange;

    /// <summary>Its target still exists and is still an enemy; for a medic, it still needs help.</summary>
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
    /// The nearest building worth attacking; for a medic, anyone who needs help. Guards wait for somebody to come near.
    /// </summary>
    public Health? FindTarget()
    {
        if (seeker is not null)
            return seeker.FindNearest();
        if (health.team != Health.Team.A || (NearestInReach() ?? NearestOfAll()) is not { } best)
            return null;
        positionChange = true;
        beforeTarget = best;
        AimBeside(best);
        return best;
    }

    /// <summary>A nearby enemy takes priority over any building.</summary>
    void ScanNear()
    {
        var idleLook = isDefender ? GuardLook : AttackerLook;
        TakeNearest(atkMaxRange * (targetHealth.Exists() ? BusyLook : idleLook));
    }

    /// <summary>Attackers only look for people. False when there is nobody within that distance.</summary>
    internal bool TakeNearest(float far)
    {
        var position = Object.Position;
        var side = health.team;
        Health? best = null;
        var max = far * far;
        var min = atkMinRange * atkMinRange;
        foreach (var other in Fighters)
            if (other.health.IsFoeOf(side) && other.Object.ActiveInTree)
                Consider(other.health);
        // Houses that were turned against their owner; for guards who were turned, all of them
        if (isDefender)
            foreach (var building in Building.bldList)
                if (building.health is { } one && one.IsTargetOf(side))
                    Consider(one);
        if (best is null)
            return false;
        targetHealth = best;
        _randomRange = Vector3.Zero;
        return true;

        void Consider(Health one)
        {
            var distance = Vector3.DistanceSquared(one.Object.Position, position);
            if (distance > max || distance < min)
                return;
            best = one;
            max = distance;
        }
    }

    /// <summary>An attacker is there who has come to fight, not one who was turned.</summary>
    internal static bool IsAttackerNear(Vector3 position, float reach)
    {
        foreach (var collider in World.Current.Space.InSphere(position, reach, 1u << Layers.Unit, near))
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

    /// <summary>Mines have been found: anyone not firing right now looks again.</summary>
    public static void UpdateTarget(Health.Team controlTeam)
    {
        foreach (var one in unitList)
            if (one is { isDead: false, isCompulsion: false, curState: State.Idle or State.Moving } && one.health.team == controlTeam)
                one.targetHealth = null;
    }
}
