namespace Foothold.Client;

/// <summary>How a unit's actions are recorded.</summary>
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
}
