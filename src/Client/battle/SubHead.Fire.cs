namespace Foothold.Client.pell;

/// <summary>How the small turrets fire, and how a replay repeats that.</summary>
public sealed partial class SubHead
{
    IEnumerator<Wait> HeadMove(Head turret)
    {
        while (true)
        {
            if (turret.targetHealth.Exists())
            {
                var direction = DirectionToTarget(turret);
                if (direction != turret.dirHeadSnap)
                {
                    Record(RecordType.SUB_HEAD_MOVE, turret, direction);
                    yield return Run(RotationHeadCrt(turret, direction));
                }
                yield return Run(Attack(turret));
            }
            yield return Wait.Frame;
        }
    }

    IEnumerator<Wait> Attack(Head turret)
    {
        while (CheckAttackTarget(turret))
        {
            if (Clock.StepTime < turret.reloadTimer)
            {
                yield return Wait.Frame;
                continue;
            }
            AttackTarget(turret);
            turret.bulletNum--;
            if (turret.bulletNum > 0)
                yield return Wait.Seconds(turret.info!.atkSpeed);
            else
            {
                turret.bulletNum = turret.shootNum;
                turret.reloadTimer = Clock.StepTime + turret.info!.attackDelay;
                yield return Wait.Frame;
            }
        }
    }

    /// <summary>Fires one shot.</summary>
    void AttackTarget(Head turret)
    {
        var hit = turret.gun!.Fire(FlashAtMuzzle(turret, turret.dirHeadSnap), turret.targetHealth!, Object);
        Record(RecordType.SUB_HEAD_ATTACK, turret, turret.dirHeadSnap, hit);
    }

    /// <summary>Flash and sound at the muzzle. Returns its position.</summary>
    Vector3 FlashAtMuzzle(Head turret, int direction)
    {
        var position = turret.head.Socket("muzzle") ?? turret.head.Object.Position;
        if (!turret.muzzle.Exists())
            turret.muzzle = turret.muzzlePrefab?.Make(Object);
        turret.muzzle?.Flash(position, direction);
        SoundMng.inst.OrNull()?.Effect(turret.attackSound, 0, 100);
        Run(turret.head.Recoil(turret.steps));
        return position;
    }

    void Record(RecordType type, Head turret, int direction, Vector3 target = default)
    {
        if (qz_demomanager.IsRecording)
            qz_demomanager.AddRecord(
                new()
                {
                    recordType = type,
                    recordId = unitBattle.recordId,
                    subIdx = subHeads.IndexOf(turret),
                    subDir = direction,
                    targetPosition = target,
                }
            );
    }

    // In a replay the turrets need no values: their shots do no damage

    public void RecordInit()
    {
        foreach (var turret in subHeads)
            Load(turret, new());
    }

    public void PlayHeadMove(int idx, int _dir)
    {
        // A damaged recording can contain any number, but there are only sixteen directions
        if (subHeads.ElementAtOrDefault(idx) is not { } turret || _dir is < 0 or >= Headings.Count)
            return;
        turret.turn?.Stop();
        if (turret.dirHeadSnap != _dir)
            turret.turn = Run(RotationHeadCrt(turret, _dir));
    }

    public void PlayHeadAttack(int idx, int dir, Vector3 endPos)
    {
        if (subHeads.ElementAtOrDefault(idx) is { } turret)
            turret.gun!.Play(FlashAtMuzzle(turret, dir), endPos, Object);
    }
}
