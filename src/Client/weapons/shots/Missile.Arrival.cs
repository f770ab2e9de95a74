namespace Foothold.Client;

/// <summary>What happens when a shell lands.</summary>
public sealed partial class Missile
{
    const double SmokeSeconds = 0.5;
    const float SpeedBonus = 0.5f;

    readonly List<Collider> found = [];

    void Boom()
    {
        SoundMng.inst.OrNull()?.Effect(boomSound, 1, 100);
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
            // Stuns everyone who can move or fire, on either side
            case FinishType.Stun:
                Affect(
                    Layers.Fighting,
                    deleteTime,
                    target => target.unit is not null || target.defenceMode,
                    target => target.GetStun(deleteTime)
                );
                break;
            case FinishType.Sti:
                Affect(1u << Layers.Unit, 1, target => target.team == Health.Team.A, target => target.GetSteamUp(deleteTime, SpeedBonus));
                break;
            // Makes the enemy's men and guns fight for the attackers for a while
            case FinishType.Disturb:
                Affect(
                    Layers.Fighting,
                    1,
                    target => target.team == Health.Team.B && (target.unit is not null || target.attackerBle),
                    target => target.Disturb(deleteTime)
                );
                break;
        }
        hitTarget = null;
        // Not at once, because the current step still uses the shell
        CallAfter(0, goBack);
    }

    void ShowBlast()
    {
        boomPool?.Show(DestPos with { Y = 0 }, size: blastSize);
        Effect.Instance.BombMark(DestPos with { Y = 0 }, wp!.damageRange);
    }

    /// <summary>Hides the shell, and returns it to its pool once its trail of smoke has faded.</summary>
    void BurnOut()
    {
        Show(false);
        CallAfter(SmokeSeconds, goBack);
    }

    /// <summary>Shows the explosion of a recorded shot, which hurts nobody.</summary>
    void RecordComplete()
    {
        ShowBlast();
        BurnOut();
    }

    void Explode()
    {
        if (isReplayed)
        {
            RecordComplete();
            return;
        }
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
        // The target may have moved since the shot was fired
        var centre = wp.targetType == TargetType.Single && aimed is not null ? aimed.Object.Position : DestPos;
        Run(Blast.Hurt(Near(centre, Layers.Fighting), wp, attackerHealth, burnOut));
    }

    List<Collider> Near(Vector3 centre, uint layers) => World.Space.InSphere(centre with { Y = 0 }, wp!.damageRange, layers, found);

    void OpenHeal()
    {
        if (boomPool?.PopObject() is not { } place || place.Get<Heal>() is not { } heal)
            return;
        heal.SetTimer(deleteTime, attackSpeed);
        heal.Init(DestPos, wp!.damageRange, wp.damageShot, attackerHealth.OrNull()?.Object);
    }

    /// <summary>
    /// Reveals hidden mines in the light of the flare, and makes units look for new targets, so that those near the mines
    /// shoot at them.
    /// </summary>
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

    /// <param name="apply">What happens to each unit or building. In a replay, only its sign is shown.</param>
    void Affect(uint layers, float shownSeconds, Func<Health, bool> isAffected, Action<Health> apply)
    {
        boomPool?.Show(DestPos, shownSeconds);
        foreach (var collider in Near(DestPos, layers))
        {
            if (collider.Object.Get<Health>() is not { } target || !isAffected(target))
                continue;
            if (!qz_demomanager.IsPlayback)
                apply(target);
            if (finishType == FinishType.Disturb)
                boomAfterEffect?.ShowOn(target, deleteTime);
            else
                target.ShowBuff(boomAfterEffect, deleteTime);
        }
    }
}
