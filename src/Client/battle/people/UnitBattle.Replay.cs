namespace Foothold.Client;

/// <summary>How a unit's actions are recorded, and how the unit repeats them in a replay.</summary>
public sealed partial class UnitBattle
{
    public int recordId;

    void RecordBirth(bool atStart)
    {
        recordId = qz_demomanager.GetCurrentRecordId();
        qz_demomanager.AddRecord(
            new()
            {
                recordType = RecordType.GEN_UNIT,
                recordId = recordId,
                prefabId = prefabName,
                objectPosition = Object.Position,
                health = 1,
                extraData = new UnitBirth(atkSpeed, specId, (int)shootNum, atkDelay, isDefender, initMoveSpeed).ToString(),
            },
            atStart
        );
    }

    /// <summary>Records a guard's position before the battle begins.</summary>
    public void ForceSetInitpos()
    {
        if (isDefender)
            RecordBirth(true);
    }

    void RecordAct(Vector3 target) => RecordAct(target, curState);

    void RecordAct(Vector3 target, State state)
    {
        if (qz_demomanager.IsRecording)
            Record(RecordType.ACT_UNIT, state, target, hpPercentage);
    }

    void Record(RecordType type, State state, Vector3 target, float left) =>
        qz_demomanager.AddRecord(
            new()
            {
                recordType = type,
                recordId = recordId,
                objectPosition = Object.Position,
                state = (int)state,
                targetPosition = target,
                health = left,
            }
        );

    // Prepares the unit for a replay, in which its shots do no damage

    public void ForceSetWeapon(int _specid)
    {
        spec = SpecUnit.GetSpecWithId(_specid);
        specId = _specid;
        Equip(new(spec, level));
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
        if (_dem.health >= 1 || isDead)
            return;
        hpPercentage = _dem.health;
        SetHpBarUI(true);
    }

    void Repeat(DemoRecord record)
    {
        curState = (State)record.state;
        attackFrameUpdate?.Stop();
        switch (curState)
        {
            case State.Idle:
                navAgent.Enabled = false;
                Approach(record.objectPosition);
                break;
            case State.Moving:
                targetPos = record.targetPosition;
                SetTargetGround(record.objectPosition);
                break;
            case State.Attacking:
                Approach(record.objectPosition);
                targetPos = record.targetPosition;
                if (hasHead)
                    SetHeadDir(TargetDirection());
                else
                    StopAndLookAtTarget();
                weapon.fireVector = Muzzle();
                Flash();
                weapon.PlayAttackTarget(weapon.fireVector, targetPos);
                attackFrameUpdate = Run(ShowShot());
                break;
            case State.Dead:
                Object.Position = record.objectPosition;
                Dead();
                break;
        }
    }

    /// <summary>Shows the same pictures as in the battle, from the shot on.</summary>
    IEnumerator<Wait> ShowShot()
    {
        for (var frame = frameAttackMoment; frame < attackFrameIndices.Length; frame++)
        {
            ShowFrame(attackFrameIndices[frame]);
            yield return Wait.Seconds(BattleRules.ShotFrameSeconds);
        }
    }

    /// <summary>Moves the unit gradually to its recorded position, in case others have pushed it aside.</summary>
    void Approach(Vector3 position)
    {
        if (!navAgent.Enabled)
            Object.Position = Vector3.Lerp(Object.Position, position, .5f);
    }
}
