namespace Foothold.Client;

/// <summary>
/// Firing: a salvo, a pause, a new magazine. Waits end with a frame and lose a part of it; so every step is due at a moment,
/// counted from the one before, and a slow machine fires as often as a fast one.
/// </summary>
public sealed partial class UnitBattle
{
    /// <summary>So far others may press somebody back who fires.</summary>
    const float Pressed = 0.4f;

    double due;

    /// <summary>A new target, an order, or nobody left to shoot at.</summary>
    bool MustStop => positionChange || goFlare || !targetTr.Exists() || !targetHealth.Exists() || targetHealth.hasDestroyed;

    /// <summary>It may begin a salvo: the battle goes on, and its gun points there.</summary>
    bool CanFire =>
        !BattleCourse.Now.battleGameOver
        && !(BattleCourse.Now.isRetreat && isLoad)
        && !goFlare
        && (!hasHead || GetTargetAngleCheck(dirHeadSnap));

    IEnumerator<Wait> AttackFrameUpdate()
    {
        StopSound();
        curState = State.Attacking;
        if (!hasHead)
            StopAndLookAtTarget();
        // The order that brought it here is no reason to stop
        positionChange = false;
        due = Clock.Time;
        while (CanFire && !IsBlind() && targetTr.Exists() && targetHealth.Exists() && (IsMedic || targetHealth.team != health.team))
        {
            curState = State.Attacking;
            StandFirm();
            if (magazine <= 0)
            {
                if (!reloading)
                    Run(ReLoad(atkDelay));
                while (reloading && !MustStop && !targetHealth.isResBox)
                    yield return Wait.Frame;
                if (reloading)
                    break;
                due = Math.Max(due, reloaded);
            }
            if (MustStop || Vector3.Distance(Object.Position, Aim) > atkMaxRange + Pressed)
                break;
            for (var frame = 0; frame < attackFrameIndices.Length; frame++)
            {
                ShowFrame(attackFrameIndices[frame]);
                if (frame == frameAttackMoment && !FireOnce())
                    break;
                due += frameAttackInterval;
                yield return Wait.Seconds(due - Clock.Time);
                if (positionChange || goFlare)
                    break;
            }
            if (MustStop || targetHealth.isResBox)
                break;
            curState = State.Idle;
            due += atkSpeed;
            while (Clock.Time < due && !MustStop)
                yield return Wait.Frame;
            if (MustStop || LooksUp())
                break;
        }
        sObj?.StopLoopSound(SoundObject.SoundType.attack);
        if (!reloading && magazine <= 0)
            Run(ReLoad(atkDelay));
        positionChange = false;
        attackFrameUpdate = null;
        curState = State.Idle;
    }

    /// <summary>
    /// Who is well needs no medic, and a wall can wait when somebody comes who
    /// shoots back. True when there is something else to do.
    /// </summary>
    bool LooksUp()
    {
        if (IsMedic)
            return IsPatientWell;
        if (isCompulsion || targetHealth!.hitTargetType == Health.HitTargetType.Unit)
            return false;
        var wall = targetTr;
        ScanNear();
        return targetTr != wall;
    }

    /// <summary>Stunned, or in smoke: it loses sight of its target.</summary>
    bool IsBlind()
    {
        if (health.buffType != Health.BuffType.Stun && health.etcType != Health.EtcType.InSmoke)
            return false;
        targetTr = null;
        targetHealth = null;
        return true;
    }

    bool FireOnce()
    {
        magazine--;
        sObj?.PlayEffect(magazine > 0 ? SoundObject.SoundType.attack : SoundObject.SoundType.attackFinish);
        if (health.hasDestroyed || !targetHealth.Exists() || targetHealth.isResBox)
            return false;
        weapon.fireVector = Muzzle();
        Flash();
        _ams?.QueueAttack();
        var hit = weapon.AttackTarget(targetHealth, Object, _randomRange);
        WriteAct(hit, State.Attacking);
        return true;
    }

    double reloaded;

    IEnumerator<Wait> ReLoad(float _time)
    {
        reloading = true;
        reloaded = Math.Min(due, Clock.Time) + _time;
        yield return Wait.Seconds(reloaded - Clock.Time);
        magazine = (int)shootNum;
        reloading = false;
    }

    void StopSound()
    {
        sObj?.StopLoopSound(SoundObject.SoundType.move);
        sObj?.StopLoopSound(SoundObject.SoundType.attack);
    }
}
