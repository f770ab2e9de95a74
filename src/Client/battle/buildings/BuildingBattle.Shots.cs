namespace Foothold.Client;

/// <summary>How a building's gun finds its target and fires.</summary>
public sealed partial class BuildingBattle
{
    /// <summary>The pictures during a shot, as indices into buildingSprites: fully recoiled, halfway back, at rest.</summary>
    static readonly int[] recoil = [1, 1, 2, 0];

    double reloadTimer;

    IEnumerator<Wait> Guard()
    {
        yield return Wait.Frame;
        while (health is { hasDestroyed: false, isResBox: false })
        {
            if (targetHealth is null)
                targetHealth = GunTargeting.First(Object.Position, health, atkMinRange, atkMaxRange);
            else
                yield return Run(Attack());
            yield return Wait.Seconds(BattleRules.GunSearchInterval);
        }
    }

    /// <summary>
    /// Whether the gun can go on firing at its target. A gun in smoke keeps firing, but a target in smoke is lost.
    /// </summary>
    bool HasTarget() =>
        health is { hasDestroyed: false, isResBox: false, buffType: not Health.BuffType.Stun }
        && targetHealth.Exists()
        && targetHealth.etcType != Health.EtcType.InSmoke
        && targetHealth.Object.ActiveInTree
        && targetHealth.IsGunTargetOf(health.team)
        && GunTargeting.IsInRange(targetHealth, Object.Position, atkMinRange, atkMaxRange);

    IEnumerator<Wait> Attack()
    {
        var rhythm = new FixedInterval(Clock);
        while (HasTarget())
        {
            if (reloadTimer > Clock.Time)
            {
                yield return Wait.Seconds(reloadTimer - Clock.Time);
                rhythm.NotBefore(reloadTimer);
                continue;
            }
            var goal = Headings.Of(targetHealth!.Object.Position - Object.Position);
            if (headSprite is not null && goal != dirHeadSnap)
            {
                Record(RecordType.MOVE_BUILDING_HEAD, goal);
                yield return Run(TurnTo(goal));
                // Otherwise the gun would make up for the turning time by firing faster
                rhythm = new(Clock);
            }
            dirHeadSnap = goal;
            if (magazine > 0)
            {
                magazine--;
                Record(RecordType.ACT_BUILDING, dirHeadSnap, gun!.Fire(Flash(), targetHealth, bld!.Object));
                foreach (var frame in recoil)
                {
                    ShowFrame(frame);
                    yield return rhythm.After(BattleRules.ShotFrameSeconds);
                }
                yield return rhythm.After(atkSpeed);
            }
            else if (shootNum < 1)
                break;
            else
            {
                magazine = (int)shootNum;
                reloadTimer = rhythm.Due + atkDelay;
            }
        }
        targetHealth = null;
    }

    IEnumerator<Wait> Recoil()
    {
        foreach (var frame in recoil)
        {
            ShowFrame(frame);
            yield return Wait.Seconds(BattleRules.ShotFrameSeconds);
        }
    }

    void ShowFrame(int frame)
    {
        if (headSprite is not null && frame < buildingSprites.Length)
            headSprite.Picture = buildingSprites[frame];
    }

    /// <summary>Flash and sound at the muzzle. Returns its position.</summary>
    Vector3 Flash()
    {
        var position = (headSprite ?? bodySprite)?.Socket("muzzle") ?? Object.Position + Vector3.UnitY;
        bld?.sObj?.PlayEffect(magazine > 0 ? SoundObject.SoundType.attack : SoundObject.SoundType.attackFinish);
        if (muzzleFx.Exists())
            muzzleFx.Flash(position, dirHeadSnap);
        return position;
    }

    void Record(RecordType type, int direction, Vector3 goal = default)
    {
        if (qz_demomanager.IsRecording)
            qz_demomanager.AddRecord(
                new()
                {
                    recordType = type,
                    recordId = bld!.recordId,
                    subDir = direction,
                    targetPosition = goal,
                }
            );
    }
}
