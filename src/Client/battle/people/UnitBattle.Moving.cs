namespace Foothold.Client;

/// <summary>How it gets there, and what it was told.</summary>
public sealed partial class UnitBattle
{
    const float Spread = 0.15f;
    const float Nearer = 0.3f;

    /// <summary>So long somebody may try to get into range before he looks for another place beside his target.</summary>
    const double Patience = 3;

    float nearest;
    double nearestSince;

    /// <summary>Towards its target.</summary>
    void MoveUnit()
    {
        if (LeaveStand())
            return;
        if (!IsMedic && (targetHealth!.hasDestroyed || targetHealth.team == health.team))
        {
            Halt();
            return;
        }
        TryAnotherPlace();
        if (targetTr is not null)
            Go(Aim);
    }

    /// <summary>Towards a place.</summary>
    void MoveUnit(Vector3 _pos)
    {
        if (!LeaveStand())
            Go(_pos);
    }

    /// <summary>Who stood in others' way gives it free first, and walks the next time.</summary>
    bool LeaveStand()
    {
        if (obstacle is not { Enabled: true })
            return false;
        obstacle.Enabled = false;
        return true;
    }

    void Go(Vector3 place)
    {
        navAgent.Enabled = true;
        navAgent.IsStopped = false;
        navAgent.Destination = place;
        curState = State.Moving;
    }

    /// <summary>Behind a house that others stand around, some places are never in range.</summary>
    void TryAnotherPlace()
    {
        if (targetHealth!.hitTargetType != Health.HitTargetType.Building)
            return;
        var left = Vector3.Distance(Object.Position, Aim);
        if (left < nearest - Nearer)
        {
            nearest = left;
            nearestSince = Clock.Time;
        }
        else if (Clock.Time > nearestSince + Patience)
        {
            // It can't be got at: then it does what it likes
            if (isCompulsion && navAgent.HasArrived)
                LoseTarget();
            else
            {
                _randomRange = Beside(targetHealth);
                nearest = float.MaxValue;
                nearestSince = Clock.Time;
            }
        }
    }

    /// <summary>Somewhere near a place: who comes together doesn't stand in one heap.</summary>
    public void SetTargetGround(Vector3 _targetPos)
    {
        if (!Object.ActiveInTree)
        {
            Log.Debug($"{Object.Name} can't go anywhere");
            return;
        }
        if (obstacle is not null)
            obstacle.Enabled = false;
        if (!IsPlayback)
        {
            var aside = World.Dice.InCircle() * atkMaxRange * Spread;
            targetPos = _targetPos += new Vector3(aside.X, 0, aside.Y);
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

    /// <summary>An order of the player or of a signal: attack this one, or go there.</summary>
    /// <param name="duration">Seconds after which it may forget a place.</param>
    public void SetFlareTarget(Health? hitTarget, Vector3 hitPos, float duration)
    {
        if (isDefender || !Object.ActiveInTree)
        {
            Log.Warning($"{Object.Name} takes no orders");
            return;
        }
        positionChange = true;
        flareReleaseTime = Clock.StepTime + duration;
        if (hitTarget is null)
        {
            targetTr = null;
            targetHealth = null;
            targetPos = hitPos;
            isCompulsion = false;
            goFlare = true;
            _randomRange = new(World.Dice.Between(-1f, 1f), 0, World.Dice.Between(-1f, 1f));
        }
        else if (!IsMedic)
        {
            isCompulsion = true;
            targetTr = hitTarget.Object;
            targetHealth = hitTarget;
            goFlare = false;
            _randomRange = Beside(hitTarget);
            nearest = float.MaxValue;
            nearestSince = Clock.StepTime;
        }
    }

    int brakes;

    /// <summary>For a while it walks at a part of its speed.</summary>
    public void SetMoveSpeed(float _time, float _per) => Run(SlowDown(_time, _per));

    IEnumerator<Wait> SlowDown(float time, float part)
    {
        brakes++;
        navAgent.Speed = part * moveSpeed;
        yield return Wait.Seconds(time);
        // Who is still held by another one stays slow
        if (--brakes == 0)
            navAgent.Speed = moveSpeed;
    }
}
