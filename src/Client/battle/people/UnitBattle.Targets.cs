namespace Foothold.Client;

/// <summary>Whom it attacks. Of medics UnitHealSeeker.cs tells whom they look after.</summary>
public sealed partial class UnitBattle
{
    const double MedicSeconds = 2;

    /// <summary>How far it looks for people, in ranges of its weapon: while it has a target, and while it has none.</summary>
    const float BusyLook = 1.5f;
    const float AttackerLook = 2;
    const float GuardLook = 3;

    /// <summary>Around one house there isn't room for more.</summary>
    const int Crowd = 12;

    static readonly List<Collider> near = [];

    public Health? targetHealth;

    /// <summary>The one that it has already taken notice of.</summary>
    Health? beforeTarget;

    /// <summary>Where beside the middle of its target it aims, so that not everybody wants the same place.</summary>
    public Vector3 _randomRange;

    /// <summary>It was given its target, and looks at no other.</summary>
    public bool isCompulsion;

    /// <summary>Who looks after it, and for a medic how he finds out whom to look after.</summary>
    internal UnitBattle? myMedic;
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

    /// <summary>An enemy nearby comes before any house.</summary>
    void ScanNear() =>
        TakeNearest(
            atkMaxRange
                * (
                    targetHealth.Exists() ? BusyLook
                    : isDefender ? GuardLook
                    : AttackerLook
                )
        );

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
