namespace Foothold.Client;

/// <summary>
/// How a unit repeats its recorded actions in a replay. A record says where the unit is and what it does; the one after it,
/// where to be next and when to take aim.
/// </summary>
public sealed partial class UnitBattle
{
    /// <summary>Whether the unit is in a replay, and decides nothing itself.</summary>
    bool isReplayed;

    // Where the unit is going, when it gets there, and whether it stops there
    Vector3 next;
    double arrival;
    bool isStopping;

    /// <summary>The next target, if the unit fires after it has stopped.</summary>
    Vector3? nextTarget;

    /// <summary>Prepares the unit for a replay, in which its shots do no damage.</summary>
    public void ForceSetWeapon(int _specid)
    {
        isReplayed = true;
        spec = SpecUnit.GetSpecWithId(_specid);
        specId = _specid;
        Equip(new(spec, level));
        health.SetAttribut();
        sphereCollider.Enabled = true;
        MakeMuzzle();
        weapon.Enabled = true;
        weapon.Init(Weapon.ConvertSpecUnitToWeapon(spec, null, level));
        Get<pell.SubHead>()?.RecordInit();
        initialized = true;
    }

    public void UnitForceActByRecord(DemoRecord _dem)
    {
        if (isDead)
            return;
        switch (_dem.recordType)
        {
            case RecordType.SUB_HEAD_ATTACK:
                Get<pell.SubHead>()?.PlayHeadAttack(_dem.subIdx, _dem.subDir, _dem.targetPosition);
                return;
            case RecordType.SUB_HEAD_MOVE:
                Get<pell.SubHead>()?.PlayHeadMove(_dem.subIdx, _dem.subDir);
                return;
            case RecordType.HP_UNIT:
                break;
            case RecordType.GEN_UNIT:
                Object.Position = _dem.objectPosition;
                Repeat(_dem);
                break;
            default:
                Repeat(_dem);
                break;
        }
        hpPercentage = _dem.health;
        SetHpBarUI(true);
    }

    void Repeat(DemoRecord record)
    {
        curState = (State)record.state;
        if (curState == State.Dead)
        {
            Object.Position = record.objectPosition;
            Dead();
            return;
        }
        sObj?.StopLoopSound(curState == State.Attacking ? SoundObject.SoundType.move : SoundObject.SoundType.attack);
        if (curState != State.Idle)
            targetPos = record.targetPosition;
        if (curState == State.Attacking)
            RepeatShot();
    }

    void RepeatShot()
    {
        if (hasHead)
            SetHeadToTarget(targetPos);
        else
            StopAndLookAtTarget();
        SpendShot();
        if (magazine <= 0)
            magazine = (int)shootNum;
        // The muzzle is taken from the picture that is shown
        Run(ShowShot());
        weapon.fireVector = GetMuzPosi();
        Flash();
        weapon.PlayAttackTarget(weapon.fireVector, targetPos);
    }

    /// <summary>Leads the unit from the record that it has just repeated to its following one.</summary>
    /// <param name="hasDestination">Whether the record says where a walking unit was going, instead of where it was.</param>
    internal void GoOn(in DemoRecord record, in DemoRecord following, bool hasDestination)
    {
        if (isDead)
            return;
        var isWalking = curState == State.Moving;
        var seconds = following.recordTime - record.recordTime;
        isStopping = !isWalking || following.state != (int)State.Moving || seconds <= 0 && !hasDestination;
        next = isWalking && (isStopping || !hasDestination) ? following.objectPosition : record.objectPosition;
        var way = next - Object.Position;
        var usual = way.Length() / moveSpeed;
        arrival =
            Clock.StepTime
            + (
                isStopping ? Math.Min(seconds, usual)
                : hasDestination ? Math.Max(seconds, usual)
                : seconds
            );
        if (isWalking && usual > seconds * MinPace && !IsFacing(way))
            ForceRotateBodyWithVector(way);
        if (following.state != (int)State.Attacking)
            return;
        nextTarget = following.targetPosition;
        if (frameAttackMoment[0] > 0)
            CallAfter(seconds - frameAttackMoment[0] * BattleRules.ShotFrameSeconds, TakeAim);
    }

    /// <summary>Takes the unit's next step. Once it has stopped, it turns towards its next target.</summary>
    void WalkOn()
    {
        var steps = (float)((arrival - Clock.StepTime) / Clock.Step);
        Object.Position = steps > 1 ? Vector3.Lerp(Object.Position, next, 1 / steps) : next;
        if (steps > 1 || !isStopping)
            return;
        if (curState == State.Moving)
            curState = State.Idle;
        if (nextTarget is not { } target)
            return;
        nextTarget = null;
        targetPos = target;
        if (!hasHead)
            StopAndLookAtTarget();
    }

    void TakeAim()
    {
        curState = State.Attacking;
        ShowFrame(attackFrameIndices[0]);
    }

    /// <summary>Shows the same pictures as in the battle, from the shot on.</summary>
    IEnumerator<Wait> ShowShot()
    {
        for (var frame = frameAttackMoment[0]; frame < attackFrameIndices.Length && curState == State.Attacking; frame++)
        {
            ShowFrame(attackFrameIndices[frame]);
            yield return Wait.Seconds(BattleRules.ShotFrameSeconds);
        }
        if (curState == State.Attacking)
            curState = State.Idle;
    }
}
