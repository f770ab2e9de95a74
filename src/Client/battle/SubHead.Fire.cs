namespace Foothold.Client.pell;

/// <summary>How the small turrets fire, and how a replay repeats that.</summary>
public sealed partial class SubHead
{
    const double KickSeconds = 0.06;

    IEnumerator<Wait> HeadMove(Head h)
    {
        while (true)
        {
            if (h.targetHealth.Exists())
            {
                var side = SideOf(h);
                if (side != h.dirHeadSnap)
                {
                    Note(RecordType.SUB_HEAD_MOVE, h, side);
                    yield return Run(RotationHeadCrt(h, side));
                }
                yield return Run(Attack(h));
            }
            yield return Wait.Frame;
        }
    }

    IEnumerator<Wait> Attack(Head h)
    {
        while (CheckAttackTarget(h))
        {
            if (Clock.StepTime < h.reloadTimer)
            {
                yield return Wait.Frame;
                continue;
            }
            var hit = h.gun!.Fire(Flash(h, h.dirHeadSnap), h.targetHealth!, Object);
            Note(RecordType.SUB_HEAD_ATTACK, h, h.dirHeadSnap, hit);
            h.bulletNum--;
            if (h.bulletNum > 0)
                yield return Wait.Seconds(h.info!.atkSpeed);
            else
            {
                h.bulletNum = h.shootNum;
                h.reloadTimer = Clock.StepTime + h.info!.attackDelay;
                yield return Wait.Frame;
            }
        }
    }

    /// <summary>Flash and sound at the muzzle. Returns its position.</summary>
    Vector3 Flash(Head h, int side)
    {
        var position = h.head.Socket("muzzle") ?? h.head.Object.Position;
        if (!h.muzzle.Exists())
            h.muzzle = h.muzzlePrefab?.Make(Object);
        h.muzzle?.Flash(position, side);
        Run(Kick(h));
        return position;
    }

    static IEnumerator<Wait> Kick(Head h)
    {
        for (var step = 1; step <= h.steps.Length; step++)
        {
            h.head.Picture = h.steps[step % h.steps.Length];
            yield return Wait.Seconds(KickSeconds);
        }
    }

    void Note(RecordType deed, Head h, int side, Vector3 goal = default)
    {
        if (qz_demomanager.IsRecording)
            qz_demomanager.AddRecord(
                new()
                {
                    recordType = deed,
                    recordId = unitBattle.recordId,
                    subIdx = subHeads.IndexOf(h),
                    subDir = side,
                    targetPosition = goal,
                }
            );
    }

    // In a replay the turrets need no values: their shots do no damage

    public void RecordInit()
    {
        foreach (var h in subHeads)
            Load(h, new());
    }

    public void PlayHeadMove(int idx, int _dir)
    {
        // A damaged recording can contain any number, but there are only sixteen directions
        if (subHeads.ElementAtOrDefault(idx) is not { } h || _dir is < 0 or >= Headings.Count)
            return;
        h.turn?.Stop();
        if (h.dirHeadSnap != _dir)
            h.turn = Run(RotationHeadCrt(h, _dir));
    }

    public void PlayHeadAttack(int idx, int dir, Vector3 endPos)
    {
        if (subHeads.ElementAtOrDefault(idx) is { } h)
            h.gun!.Play(Flash(h, dir), endPos);
    }
}
