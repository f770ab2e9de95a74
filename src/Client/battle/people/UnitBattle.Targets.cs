namespace Foothold.Client;

/// <summary>Whom it attacks. Of medics UnitHealSeeker.cs tells whom they look after.</summary>
public sealed partial class UnitBattle
{
    const double MedicSeconds = 2;

    // How far it looks for people, in ranges of its weapon: while it has a target, and on each side while it has none
    const float BusyLook = 1.5f;
    const float AttackerLook = 2;
    const float GuardLook = 3;

    static List<Collider> near => World.Current.Of<Near<UnitBattle>>();

    public Health? targetHealth;

    /// <summary>The one that it has already taken notice of.</summary>
    Health? beforeTarget;

    /// <summary>Where beside the middle of its target it aims, so that not everybody wants the same place.</summary>
    public Vector3 _randomRange;

    /// <summary>It was given its target, and looks at no other.</summary>
    public bool isCompulsion;

    /// <summary>Who looks after it.</summary>
    internal UnitBattle? myMedic;

    /// <summary>Tells a medic whom he looks after.</summary>
    UnitHealSeeker? seeker;

    internal bool IsMedic => weaponType == Weapon.WeaponType.Heal;

    bool IsPatientWell => targetHealth!.unit is { hpPercentage: >= 1 };

    /// <summary>Where it wants to hit.</summary>
    Vector3 Aim => targetHealth!.Object.Position + _randomRange;

    /// <summary>Its target is still there, and still an enemy; or for a medic somebody whom he can help.</summary>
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

    /// <summary>The nearest house worth an attack; for a medic whoever needs him. Guards wait for somebody to come near.</summary>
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

    /// <summary>An enemy nearby comes before any house.</summary>
    void ScanNear()
    {
        var idleLook = isDefender ? GuardLook : AttackerLook;
        TakeNearest(atkMaxRange * (targetHealth.Exists() ? BusyLook : idleLook));
    }

    /// <summary>Attackers look for people only. False when there is nobody within that distance.</summary>
    internal bool TakeNearest(float far)
    {
        var place = Object.Position;
        var side = health.team;
        Health? best = null;
        var most = far * far;
        var least = atkMinRange * atkMinRange;
        foreach (var other in Fighters)
            if (other.health.IsFoeOf(side) && other.Object.ActiveInTree)
                Consider(other.health);
        // Houses that were turned against their owner, and all of them for guards who were
        if (isDefender)
            foreach (var house in Building.bldList)
                if (house.health is { } one && one.IsTargetOf(side))
                    Consider(one);
        if (best is null)
            return false;
        targetHealth = best;
        _randomRange = Vector3.Zero;
        return true;

        void Consider(Health one)
        {
            var distance = Vector3.DistanceSquared(one.Object.Position, place);
            if (distance > most || distance < least)
                return;
            best = one;
            most = distance;
        }
    }

    /// <summary>Somebody is there who has come to fight, and not one who was turned.</summary>
    internal static bool IsAttackerNear(Vector3 place, float reach)
    {
        foreach (var collider in World.Current.Space.InSphere(place, reach, 1u << Layers.Unit, near))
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

    /// <summary>Mines were found: whoever isn't firing just now looks again.</summary>
    public static void UpdateTarget(Health.Team controlTeam)
    {
        foreach (var one in unitList)
            if (one is { isDead: false, isCompulsion: false, curState: State.Idle or State.Moving } && one.health.team == controlTeam)
                one.targetHealth = null;
    }
}
