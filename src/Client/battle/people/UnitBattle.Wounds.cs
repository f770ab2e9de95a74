namespace Foothold.Client;

/// <summary>Damage, healing and death.</summary>
public sealed partial class UnitBattle
{
    const float NearInvincible = 0.2f;

    /// <summary>The heavy tanks of both nations: the opening battle needs them until its end.</summary>
    static readonly int[] introTanks = [UnitId.HeavyTank, UnitId.GaldrianHeavyTank];

    /// <summary>The fraction of all damage that the heavy tanks take in the opening battle.</summary>
    const float IntroTankPart = 0.1f;

    /// <summary>Paratroopers and light tanks of both nations: their death doesn't continue the tutorial.</summary>
    static readonly int[] tutorialTroops = [UnitId.Paratrooper, UnitId.LightTank, UnitId.GaldrianParatrooper, UnitId.GaldrianLightTank];

    /// <summary>
    /// The fraction of all damage that the unit takes in the opening battle, which must not end before its story does.
    /// </summary>
    float damageRate = 1;

    public void SetNearInvincible() => damageRate = NearInvincible;

    /// <summary>
    /// Does damage to the unit, and returns the fraction of health that is left. Only Health calls this method.
    /// </summary>
    public float AddDamage(float damage, SceneObject? _attacker = null)
    {
        if (isDead)
            return 0;
        if (qz_tutorialmanager.playIntro && !isDefender && qz_tutorialmanager.instance.OrNull() is { } tutorial)
            tutorial.unitHitCheck--;
        if (isReplayed)
            return 1;
        if (qz_tutorialmanager.playIntro)
            damage *= introTanks.Contains(specId) ? IntroTankPart * damageRate : damageRate;
        hp -= damage;
        // A guard who is shot at while idle shoots back
        if (isDefender && !targetHealth.Exists() && _attacker.Exists())
            targetHealth = _attacker.Get<Health>();
        if (qz_demomanager.IsRecording)
            Record(RecordType.HP_UNIT, curState, targetPos, hp / maxHp);
        return CheckHealth();
    }

    /// <summary>Does the damage of barbed wire, which is a fraction of the unit's full health.</summary>
    public void AddDamagePer()
    {
        if (isDead)
            return;
        hp -= maxHp * BattleRules.WireLoss;
        CheckHealth();
    }

    float CheckHealth()
    {
        if (hp > 0)
        {
            SetHpBarUI(false);
            return hpPercentage;
        }
        hp = 0;
        hpPercentage = 0;
        Dead();
        return 0;
    }

    public void Heal(float healAmount)
    {
        if (isReplayed || isDead || hp >= maxHp)
            return;
        hp = Math.Min(maxHp, hp + healAmount);
        SetHpBarUI(false);
        if (qz_demomanager.IsRecording)
            Record(RecordType.HP_UNIT, curState, targetPos, hpPercentage);
    }

    /// <summary>Sets the unit on fire.</summary>
    public void SetBuff(int _id, float _dmg, float _time, float _dotTime, SceneObject? _attacker) =>
        BuffManager.Instance.SetBuff(1, Object, _dmg, _time, _dotTime, _attacker);

    public void Dead()
    {
        if (isDead)
            return;
        isDead = true;
        targetHealth = null;
        sObj?.StopAllLoopSound();
        sObj?.PlayEffect(SoundObject.SoundType.destroy);
        Fall();
        unitList.Remove(this);
        Fighters.Remove(this);
        CountDeath();
        navAgent.Enabled = false;
        health.hasDestroyed = true;
        RemoveHPbar();
        Object.SetLayer(0, alsoBelow: false);
        Object.Active = false;
        dub.OrNull()?.UnitDeadSet(this);
        if (!isReplayed)
            EndWithTheLast();
    }

    /// <summary>Leaves a body or a burning wreck behind for a while.</summary>
    void Fall()
    {
        if (boomPrefabs is not { } template)
            return;
        var body = template.Make(unitContainner.OrNull());
        body.Position = Object.Position;
        body.Get<Fallen>()?.Lie(bodySprite.Heading);
    }

    /// <summary>Counts the loss for the tutorial, for this battle's missions and report, and for the replay.</summary>
    void CountDeath()
    {
        if (qz_demomanager.IsRecording)
            Record(RecordType.ACT_UNIT, State.Dead, targetPos, 0);
        if (qz_tutorialmanager.playIntro)
        {
            if (!isDefender && qz_tutorialmanager.instance.OrNull() is { } tutorial)
                tutorial.unitDeadCheck--;
            return;
        }
        if (isReplayed || qz_battleresource.currentStageResource is not { } stage)
            return;
        if (isDefender)
        {
            Effect.Instance.EffectStarCrt(stage.CountFallenGuard(specId), Object.Position);
            return;
        }
        if (qz_demomanager.IsRecording)
            stage.AddDeadUnit(specId, uniqueIdBuilding, 1);
        stage.SetDeadUnit(uniqueIdBuilding, 1);
    }

    /// <summary>Ends the battle once all attackers are dead and none are left to land.</summary>
    void EndWithTheLast()
    {
        if (unitList.Count > 0)
            return;
        var tutorial = qz_tutorialmanager.instance.OrNull();
        if (!qz_tutorialmanager.playIntro && qz_tutorialmanager.isTutorialRunning && !tutorialTroops.Contains(specId))
            tutorial?.TriggerOnce();
        if (BattleState.Now.isRetreat)
            UI_VillageMenu.ShowResultPopup();
        if (BattleState.Now.isRetreat || isDefender || DropUnitButton.allUnitList.Count == 0 || VillageUnitStats.HasUnitsToDrop())
            return;
        if (qz_tutorialmanager.playIntro)
            tutorial?.TriggerOnce();
        else if (qz_tutorialmanager.isTutorialRunning)
            Building.GiveUp();
        else if (!BattleState.Now.battleGameOver)
        {
            UI_VillageMenu.instance.OrNull()?.SetOverlayMessage(Lang.Get("ui_toast_attack_fail_alarm"), (float)BattleRules.EndSeconds);
            Building.EndBattle();
        }
    }
}
