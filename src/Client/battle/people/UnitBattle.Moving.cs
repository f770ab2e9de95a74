namespace Foothold.Client;

/// <summary>How a unit moves, and how it follows orders.</summary>
public sealed partial class UnitBattle
{
    /// <summary>Units arriving together don't stand in one heap: each goes aside by up to this fraction of its range.</summary>
    const float Spread = 0.15f;

    /// <summary>How close to its destination a unit has arrived. In a crowd, only a few get that close.</summary>
    const float ArrivalDistance = 1;

    /// <summary>If a unit can't fire this many seconds after its arrival, it looks for another place beside its target.</summary>
    const double PatienceSeconds = 3;

    /// <summary>Whether the unit is on its way to a place that the player sent it to.</summary>
    public bool goFlare;
    public Vector3 targetPos;

    /// <summary>When the unit may forget that order.</summary>
    double flareReleaseTime = double.PositiveInfinity;

    double arrivedAt;

    /// <summary>How many wires are slowing the unit down.</summary>
    int slowingWires;

    /// <summary>Walks towards the target.</summary>
    void MoveUnit()
    {
        if (StopBlocking())
            return;
        TryAnotherPlace();
        if (targetHealth is not null)
            WalkTo(Aim);
    }

    /// <summary>Walks towards a place.</summary>
    void MoveUnit(Vector3 _pos)
    {
        if (!StopBlocking())
            WalkTo(_pos);
    }

    /// <summary>
    /// Stops being an obstacle for others. Returns true if the unit was one: then it can only start walking next time.
    /// </summary>
    bool StopBlocking()
    {
        if (obstacle is not { Enabled: true })
            return false;
        obstacle.Enabled = false;
        return true;
    }

    void WalkTo(Vector3 position)
    {
        navAgent.Enabled = true;
        navAgent.IsStopped = false;
        navAgent.Destination = position;
        curState = State.Moving;
    }

    /// <summary>
    /// Aims at another part of the building if the unit has arrived and can't fire: behind a building that others surround, some
    /// places are never in range.
    /// </summary>
    void TryAnotherPlace()
    {
        if (targetHealth!.unit is not null)
            return;
        // Others may hold the unit up on its way, and with a new destination it would never get past them
        if (!navAgent.HasArrived)
            arrivedAt = Clock.Time;
        else if (Clock.Time > arrivedAt + PatienceSeconds)
        {
            // The target can't be reached, so the order to attack it ends
            if (isCompulsion)
                LoseTarget();
            else
                AimBeside(targetHealth);
        }
    }

    /// <summary>Walks to a random point near a place.</summary>
    public void SetTargetGround(Vector3 _targetPos)
    {
        if (!Object.ActiveInTree)
            return;
        StopBlocking();
        var aside = World.Dice.InCircle() * atkMaxRange * Spread;
        _targetPos += new Vector3(aside.X, 0, aside.Y);
        targetPos = _targetPos;
        navAgent.Enabled = true;
        navAgent.IsStopped = false;
        navAgent.Destination = _targetPos;
    }

    /// <summary>Removes the unit from the field after a successful retreat.</summary>
    public void SucceseReTreat()
    {
        if (qz_demomanager.IsRecording)
            qz_demomanager.AddRecord(
                new()
                {
                    recordType = RecordType.BANISH_UNIT,
                    recordId = recordId,
                    state = (int)curState,
                }
            );
        unitList.Remove(this);
        Fighters.Remove(this);
        RemoveHPbar();
        Object.Active = false;
        if (unitList.Count == 0)
            UI_VillageMenu.ShowResultPopup();
    }

    /// <summary>Gives the unit an order of the player: to attack this target or, without one, to go to this place.</summary>
    /// <param name="duration">After this many seconds the unit may forget an order to go to a place.</param>
    public void SetFlareTarget(Health? hitTarget, Vector3 hitPos, float duration)
    {
        if (isDefender || !Object.ActiveInTree)
        {
            Log.Warning($"{Object.Name} can't take orders");
            return;
        }
        positionChange = true;
        flareReleaseTime = Clock.StepTime + duration;
        if (hitTarget is null)
        {
            targetHealth = null;
            isCompulsion = false;
            goFlare = true;
            targetPos = hitPos;
            _randomRange = new(World.Dice.Between(-1f, 1f), 0, World.Dice.Between(-1f, 1f));
        }
        else if (!IsMedic)
        {
            targetHealth = hitTarget;
            isCompulsion = true;
            goFlare = false;
            AimBeside(hitTarget);
        }
    }

    void FollowOrder()
    {
        var goal = targetPos + _randomRange;
        MoveUnit(goal);
        if (Vector3.Distance(Object.Position, goal) <= ArrivalDistance || navAgent.HasArrived || Clock.Time > flareReleaseTime)
        {
            goFlare = false;
            flareReleaseTime = double.PositiveInfinity;
            dub.OrNull()?.HideMoveEffect();
        }
        RecordAct(targetPos);
    }

    /// <summary>Makes the unit walk at this fraction of its speed for a while.</summary>
    public void SetMoveSpeed(float _time, float _per) => Run(SlowDown(_time, _per));

    IEnumerator<Wait> SlowDown(float time, float part)
    {
        slowingWires++;
        navAgent.Speed = part * moveSpeed;
        yield return Wait.Seconds(time);
        // The unit stays slow as long as another wire holds it
        if (--slowingWires == 0)
            navAgent.Speed = moveSpeed;
    }

    /// <summary>Makes the unit move and fire faster by this fraction. 0 restores its usual speed.</summary>
    public void SetSpeed(float _speedPer)
    {
        navAgent.Speed = moveSpeed * (1 + _speedPer);
        atkSpeed = spec!.atkSpeed * (1 - _speedPer);
        atkDelay = spec.atkDelay * (1 - _speedPer);
        if (_speedPer <= 0)
            EndYoYoColor();
    }
}
