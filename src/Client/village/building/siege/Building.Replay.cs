namespace Foothold.Client;

/// <summary>Records a building in battle, and plays it back in the replay.</summary>
public sealed partial class Building
{
    public int recordId;

    void RecordBirth()
    {
        if (!qz_demomanager.IsRecording)
            return;
        recordId = qz_demomanager.GetCurrentRecordId();
        qz_demomanager.AddRecord(
            new()
            {
                recordType = RecordType.GEN_BUILDING,
                prefabId = specBldInfo!.prefabId,
                health = 1,
                objectPosition = Object.Position,
                recordId = recordId,
                extraData = Text(level),
            }
        );
    }

    internal void Note(RecordType type, string? extra = null, int state = 0)
    {
        if (!qz_demomanager.IsRecording)
            return;
        qz_demomanager.AddRecord(
            new()
            {
                recordType = type,
                recordId = recordId,
                health = type == RecordType.DESTROY_BUILDING ? 0 : hpPercentage,
                extraData = extra,
                state = state,
            }
        );
    }

    /// <summary>Prepares the building for a replay, as it was before the first shot.</summary>
    public void SetForRecord(int lv)
    {
        specBldInfo = SpecBuilding.GetSpec(specId);
        level = lv;
        hpPercentage = 1;
        isMovable = false;
        isInstalled = true;
        SetLevelVariation(lv);
        if (health is null)
            return;
        repair.CreateRepair();
        Get<Mine>()?.RecInit();
        health.SetAttribut();
        health.team = Health.Team.B;
        battle?.RecordInit(specBldInfo, lv);
        if (lv > 0)
            return;
        constructTargetLevel = 1;
        site.ConsturctionVisual();
    }

    public void PlayRePair(DemoRecord rec)
    {
        repair.SetRepair(rec.state == 0);
        ForceActByRecord(rec);
    }

    public void ForceActByRecord(DemoRecord rec)
    {
        hpPercentage = rec.health;
        SetHpBarUI(false);
        if (rec.recordType != RecordType.DESTROY_BUILDING)
            return;
        repair.SetRepair(false);
        // Mines and wire have no walls that could collapse
        if (health is { isMine: false, defenceWire: false })
            sObj?.PlayEffect(SoundObject.SoundType.destroy);
        Destroyed(true);
    }
}
