namespace Foothold.Client;

/// <summary>Whom it shoots at, and how.</summary>
public sealed partial class BuildingBattle
{
    /// <summary>Thrown back, half way home, at rest: a picture for each part of a shot.</summary>
    static readonly int[] recoil = [1, 1, 2, 0];

    static readonly List<Collider> near = [];
    double reloadTimer;
    double due;

    bool IsSilent => health is not { hasDestroyed: false, isResBox: false };

    IEnumerator<Wait> Guard()
    {
        yield return Wait.Frame;
        while (!IsSilent)
        {
            if (targetHealth is null)
                FindTarget();
            else
                yield return Run(Attack());
            yield return Wait.Seconds(Fighting.GunLook);
        }
    }

    /// <summary>The first that came near is the first that is shot at.</summary>
    void FindTarget()
    {
        if (health!.buffType == Health.BuffType.Stun || health.etcType == Health.EtcType.InSmoke)
            return;
        foreach (var collider in World.Space.InSphere(Object.Position, atkMaxRange, Layers.Fighting, near))
        {
            if (collider.Object.Get<Health>() is not { } one || !one.IsGunTargetOf(health.team) || !IsInRange(one))
                continue;
            targetHealth = one;
            return;
        }
    }

    bool IsInRange(Health one) =>
        Vector3.DistanceSquared(one.Object.Position, Object.Position) is var distance
        && distance <= atkMaxRange * atkMaxRange
        && distance >= atkMinRange * atkMinRange;

    bool HasTarget() =>
        health is { hasDestroyed: false, isResBox: false } own
        && own.buffType != Health.BuffType.Stun
        && targetHealth is { IsDestroyed: false } one
        && one.Object.ActiveInTree
        && one.IsGunTargetOf(own.team)
        && one.etcType != Health.EtcType.InSmoke
        && IsInRange(one);

    IEnumerator<Wait> Attack()
    {
        due = Clock.Time;
        while (HasTarget())
        {
            if (reloadTimer > Clock.Time)
            {
                yield return Wait.Seconds(reloadTimer - Clock.Time);
                due = Math.Max(due, reloadTimer);
                continue;
            }
            var goal = Headings.Of(targetHealth!.Object.Position - Object.Position);
            if (headSprite is null)
                dirHeadSnap = goal;
            else if (goal != dirHeadSnap)
            {
                if (qz_demomanager.IsRecording)
                    qz_demomanager.AddRecord(
                        new()
                        {
                            recordType = RecordType.MOVE_BUILDING_HEAD,
                            recordId = bld!.recordId,
                            subDir = goal,
                        }
                    );
                yield return Run(TurnTo(goal));
                // Or it would make up for the time of the turn in a burst
                due = Clock.Time;
            }
            if (magazine > 0)
            {
                magazine--;
                Shoot();
                for (var frame = 0; frame < recoil.Length; frame++)
                {
                    ShowFrame(recoil[frame]);
                    due += frameAttackInterval;
                    yield return Wait.Seconds(due - Clock.Time);
                }
                due += atkSpeed;
                yield return Wait.Seconds(due - Clock.Time);
            }
            else if (shootNum < 1)
                break;
            else
            {
                magazine = (int)shootNum;
                reloadTimer = due + atkDelay;
            }
        }
        targetHealth = null;
    }

    void ShowFrame(int frame)
    {
        if (headSprite is not null && frame < buildingSprites.Length)
            headSprite.Picture = buildingSprites[frame];
    }

    /// <summary>Step by step, the shorter way round.</summary>
    IEnumerator<Wait> TurnTo(int goal)
    {
        if (headSprite is not { } head)
            yield break;
        while (dirHeadSnap != goal)
        {
            head.Heading = dirHeadSnap = Headings.Next(dirHeadSnap, goal, -1);
            if (dirHeadSnap != goal)
                yield return Wait.Seconds(Fighting.GunTurn);
        }
    }

    void Shoot()
    {
        var muzzle = Flash();
        var target = targetHealth!;
        var hit = Weapon.Fire(poolWeapon, wType, property!, muzzle, target, target.Object.Position, Vector3.Zero, bld!.Object);
        if (!qz_demomanager.IsRecording)
            return;
        qz_demomanager.AddRecord(
            new()
            {
                recordType = RecordType.ACT_BUILDING,
                recordId = bld.recordId,
                targetPosition = hit,
                subDir = dirHeadSnap,
            }
        );
    }

    Vector3 Flash()
    {
        var place = (headSprite ?? bodySprite)?.Socket("muzzle") ?? Object.Position + Vector3.UnitY;
        bld?.sObj?.PlayEffect(magazine > 0 ? SoundObject.SoundType.attack : SoundObject.SoundType.attackFinish);
        if (muzzleFx.Exists())
            muzzleFx.Flash(place, dirHeadSnap);
        return place;
    }
}
