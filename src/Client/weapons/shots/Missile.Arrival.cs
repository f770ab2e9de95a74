namespace Foothold.Client;

/// <summary>What happens where it lands.</summary>
public sealed partial class Missile
{
    const double EmptySeconds = 0.5;
    const float Faster = 0.5f;
    const float ShownSeconds = 4.5f;

    readonly List<Collider> found = [];

    static bool IsPlayback => qz_demomanager.IsPlayback;

    void Arrive()
    {
        SoundMng.inst.OrNull()?.Effect(boomSound, 1, 100);
        if (isReplayed)
        {
            ShowBlast();
            BurnOut();
            return;
        }
        VillageMain.cameraShake.OrNull()?.Shake(shakeNum);
        switch (finishType)
        {
            case FinishType.Boom:
                Explode();
                return;
            case FinishType.Flare:
                Run(Reveal());
                return;
            case FinishType.Heal:
                OpenHeal();
                break;
            case FinishType.Smoke:
                boomPool?.PopObject()?.Get<Smoke>()?.Init(DestPos, deleteTime, wp!.damageRange);
                break;
            // Anyone who can move or fire, on either side
            case FinishType.Stun:
                Affect(Layers.Fighting, deleteTime, one => one.unit is not null || one.defenceMode, one => one.GetStun(deleteTime));
                break;
            case FinishType.Sti:
                Affect(1u << Layers.Unit, 1, one => one.team == Health.Team.A, one => one.GetSteamUp(deleteTime, Faster));
                break;
            // For a while, the enemy's men and guns fight for the attackers
            case FinishType.Disturb:
                Affect(
                    Layers.Fighting,
                    1,
                    one => one.team == Health.Team.B && (one.unit is not null || one.attackerBle),
                    one => one.Disturb(deleteTime)
                );
                break;
        }
        hitTarget = null;
        // Not within the step that called this
        CallAfter(0, goBack);
    }

    void ShowBlast()
    {
        boomPool?.Show(DestPos with { Y = 0 }, size: blastSize);
        Effect.Instance.BombMark(DestPos with { Y = 0 }, wp!.damageRange);
    }

    /// <summary>Waits for its smoke to clear.</summary>
    void BurnOut()
    {
        Show(false);
        CallAfter(EmptySeconds, goBack);
    }

    void Explode()
    {
        ShowBlast();
        var aimed = hitTarget.OrNull();
        hitTarget = null;
        if (wp!.damageType == DamageType.Single)
        {
            if (aimed is not null)
                Blast.Hurt(aimed, wp, attackerHealth);
            BurnOut();
            return;
        }
        // The target may have moved on
        var centre = wp.targetType == TargetType.Single && aimed is not null ? aimed.Object.Position : DestPos;
        Run(Blast.Hurt(Near(centre, Layers.Fighting), wp, attackerHealth, burnOut));
    }

    List<Collider> Near(Vector3 centre, uint layers) => World.Space.InSphere(centre with { Y = 0 }, wp!.damageRange, layers, found);

    void OpenHeal()
    {
        if (boomPool?.PopObject() is not { } place || place.Get<Heal>() is not { } heal)
            return;
        heal.SetTimer(deleteTime, attackSpeed);
        if (IsPlayback)
            heal.RecordInit(DestPos, wp!.damageRange);
        else
            heal.Init(DestPos, wp!.damageRange, wp.damageShot, attackerHealth.OrNull()?.Object);
    }

    /// <summary>Its light reveals hidden mines, and anyone near them shoots at them.</summary>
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
        PoolDestroy();
    }

    /// <param name="whom">Whom it affects. In a replay it is shown on everybody.</param>
    void Affect(uint layers, float shownSeconds, Func<Health, bool> whom, Action<Health> deed)
    {
        boomPool?.Show(DestPos, shownSeconds);
        foreach (var collider in Near(DestPos, layers))
        {
            if (collider.Object.Get<Health>() is not { } one || !IsPlayback && !whom(one))
                continue;
            if (!IsPlayback)
                deed(one);
            Mark(one);
        }
    }

    /// <summary>Shows the effect on somebody for as long as it lasts.</summary>
    void Mark(Health one)
    {
        if (boomAfterEffect?.Show(one.Object.Position, IsPlayback ? ShownSeconds : deleteTime, one.unitSize) is { } sign)
            sign.GetOrAdd<FollowingEffect>().Follow(one.Object);
    }
}
