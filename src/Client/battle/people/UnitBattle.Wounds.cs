using System.Globalization;

namespace Foothold.Client;

/// <summary>What hurts it, what helps it, and its end.</summary>
public sealed partial class UnitBattle
{
    const float NearInvincible = 0.2f;
    const float WireLoss = 0.02f;
    const float Tough = 0.1f;
    const double EndSeconds = 2;

    /// <summary>The opening battle must not end before its story does.</summary>
    public float damageRate = 1;

    public void SetNearInvincible() => damageRate = NearInvincible;

    /// <summary>Gives back what is left, from 0 to 1. Only Health calls it.</summary>
    public float AddDamage(float damage, Vector3 fromPos, Vector3 hitPos, SceneObject? _attacker)
    {
        if (isDead)
            return 0;
        if (qz_tutorialmanager.playIntro && !isDefender && qz_tutorialmanager.instance.OrNone() is { } tutor)
            tutor.unitHitCheck--;
        if (IsPlayback)
            return 1;
        if (qz_tutorialmanager.playIntro)
            damage *= specId is 44 or 18 ? Tough * damageRate : damageRate;
        hp -= damage;
        // Who is shot at while he has nothing to do shoots back
        if (isDefender && !targetTr.Exists() && _attacker.Exists() && _attacker.Get<Health>() is { } foe)
        {
            targetTr = _attacker;
            targetHealth = foe;
        }
        if (qz_demomanager.IsRecording)
            Write(RecordType.HP_UNIT, curState, targetPos, hp / maxHp);
        return Suffer();
    }

    /// <summary>Barbed wire.</summary>
    public void AddDamagePer()
    {
        if (isDead)
            return;
        hp -= maxHp * WireLoss;
        Suffer();
    }

    float Suffer()
    {
        if (hp > 0)
        {
            SetHpBarUI(false);
            return hpPercentage;
        }
        hp = hpPercentage = 0;
        Dead();
        return 0;
    }

    public void Heal(float healAmount)
    {
        if (IsPlayback || isDead)
            return;
        hp = Math.Min(maxHp, hp + healAmount);
        SetHpBarUI(false);
    }

    /// <summary>Faster, or with 0 as fast as usual.</summary>
    public void SetSpeed(float _speedPer)
    {
        navAgent.Speed = moveSpeed * (1 + _speedPer);
        atkSpeed = spec!.atkSpeed * (1 - _speedPer);
        atkDelay = spec.atkDelay * (1 - _speedPer);
        if (_speedPer <= 0)
            EndYoYoColor();
    }

    /// <summary>Sets it on fire.</summary>
    public void SetBuff(int _id, float _dmg, float _time, float _dotTime, SceneObject? _attacker) =>
        BuffManager.Instance.SetBuff(1, Object, _dmg, _time, _dotTime, _attacker);

    public readonly Dictionary<int, SceneObject> buffList = [];

    public void RemoveBuff(int _id) => buffList.Remove(_id);

    public void Dead()
    {
        if (isDead)
            return;
        isDead = true;
        targetTr = null;
        targetHealth = null;
        sObj?.StopAllLoopSound();
        sObj?.PlayEffect(SoundObject.SoundType.destroy);
        Fall();
        if (!qz_tutorialmanager.playIntro && !IsPlayback)
            CountKill();
        if (qz_tutorialmanager.playIntro && !isDefender && qz_tutorialmanager.instance.OrNone() is { } tutor)
            tutor.unitDeadCheck--;
        if (!isDefender)
            unitList.Remove(this);
        Fighters.Remove(this);
        if (qz_demomanager.IsRecording)
        {
            if (!isDefender)
                qz_battleresource.currentStageResource?.AddDeadUnit(specId, uniqueIdBuilding, 1);
            Write(RecordType.ACT_UNIT, State.Dead, targetPos, 0);
        }
        navAgent.Enabled = false;
        health.hasDestroyed = true;
        RemoveHPbar();
        Object.SetLayer(0, alsoBelow: false);
        Object.Active = false;
        dub.OrNone()?.UnitDeadSet(this);
        if (
            !qz_tutorialmanager.playIntro
            && qz_tutorialmanager.isTutorialRunning
            && unitList.Count == 0
            && specId is not (3 or 10 or 28 or 36)
        )
            qz_tutorialmanager.instance.OrNone()?.TriggerOnce();
        if (!IsPlayback)
            AfterDeath();
    }

    /// <summary>The fallen stay for a while, and wrecks burn.</summary>
    void Fall()
    {
        if (boomPrefabs is not { } template)
            return;
        var body = template.Make(unitContainner.OrNone());
        body.Position = Object.Position;
        body.Get<Fallen>()?.Lie(bodySprite.Heading);
    }

    void CountKill()
    {
        if (!isDefender || qz_battleresource.currentStageResource is not { isPVP: false } stage || qz_tutorialmanager.playIntro)
            return;
        if (stage.missionUnit.TryGetValue(spec!.id.ToString(CultureInfo.InvariantCulture), out var kind))
            kind.destroyCount++;
        stage.missionUnitCurrentKills++;
        if (qz_battleresource.CheckConditionAll() is > 0 and var stars)
            Effect.Instance.Run(Effect.Instance.EffectStarCrt(stars, Object.Position));
    }

    /// <summary>With nobody left and nobody to come the battle is lost.</summary>
    void AfterDeath()
    {
        if (!qz_tutorialmanager.playIntro && !isDefender)
            qz_battleresource.currentStageResource?.SetDeadUnit(uniqueIdBuilding, 1);
        if (unitList.Count > 0)
            return;
        if (BattleCourse.Now.isRetreat)
            UI_VillageMenu.ShowResultPopup();
        else if (
            !isDefender
            && DropUnitButton.allUnitList.Count > 0
            && !VillageUnitStats.HasUnitsToDrop()
            && UI_VillageMenu.instance.OrNone() is { } menu
        )
        {
            if (qz_tutorialmanager.playIntro)
                qz_tutorialmanager.instance.OrNone()?.TriggerOnce();
            else if (qz_tutorialmanager.isTutorialRunning)
                Building.GiveUp();
            else if (!BattleCourse.Now.battleGameOver)
            {
                menu.SetOverlayMessage(Lang.Get("ui_toast_attack_fail_alarm"), (float)EndSeconds);
                BattleCourse.Now.battleGameOver = true;
                CallAfter(EndSeconds, GameOver);
            }
        }
    }

    public static void GameOver() => UI_VillageMenu.ShowResultPopup();
}
