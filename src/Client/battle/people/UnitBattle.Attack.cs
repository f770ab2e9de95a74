namespace Foothold.Client;

/// <summary>How a unit fires: a salvo, a pause, a new magazine.</summary>
public sealed partial class UnitBattle
{
    /// <summary>How far others can push a firing unit out of its range before it has to stop.</summary>
    const float PushTolerance = 0.4f;

    public int magazine;

    /// <summary>Whether the unit has had a new target or order since it last finished firing.</summary>
    internal bool positionChange = true;

    Routine? attackFrameUpdate;
    FixedInterval rhythm;

    bool reloading;
    double reloadedAt;

    bool IsWithdrawing => BattleState.Now.isRetreat && isLoad;

    /// <summary>
    /// Whether the unit must stop firing: because of a new target, an order or the retreat, or because its target is gone.
    /// </summary>
    bool MustStop => positionChange || goFlare || IsWithdrawing || !targetHealth.Exists() || targetHealth.hasDestroyed;

    /// <summary>Whether the unit may start a salvo: the battle is on, and its gun points at the target.</summary>
    bool CanFire => !BattleState.Now.battleGameOver && !IsWithdrawing && !goFlare && (!hasHead || GetTargetAngleCheck(dirHeadSnap));

    IEnumerator<Wait> AttackFrameUpdate()
    {
        sObj?.StopLoopSound(SoundObject.SoundType.move);
        sObj?.StopLoopSound(SoundObject.SoundType.attack);
        if (!hasHead)
            StopAndLookAtTarget();
        // The order that brought the unit here is no reason to stop firing
        positionChange = false;
        rhythm = new(Clock);
        while (CanFire)
        {
            if (health.IsBlind)
                LoseTarget();
            if (!IsTargetLeft)
                break;
            curState = State.Attacking;
            StartBlocking();
            if (magazine <= 0)
            {
                if (!reloading)
                    Run(ReLoad(atkDelay));
                while (reloading && !MustStop && !targetHealth!.isResBox)
                    yield return Wait.Frame;
                if (reloading)
                    break;
                rhythm.NotBefore(reloadedAt);
            }
            if (MustStop || Vector3.Distance(Object.Position, Aim) > atkMaxRange + PushTolerance)
                break;
            for (var frame = 0; frame < attackFrameIndices.Length && !positionChange && !goFlare; frame++)
            {
                ShowFrame(attackFrameIndices[frame]);
                if (frameAttackMoment.Contains(frame) && !FireOnce())
                    break;
                yield return rhythm.After(BattleRules.ShotFrameSeconds);
            }
            if (MustStop || targetHealth!.isResBox)
                break;
            curState = State.Idle;
            rhythm.Rest(atkSpeed);
            while (!rhythm.IsDue && !MustStop)
                yield return Wait.Frame;
            if (MustStop || HasOtherWork())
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
    /// Whether the unit should turn to another target: a medic when the patient has recovered, others when they fire at a
    /// building and an enemy soldier comes near.
    /// </summary>
    bool HasOtherWork()
    {
        if (IsMedic)
            return IsPatientWell;
        if (isCompulsion || targetHealth!.unit is not null)
            return false;
        var wall = targetHealth;
        ScanNear();
        return targetHealth != wall;
    }

    /// <summary>Fires one shot. Returns false if the target is gone.</summary>
    bool FireOnce()
    {
        SpendShot();
        if (health.hasDestroyed || !targetHealth.Exists() || targetHealth.isResBox)
            return false;
        if (!hasHead)
            StopAndLookAtTarget();
        weapon.fireVector = GetMuzPosi();
        Flash();
        var hit = weapon.AttackTarget(targetHealth, Object, _randomRange);
        RecordAct(hit, State.Attacking);
        return true;
    }

    /// <summary>Takes a shot from the magazine, with its sound. The last one has a sound of its own.</summary>
    void SpendShot()
    {
        magazine--;
        sObj?.PlayEffect(magazine > 0 ? SoundObject.SoundType.attack : SoundObject.SoundType.attackFinish);
    }

    IEnumerator<Wait> ReLoad(float _time)
    {
        reloading = true;
        reloadedAt = Math.Min(rhythm.Due, Clock.Time) + _time;
        yield return Wait.Seconds(reloadedAt - Clock.Time);
        magazine = (int)shootNum;
        reloading = false;
    }
}
