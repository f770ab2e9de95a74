namespace Foothold.Client.pell;

/// <summary>Its bursts, and how a recorded battle repeats them.</summary>
public sealed partial class SubHead
{
    const double KickSeconds = 0.06;

    IEnumerator<Wait> HeadMove(Head h)
    {
        while (true)
        {
            if (h.target.Exists())
            {
                var side = SideOf(h);
                if (side != h.dirHeadSnap)
                {
                    Write(RecordType.SUB_HEAD_MOVE, h, side, default);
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
            if (Clock.StepTime >= h.reloadTimer)
            {
                for (var left = true; left && CheckAttackTarget(h); )
                {
                    AttackTarget(h);
                    left = --h.bulletNum >= 1;
                    if (left)
                        yield return Wait.Seconds(h.atkSpeed);
                }
                if (h.bulletNum < 1)
                {
                    h.bulletNum = h.shootNum;
                    h.reloadTimer = Clock.StepTime + h.reloadTime;
                }
            }
            yield return Wait.Frame;
        }
    }

    void AttackTarget(Head h)
    {
        var from = Flash(h, h.dirHeadSnap);
        var place = h.target!.Position;
        Write(
            RecordType.SUB_HEAD_ATTACK,
            h,
            h.dirHeadSnap,
            Weapon.Fire(h.poolWeapon, h.wType, h.property, from, h.targetHealth!, place, Vector3.Zero, Object)
        );
    }

    /// <summary>Fire and noise at the muzzle. Gives back where that is.</summary>
    Vector3 Flash(Head h, int side)
    {
        var place = h.head.Socket("muzzle") ?? h.head.Object.Position;
        if (!h.muzzle.Exists())
            h.muzzle = h.muzzlePrefab?.Make(Object);
        h.muzzle?.Flash(place, side);
        if (h.attackSound is not null)
            SoundMng.inst.OrNone()?.Effect(h.attackSound, 1, 100);
        Run(Kick(h));
        return place;
    }

    static IEnumerator<Wait> Kick(Head h)
    {
        for (var step = 1; step <= h.steps.Length; step++)
        {
            h.head.Picture = h.steps[step % h.steps.Length];
            yield return Wait.Seconds(KickSeconds);
        }
    }

    void Write(RecordType type, Head h, int side, Vector3 goal)
    {
        if (qz_demomanager.IsRecording)
            qz_demomanager.AddRecord(
                new()
                {
                    recordType = type,
                    recordId = unitBattle!.recordId,
                    subIdx = h.idx,
                    subDir = side,
                    targetPosition = goal,
                }
            );
    }

    // A recorded battle is only looked at

    public void RecordInit()
    {
        unitBattle = Get<UnitBattle>();
        foreach (var h in subHeads)
            Load(h);
    }

    public void PlayHeadMove(int idx, int _dir)
    {
        // A file can say anything; there are only sixteen sides
        if (Known(idx) is not { } h || _dir is < 0 or >= Headings.Count)
            return;
        h.turn?.Stop();
        if (h.dirHeadSnap != _dir)
            h.turn = Run(RotationHeadCrt(h, _dir));
    }

    public void PlayHeadAttack(int idx, int dir, Vector3 endPos)
    {
        if (Known(idx) is not { } h)
            return;
        var from = Flash(h, dir);
        // Its bullets are too quick to be seen
        if (h.wType != Weapon.Wtype.bullet)
            Weapon.Play(h.poolWeapon, h.wType, h.property, from, endPos);
    }

    Head? Known(int idx) => idx >= 0 && idx < subHeads.Count ? subHeads[idx] : null;
}
