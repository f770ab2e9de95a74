namespace Foothold.Client;

/// <summary>Firing: a salvo, a pause, a new magazine.</summary>
public sealed partial class UnitBattle
{
    /// <summary>How far others can push back somebody who is firing.</summary>
    const float Pressed = 0.4f;

    public int magazine;

    /// <summary>It has had a new target or order since it last finished firing.</summary>
    internal bool positionChange = true;

    Routine? attackFrameUpdate;
    FixedInterval rhythm;

    bool reloading;
    double reloaded;

    bool IsWithdrawing => BattleState.Now.isRetreat && isLoad;

    /// <summary>A new target, an order, the retreat, or nobody left to shoot at.</summary>
    bool MustStop => positionChange || goFlare || IsWithdrawing || !targetHealth.Exists() || targetHealth.hasDestroyed;

    /// <summary>It may start a salvo: the battle is on, and its gun points at the target.</summary>
    bool CanFire => !BattleState.Now.battleGameOver && !IsWithdrawing && !goFlare && (!hasHead || GetTargetAngleCheck(dirHeadSnap));

    IEnumerator<Wait> AttackFrameUpdate()
    {
        sObj?.StopLoopSound(SoundObject.SoundType.move);
        sObj?.StopLoopSound(SoundObject.SoundType.attack);
        if (!hasHead)
            StopAndLookAtTarget();
        // The order that brought it here is no reason to stop firing
        positionChange = false;
        rhythm = new(Clock);
        while (CanFire)
        {
            if (health.IsBlind)
                LoseTarget();
            if (!IsTargetLeft)
                break;
            curState = State.Attacking;
            StandFirm();
            if (magazine <= 0)
            {
                if (!reloading)
                    Run(ReLoad(atkDelay));
                while (reloading && !MustStop && !targetHealth!.isResBox)
                    yield return Wait.Frame;
                if (reloading)
                    break;
                rhythm.NotBefore(reloaded);
            }
            if (MustStop || Vector3.Distance(Object.Position, Aim) > atkMaxRange + Pressed)
                break;
            for (var frame = 0; frame < attackFrameIndices.Length && !positionChange && !goFlare; frame++)
            {
                ShowFrame(attackFrameIndices[frame]);
                if (frame == frameAttackMoment && !FireOnce())
                    break;
                yield return rhythm.After(BattleRules.ShotFrame);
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

    /// <summary>A healthy patient needs no medic, and a wall can wait when somebody comes along who shoots back.</summary>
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

    /// <summary>False when there is nobody left to shoot at.</summary>
    bool FireOnce()
    {
        magazine--;
        sObj?.PlayEffect(magazine > 0 ? SoundObject.SoundType.attack : SoundObject.SoundType.attackFinish);
        if (health.hasDestroyed || !targetHealth.Exists() || targetHealth.isResBox)
            return false;
        weapon.fireVector = Muzzle();
        Flash();
        var hit = weapon.AttackTarget(targetHealth, Object, _randomRange);
        WriteAct(hit, State.Attacking);
        return true;
    }

    IEnumerator<Wait> ReLoad(float _time)
    {
        reloading = true;
        reloaded = Math.Min(rhythm.Due, Clock.Time) + _time;
        yield return Wait.Seconds(reloaded - Clock.Time);
        magazine = (int)shootNum;
        reloading = false;
    }
}
