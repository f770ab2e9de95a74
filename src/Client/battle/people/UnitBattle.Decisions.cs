namespace Foothold.Client;

/// <summary>How a unit decides what to do next. Each does so at its own pace, several times a second.</summary>
public sealed partial class UnitBattle
{
    const float MinPause = 0.1f;
    const float MaxPause = 0.2f;

    double settledAt;

    IEnumerator<Wait> UnitUpdate()
    {
        double pause = World.Dice.Between(MinPause, MaxPause);
        while (!health.hasDestroyed && !BattleState.Now.battleGameOver && Object.ActiveInTree)
        {
            if (health.buffType == Health.BuffType.Stun)
            {
                Halt();
                curState = State.Idle;
                RecordAct(targetPos);
            }
            else if (IsWithdrawing)
            {
                if (Withdraw())
                    yield break;
            }
            else if (goFlare)
                FollowOrder();
            else
            {
                if (ChooseTarget() && StopInRange() && !(IsMedic && IsPatientWell))
                {
                    attackFrameUpdate = Run(AttackFrameUpdate());
                    yield return attackFrameUpdate;
                }
                RecordAct(curState == State.Idle || !targetHealth.Exists() ? Vector3.Zero : targetHealth.Object.Position);
                if (!IsMedic && !isCompulsion)
                    ScanNear();
                if (!targetHealth.Exists())
                    KeepPost();
            }
            yield return Wait.Seconds(pause);
        }
    }

    /// <summary>Runs towards the sea. Returns true once the unit has left the field.</summary>
    bool Withdraw()
    {
        // With a new destination each time, the unit would never get past others in its way
        var sea = navAgent.Destination is { X: BattleRules.FleeX } goal ? goal : Object.Position with { X = BattleRules.FleeX };
        navAgent.Speed = moveSpeed * BattleRules.FleeSpeed;
        RecordAct(targetPos);
        MoveUnit(sea);
        // Paratroopers may have landed in a yard without an exit
        if (!navAgent.HasArrived && Vector3.Distance(Object.Position, sea) > BattleRules.FleeMargin)
            return false;
        SucceseReTreat();
        return true;
    }

    /// <summary>Keeps the unit's target or finds another. Returns false if there is none.</summary>
    bool ChooseTarget()
    {
        if (targetHealth is not null && !IsTargetLeft)
            LoseTarget();
        if (targetHealth is null && health.team == Health.Team.A)
            targetHealth = FindTarget();
        if (targetHealth is null)
        {
            Halt();
            return false;
        }
        if (targetHealth != beforeTarget)
        {
            beforeTarget = targetHealth;
            arrivedAt = Clock.Time;
            Halt();
        }
        // Loot waits as long as there is something to shoot at
        if (isLoad && targetHealth.isResBox && FindAnotherBuilding() is { } building)
        {
            targetHealth = building;
            isCompulsion = false;
        }
        return true;
    }

    /// <summary>Walks on towards the target. Returns true once the unit has stopped where it can fire.</summary>
    bool StopInRange()
    {
        if (!CanStopHere())
        {
            MoveUnit();
            return false;
        }
        StopToFire();
        return true;
    }

    /// <summary>
    /// Whether the unit can stop here and fire. If others stand here or follow close behind, it moves on a little, so that all
    /// find room to fire. To take loot, a unit has to stand on it.
    /// </summary>
    bool CanStopHere()
    {
        var distance = Vector3.Distance(Object.Position, Aim);
        var reach = isLoad && targetHealth!.isResBox ? 0 : atkMaxRange;
        if (distance > reach)
            return false;
        var canStay = !navAgent.Enabled || navAgent.HasRoom && slowingWires == 0;
        return canStay || distance <= MathF.Max(atkMaxRange * BattleRules.ClosestPart, atkMinRange);
    }

    /// <summary>
    /// Stops to fire. For a moment others can still push the unit aside; otherwise all that arrive together would end up in
    /// one heap.
    /// </summary>
    void StopToFire()
    {
        // Otherwise the unit would reload in mid-step
        ShowFrame(idleFrameIndices[0]);
        Halt();
        curState = State.Idle;
        settledAt = Clock.Time + BattleRules.SettleSeconds;
    }

    /// <summary>Turns the unit into an obstacle: from now on others walk around it.</summary>
    void StartBlocking()
    {
        if (!navAgent.Enabled || Clock.Time < settledAt)
            return;
        navAgent.Enabled = false;
        if (obstacle is not null)
            obstacle.Enabled = true;
        RecordAct(targetPos, State.Idle);
    }

    void Halt()
    {
        if (navAgent.Enabled)
            navAgent.IsStopped = true;
    }

    /// <summary>Sends a guard without a target back to its post. Attackers wait where they are.</summary>
    void KeepPost()
    {
        if (isDefender && Vector3.Distance(Object.Position, post) > BattleRules.PostRadius)
            MoveUnit(post);
        else
            Halt();
    }
}
