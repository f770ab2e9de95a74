namespace Foothold.Client;

/// <summary>What it does next. Everybody decides in his own rhythm, a few times a second.</summary>
public sealed partial class UnitBattle
{
    const float QuickestLook = 0.1f;
    const float SlowestLook = 0.2f;
    const float FleeSpeed = 1.5f;
    const float FleeTo = -15;
    const float Gone = 2;
    const float There = 1;
    const float AtPost = 1.5f;

    /// <summary>The nearest that somebody goes to find room, as a part of his range.</summary>
    const float Foremost = 0.6f;

    const double Settling = 1.2;
    double firmFrom;

    /// <summary>Where a guard stands while nobody comes.</summary>
    Vector3 post;

    IEnumerator<Wait> UnitUpdate()
    {
        double pause = World.Dice.Between(QuickestLook, SlowestLook);
        while (!health.hasDestroyed && !BattleCourse.Now.battleGameOver && Object.ActiveInTree)
        {
            if (health.buffType == Health.BuffType.Stun)
            {
                Halt();
                curState = State.Idle;
                WriteAct(targetPos);
            }
            else if (BattleCourse.Now.isRetreat && isLoad)
            {
                if (Withdraw())
                    yield break;
            }
            else if (goFlare)
                FollowOrder();
            else
            {
                if (Choose(out var reserve))
                {
                    if (!InReach(reserve))
                        MoveUnit();
                    else
                    {
                        Stand();
                        if (!(IsMedic && IsPatientWell))
                        {
                            attackFrameUpdate = Run(AttackFrameUpdate());
                            yield return attackFrameUpdate;
                        }
                    }
                }
                WriteAct(curState == State.Idle || !targetTr.Exists() ? Vector3.Zero : targetTr.Position);
                if (!IsMedic && !isCompulsion)
                    ScanNear();
                if (!targetTr.Exists())
                    KeepPost();
            }
            yield return Wait.Seconds(pause);
        }
    }

    /// <summary>True when it has left the field.</summary>
    bool Withdraw()
    {
        retreatPosi = Object.Position with { X = FleeTo };
        navAgent.Speed = moveSpeed * FleeSpeed;
        WriteAct(targetPos);
        MoveUnit(retreatPosi);
        if (Vector3.Distance(Object.Position, retreatPosi) > Gone)
            return false;
        SucceseReTreat();
        return true;
    }

    void FollowOrder()
    {
        var goal = targetPos + _randomRange;
        MoveUnit(goal);
        // Of a crowd only a few get that near
        if (Vector3.Distance(Object.Position, goal) <= There || navAgent.HasArrived || Clock.Time > flareReleaseTime)
        {
            goFlare = false;
            flareReleaseTime = double.PositiveInfinity;
            dub.OrNone()?.HideMoveEffect();
        }
        WriteAct(targetPos);
    }

    /// <summary>Keeps its target or finds another one. False when there is nothing to do.</summary>
    /// <param name="reserve">How much nearer than usual it must come.</param>
    bool Choose(out float reserve)
    {
        reserve = 0;
        // A second round only when the first took away a target that is none
        for (var round = 0; round < 2; round++)
        {
            if (
                targetTr is not null
                && (!targetTr.Exists() || !targetTr.ActiveInTree || !targetHealth.Exists() || targetHealth.hasDestroyed)
            )
                LoseTarget();
            if (targetTr is null && health.team == Health.Team.A && FindTarget() is { } found)
            {
                targetTr = found.Object;
                targetHealth = found;
            }
            if (targetTr is null)
            {
                Halt();
                return false;
            }
            if (IsMedic || targetHealth!.team != health.team)
                break;
            targetTr = null;
            targetHealth = null;
            Halt();
        }
        if (targetTr is null)
            return false;
        if (targetTr != beforeTarget)
        {
            beforeTarget = targetTr;
            nearest = float.MaxValue;
            nearestSince = Clock.Time;
            Halt();
        }
        if (!isLoad || !targetHealth!.isResBox)
            return true;
        // Loot waits while there is something to shoot at
        if (FindAnotherBuilding() is { } house)
        {
            targetTr = house.Object;
            targetHealth = house;
            isCompulsion = false;
        }
        else
            reserve = atkMaxRange;
        return true;
    }

    void LoseTarget()
    {
        isCompulsion = false;
        targetTr = null;
        targetHealth = null;
        if (IsMedic)
            myPatient = null;
    }

    /// <summary>
    /// It could fire from here. But where others stand, or follow close behind, it
    /// goes on a little, so that everybody finds room to fire.
    /// </summary>
    bool InReach(float reserve)
    {
        var distance = Vector3.Distance(Object.Position, Aim);
        return distance <= atkMaxRange - reserve
            && (!navAgent.Enabled || navAgent.HasRoom && brakes == 0 || distance <= MathF.Max(atkMaxRange * Foremost, atkMinRange));
    }

    /// <summary>Where it wants to hit.</summary>
    Vector3 Aim => targetTr!.Position + _randomRange;

    /// <summary>Stops to fire. For a moment others can still press it aside, or all who come together would stand in one heap.</summary>
    void Stand()
    {
        Halt();
        curState = State.Idle;
        firmFrom = Clock.Time + Settling;
    }

    /// <summary>From now on others walk round it.</summary>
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

    /// <summary>Nobody is left to fight: attackers wait, guards go back to where they stood.</summary>
    void KeepPost()
    {
        if (isDefender && Vector3.Distance(Object.Position, post) > AtPost)
            MoveUnit(post);
        else
            Halt();
    }

    /// <summary>An enemy nearby comes before any house. Attackers look for people only.</summary>
    void ScanNear()
    {
        var far =
            atkMaxRange
            * (
                targetTr.Exists() ? 1.5f
                : isDefender ? 3
                : 2
            );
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
            return;
        targetTr = best.Object;
        targetHealth = best;
        _randomRange = Vector3.Zero;

        void Consider(Health one)
        {
            var distance = Vector3.DistanceSquared(one.Object.Position, place);
            if (distance > most || distance < least)
                return;
            best = one;
            most = distance;
        }
    }
}
