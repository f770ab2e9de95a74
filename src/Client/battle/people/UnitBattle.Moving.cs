namespace Foothold.Client;

/// <summary>How it gets there, and what its orders are.</summary>
public sealed partial class UnitBattle
{
    /// <summary>Units arriving together don't stand in one heap: how far aside one may go, as a fraction of its range.</summary>
    const float Spread = 0.15f;

    /// <summary>In a crowd, only a few get this close to their destination.</summary>
    const float There = 1;

    // How long somebody keeps trying to get closer to the target, and by how much, before looking for another place beside it
    const double Patience = 3;
    const float Nearer = 0.3f;

    /// <summary>It was sent to a place.</summary>
    public bool goFlare;
    public Vector3 targetPos;

    /// <summary>When it may forget that order.</summary>
    double flareReleaseTime = double.PositiveInfinity;

    // The closest it has been to its target, and when
    float nearest;
    double nearestSince;

    /// <summary>How many wires are holding it back.</summary>
    int brakes;

    /// <summary>Towards its target.</summary>
    void MoveUnit()
    {
        if (LeaveStand())
            return;
        TryAnotherPlace();
        if (targetHealth is not null)
            Go(Aim);
    }

    /// <summary>Towards a place.</summary>
    void MoveUnit(Vector3 _pos)
    {
        if (!LeaveStand())
            Go(_pos);
    }

    /// <summary>If it was standing in the way of others, it gives up its place now and starts walking next time.</summary>
    bool LeaveStand()
    {
        if (obstacle is not { Enabled: true })
            return false;
        obstacle.Enabled = false;
        return true;
    }

    void Go(Vector3 position)
    {
        navAgent.Enabled = true;
        navAgent.IsStopped = false;
        navAgent.Destination = position;
        curState = State.Moving;
    }

    /// <summary>Behind a building that others surround, some places are never in range.</summary>
    void TryAnotherPlace()
    {
        if (targetHealth!.unit is not null)
            return;
        var left = Vector3.Distance(Object.Position, Aim);
        if (left < nearest - Nearer)
        {
            nearest = left;
            nearestSince = Clock.Time;
        }
        else if (Clock.Time > nearestSince + Patience)
        {
            // The target can't be reached: from now on it does as it likes
            if (isCompulsion && navAgent.HasArrived)
                LoseTarget();
            else
                AimBeside(targetHealth);
        }
    }

    /// <summary>Goes somewhere near a place.</summary>
    public void SetTargetGround(Vector3 _targetPos)
    {
        if (!Object.ActiveInTree)
            return;
        LeaveStand();
        if (!IsPlayback)
        {
            var aside = World.Dice.InCircle() * atkMaxRange * Spread;
            _targetPos += new Vector3(aside.X, 0, aside.Y);
            targetPos = _targetPos;
        }
        navAgent.Enabled = true;
        navAgent.IsStopped = false;
        navAgent.Destination = _targetPos;
    }

    /// <summary>It is off the field, and safe.</summary>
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

    /// <summary>An order of the player: attack this one, or go there.</summary>
    /// <param name="duration">After this many seconds it may forget a place.</param>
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
        if (Vector3.Distance(Object.Position, goal) <= There || navAgent.HasArrived || Clock.Time > flareReleaseTime)
        {
            goFlare = false;
            flareReleaseTime = double.PositiveInfinity;
            dub.OrNull()?.HideMoveEffect();
        }
        WriteAct(targetPos);
    }

    /// <summary>For a while it walks at a fraction of its speed.</summary>
    public void SetMoveSpeed(float _time, float _per) => Run(SlowDown(_time, _per));

    IEnumerator<Wait> SlowDown(float time, float part)
    {
        brakes++;
        navAgent.Speed = part * moveSpeed;
        yield return Wait.Seconds(time);
        // If another wire still holds it, it stays slow
        if (--brakes == 0)
            navAgent.Speed = moveSpeed;
    }

    /// <summary>Faster, or with 0 as fast as usual.</summary>
    public void SetSpeed(float _speedPer)
    {
        navAgent.Speed = moveSpeed * (1 + _speedPer);
        atkSpeed = spec!.atkSpeed * (1 - _speedPer);
        atkDelay = spec.atkDelay * (1 - _speedPer);
        if (_speedPer <= 0)
            EndYoYoColor();
    }
}
