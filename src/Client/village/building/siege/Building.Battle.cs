namespace Foothold.Client;

/// <summary>A building in battle: its hit points, and its destruction.</summary>
public sealed partial class Building
{
    const double FallSeconds = 0.1;
    const float FallScale = 1.2f;

    public float hp;
    public float maxHp;
    public float hpPercentage;
    public bool hasDestroyed;
    public BuildingBattle? battle;
    public Health? health;
    public Obstacle? navObstacle;
    public UiHpBar? ui_hpbar;
    public SceneObject? deadEffect;

    /// <summary>The number of units attacking the building; updated whenever a unit looks for a target.</summary>
    internal int seekers;

    readonly BuildingWounds wounds;
    readonly BuildingRepair repair;
    readonly OpeningRules opening;
    internal BuildingLoot Loot { get; }

    static bool IsPlayback => qz_demomanager.IsPlayback;

    /// <summary>Returns the fraction left, from 0 to 1.</summary>
    public float AddDamage(float damage, SceneObject? attacker = null)
    {
        if (hasDestroyed || IsPlayback || health?.defenceWire == true)
            return 0;
        hp -= opening.Soften(damage);
        hpPercentage = hp / maxHp;
        // A health bar would show where a hidden mine lies, so it appears only when those who have found the mine hit it
        if (hp > 0 && health is { IsSeen: false } && attacker.OrNull()?.Get<UnitBattle>()?.targetHealth != health)
            return hpPercentage;
        Note(RecordType.HP_BUILDING);
        if (hp > 0)
        {
            SetHpBarUI(true);
            return hpPercentage;
        }
        sObj?.PlayEffect(SoundObject.SoundType.destroy);
        hp = 0;
        hpPercentage = 0;
        World.Tweens.Scale(Object).To(new(FallScale), FallSeconds, Ease.OutBack).Then(() => Destroyed(true));
        return 0;
    }

    public void Heal(float healAmount)
    {
        if (hasDestroyed)
            return;
        hp = Math.Min(maxHp, hp + healAmount);
        SetHpBarUI(true);
    }

    /// <param name="update">
    /// Whether to recalculate the fraction from the hit points. Replays only know the fraction itself.
    /// </param>
    public void SetHpBarUI(bool update)
    {
        if (health?.hasDestroyed == true)
            return;
        if (update && maxHp > 0)
            hpPercentage = hp / maxHp;
        if (health is { defenceWire: true } or { isResBox: true })
            return;
        if (hpPercentage >= 1)
            HideHpBar();
        else
        {
            ui_hpbar ??= Effect.Instance.SetHpBar(Object);
            ui_hpbar.SetValue(hpPercentage);
        }
        wounds.Show();
    }

    internal void HideHpBar()
    {
        if (ui_hpbar.Exists())
            Effect.Instance.HideHpBar(ui_hpbar);
        ui_hpbar = null;
    }

    public void MineBoom() => Destroyed(true);

    /// <param name="effect">Whether to show the explosion.</param>
    public void Destroyed(bool effect)
    {
        if (hasDestroyed)
            return;
        var stars = IsPlayback ? 0 : CountFall();
        Note(RecordType.DESTROY_BUILDING, $"{Text(qz_battleresource.currentStageResource?.currentHpSum ?? 0)}|{Text(stars)}");
        if (health is null)
            return;
        hasDestroyed = true;
        // Until its loot is gone, the building delays the end of the battle
        health.isResBox = Loot.IsThere;
        health.hasDestroyed = !Loot.IsThere;
        MakeDeadEffect();
        if (effect && deadEffect.Exists())
            deadEffect.Active = true;
        BecomeRuin();
        if (!IsPlayback && !qz_tutorialmanager.playIntro)
        {
            ShipBattle.energy += specBldInfo!.destroyPoint;
            UI_VillageMenu.instance.OrNull()?.UIMenuSkill?.RefreshSkillEnergyText();
        }
        Loot.Spill();
        if (!Loot.IsThere)
            bldList.Remove(this);
        if (!health.defenceWire)
            VillageMain.instance.OrNull()?.RippleStart(Object.Position);
        if (bldList.Count == 0 && !IsPlayback)
            EndBattle();
        HideHpBar();
        EndYoYoScale();
    }

    void MakeDeadEffect()
    {
        if (deadEffect.Exists() || qz_bundlemanager.bldDefaultExplosionEff is not { } template)
            return;
        deadEffect = template.Make(Object);
        deadEffect.LocalPosition = Middle;
        deadEffect.Active = false;
    }

    void BecomeRuin()
    {
        if (Get<Collider>() is { } collider)
            collider.Enabled = false;
        if (navObstacle is not null)
            navObstacle.Enabled = false;
        Get<Mine>()?.StopCheckCollider();
        if (battle is not null)
            battle.Enabled = false;
        wounds.ShowRuin();
        SelectBottom.HideRangeCircle(Object);
    }

    /// <summary>Counts the building's fall towards missions, stars and the percentage destroyed. Returns the stars.</summary>
    int CountFall()
    {
        if (qz_tutorialmanager.playIntro)
        {
            opening.FallInIntro();
            return 0;
        }
        if (qz_battleresource.currentStageResource is not { } stage)
            return 0;
        stage.CountFall(specBldInfo!.id);
        if (specBldInfo.atk_bld == 1)
            stage.currentHpSum += specBldInfo.destroyrate;
        var stars = qz_battleresource.CheckConditionAll();
        Effect.Instance.EffectStarCrt(stars, Object.Position);
        if (qz_tutorialmanager.isTutorialRunning)
            opening.FallInTutorial();
        return stars;
    }

    /// <summary>Removes the building from the targets: its loot is gone, so it no longer delays the end of the battle.</summary>
    public void HealthDestroy(bool type)
    {
        if (IsPlayback)
            return;
        health!.hasDestroyed = type;
        bldList.Remove(this);
        if (bldList.Count == 0)
            EndBattle();
    }

    /// <summary>Lets the defenders surrender: the player's first battle ends with a victory.</summary>
    public static void GiveUp()
    {
        qz_battleresource.currentStageResource?.Surrender();
        UI_VillageMenu.instance.OrNull()?.SetOverlayMessage(Lang.Get("ui_toast_surrender_alarm"), (float)BattleRules.EndSeconds);
        EndBattle();
    }

    internal static void EndBattle()
    {
        BattleState.Now.battleGameOver = true;
        FieldRoutines.Now.CallAfter(BattleRules.EndSeconds, GameOver);
    }

    public static void GameOver() => UI_VillageMenu.ShowResultPopup();

    public void SetBuff(int id, float dmg, float time, float dotTime, SceneObject? attacker) =>
        BuffManager.Instance.SetBuff(1, Object, dmg, time, dotTime, attacker);
}
