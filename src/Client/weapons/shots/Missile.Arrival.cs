namespace Foothold.Client;

/// <summary>What happens where it comes down.</summary>
public sealed partial class Missile
{
    const double EmptySeconds = 0.5;
    const float Faster = 0.5f;
    const float ShownSeconds = 4.5f;

    readonly List<Collider> found = [];

    static bool IsPlayback => qz_demomanager.IsPlayback;

    void Arrive()
    {
        VillageMain.cameraShake.OrNone()?.Shake(shakeNum);
        if (boomSound is not null)
            SoundMng.inst.OrNone()?.Effect(boomSound, 1, 100);
        if (finishType == FinishType.Boom)
        {
            Run(Explode());
            return;
        }
        if (finishType == FinishType.Flare)
        {
            Run(Reveal());
            return;
        }
        switch (finishType)
        {
            case FinishType.Heal:
                OpenHeal();
                break;
            case FinishType.Stun:
                Stun();
                break;
            case FinishType.Sti:
                DriveOn();
                break;
            case FinishType.Smoke:
                boomPool?.PopObject()?.Get<Smoke>()?.Init(DestPos, deleteTime, wp!.damageRange, boomPool);
                break;
            case FinishType.Disturb:
                Turn();
                break;
        }
        hitTarget = null;
        // Not inside of the step that it was called from
        CallAfter(0, back);
    }

    void RecordComplete()
    {
        if (boomSound is not null)
            SoundMng.inst.OrNone()?.Effect(boomSound, 1, 100);
        Blast();
        End();
    }

    void Blast()
    {
        boomPool?.Show(DestPos with { Y = 0 }, size: blastSize);
        Effect.Instance.BombMark(DestPos with { Y = 0 }, wp!.damageRange);
    }

    void End()
    {
        Show(false);
        CallAfter(EmptySeconds, back);
    }

    IEnumerator<Wait> Explode()
    {
        Blast();
        var aimed = hitTarget.OrNone();
        hitTarget = null;
        if (wp!.damageType == Weapon.DamageType.Single)
        {
            if (aimed is not null)
                Hurt(aimed);
        }
        else
        {
            // What was aimed at may have walked on
            var centre = wp.targetType == Weapon.TargetType.Single && aimed is not null ? aimed.Object.Position : DestPos;
            Near(centre, Layers.Fighting);
            for (var i = 0; i < found.Count; i++)
            {
                if (
                    !found[i].Exists()
                    || found[i].Object.Get<Health>() is not { } one
                    || attackerHealth is not null && one.team == attackerHealth.team
                )
                    continue;
                Hurt(one);
                // Many at once would cost a frame
                if (i % 3 == 0)
                    yield return Wait.Frame;
            }
        }
        End();
    }

    void Hurt(Health one)
    {
        if (attacker.Exists())
            one.AddDamage(wp!.damageShot, Object.Position, Vector3.Zero, attacker);
        else
            one.AddDamage(wp!.damageShot, Object.Position, Vector3.Zero, wp);
    }

    List<Collider> Near(Vector3 centre, uint layers) => World.Space.InSphere(centre with { Y = 0 }, wp!.damageRange, layers, found);

    void OpenHeal()
    {
        if (boomPool?.PopObject() is not { } place || place.Get<Heal>() is not { } heal)
            return;
        heal.SetTimer(deleteTime, attackSpeed);
        if (IsPlayback)
            heal.RecordInit(DestPos, boomPool);
        else
            heal.Init(DestPos, wp!.damageRange, wp.damageShot, boomPool, attacker);
    }

    /// <summary>In its light hidden mines are seen, and whoever comes near them shoots at them.</summary>
    IEnumerator<Wait> Reveal()
    {
        Show(false);
        boomPool?.Show(DestPos, deleteTime);
        var any = false;
        foreach (var collider in Near(DestPos, 1u << Layers.Building))
            if (collider.Object.Get<Mine>() is { } mine)
            {
                mine.ViewMine(deleteTime);
                any = true;
            }
        for (var left = deleteTime; any && left > 0; left--)
        {
            UnitBattle.UpdateTarget(attackerHealth?.team ?? Health.Team.A);
            yield return Wait.Seconds(1);
        }
        back();
    }

    /// <summary>It stuns whoever can move or fire, of both sides.</summary>
    void Stun()
    {
        boomPool?.Show(DestPos, deleteTime);
        foreach (var collider in Near(DestPos, Layers.Fighting))
            if (
                collider.Object.Get<Health>() is { } one
                && (one.hitTargetType == Health.HitTargetType.Unit || one.defenceMode || IsPlayback)
            )
            {
                if (!IsPlayback)
                    one.GetStun(deleteTime);
                Mark(one, deleteTime);
            }
    }

    void DriveOn()
    {
        boomPool?.Show(DestPos, 1);
        foreach (var collider in Near(DestPos, 1u << Layers.Unit))
            if (collider.Object.Get<Health>() is { } one && (one.team == Health.Team.A || IsPlayback))
            {
                if (!IsPlayback)
                    one.GetSteamUp(deleteTime, Faster);
                Mark(one, deleteTime);
            }
    }

    /// <summary>For a while the enemy's men and guns fight on this side.</summary>
    void Turn()
    {
        boomPool?.Show(DestPos, 1);
        foreach (var collider in Near(DestPos, Layers.Fighting))
            if (
                collider.Object.Get<Health>() is { } one
                && (IsPlayback || one.team == Health.Team.B && (one.hitTargetType == Health.HitTargetType.Unit || one.attackerBle))
            )
            {
                if (!IsPlayback)
                    one.Disturb(deleteTime);
                Mark(one, deleteTime);
            }
    }

    /// <summary>What it does to somebody is seen on him for as long as it lasts.</summary>
    void Mark(Health one, float seconds)
    {
        var size = one.hitTargetType == Health.HitTargetType.Unit ? MathF.Max(1, one.unitSize) : one.Get<BoxCollider>()?.Size.X ?? 1;
        if (boomAfterEffect?.Show(one.Object.Position, IsPlayback ? ShownSeconds : seconds, size) is { } sign)
            sign.GetOrAdd<Companion>().Follow(one.Object);
    }
}
