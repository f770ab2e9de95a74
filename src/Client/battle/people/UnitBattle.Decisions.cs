namespace Foothold.Client;

/// <summary>How a unit decides what to do next. Each does so at its own pace, several times a second.</summary>
public sealed partial class UnitBattle
{
    const float QuickestLook = 0.1f;
    const float SlowestLook = 0.2f;
    const float AtPost = 1.5f;

    // Retreating units run towards the sea, and disappear shortly before they reach this x
    const float FleeSpeed = 1.5f;
    const float FleeTo = -15;
    const float FleeEnd = 2;

    /// <summary>How close to the target a unit may go to find room, as a fraction of its range.</summary>
    const float Foremost = 0.6f;

    /// <summary>For this long after stopping, a unit can still be pushed aside.</summary>
    const double Settling = 1.2;

    double firmFrom;

    IEnumerator<Wait> UnitUpdate()
    {
        double pause = World.Dice.Between(QuickestLook, SlowestLook);
        while (!health.hasDestroyed && !BattleState.Now.battleGameOver && Object.ActiveInTree)
        {
            if (health.buffType == Health.BuffType.Stun)
            {
                Halt();
                curState = State.Idle;
                WriteAct(targetPos);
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
                if (Choose() && StopInReach() && !(IsMedic && IsPatientWell))
                {
                    attackFrameUpdate = Run(AttackFrameUpdate());
                    yield return attackFrameUpdate;
                }
                WriteAct(curState == State.Idle || !targetHealth.Exists() ? Vector3.Zero : targetHealth.Object.Position);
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
        var sea = Object.Position with { X = FleeTo };
        navAgent.Speed = moveSpeed * FleeSpeed;
        WriteAct(targetPos);
        MoveUnit(sea);
        if (Vector3.Distance(Object.Position, sea) > FleeEnd)
            return false;
        SucceseReTreat();
        return true;
    }

    /// <summary>Keeps the unit's target or finds another. Returns false if there is none.</summary>
    bool Choose()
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
            nearest = float.MaxValue;
            nearestSince = Clock.Time;
            Halt();
        }
        // Loot waits as long as there is something to shoot at
        if (isLoad && targetHealth.isResBox && FindAnotherBuilding() is { } house)
        {
            targetHealth = house;
            isCompulsion = false;
        }
        return true;
    }

    /// <summary>Walks on towards the target. Returns true once the unit has stopped where it can fire.</summary>
    bool StopInReach()
    {
        if (!InReach())
        {
            MoveUnit();
            return false;
        }
        Stand();
        return true;
    }

    /// <summary>
    /// Whether the unit can stop here and fire. If others stand here or follow close behind, it moves on a little, so that all
    /// find room to fire. To take loot, a unit has to stand on it.
    /// </summary>
    bool InReach()
    {
        var distance = Vector3.Distance(Object.Position, Aim);
        var reach = isLoad && targetHealth!.isResBox ? 0 : atkMaxRange;
        if (distance > reach)
            return false;
        var canStay = !navAgent.Enabled || navAgent.HasRoom && brakes == 0;
        return canStay || distance <= MathF.Max(atkMaxRange * Foremost, atkMinRange);
    }

    /// <summary>
    /// Stops to fire. For a moment others can still push the unit aside; otherwise all that arrive together would end up in
    /// one heap.
    /// </summary>
    void Stand()
    {
        Halt();
        curState = State.Idle;
        firmFrom = Clock.Time + Settling;
    }

    /// <summary>Turns the unit into an obstacle: from now on others walk around it.</summary>
    void StandFirm()
    {
        if (!navAgent.Enabled || Clock.Time < firmFrom)
            return;
        navAgent.Enabled = false;
        if (obstacle is not null)
            obstacle.Enabled = true;
        WriteAct(targetPos, State.Idle);
    }

    void Halt()
    {
        if (navAgent.Enabled)
            navAgent.IsStopped = true;
    }

    /// <summary>Without a target, guards return to their posts and attackers wait.</summary>
    void KeepPost()
    {
        if (isDefender && Vector3.Distance(Object.Position, post) > AtPost)
            MoveUnit(post);
        else
            Halt();
    }
}
