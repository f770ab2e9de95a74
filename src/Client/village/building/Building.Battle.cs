namespace Foothold.Client;

/// <summary>A building under fire.</summary>
public sealed partial class Building
{
    const float Burning = 0.3f;
    const float FallSeconds = 0.1f;
    const float FallSize = 1.2f;
    const double EndSeconds = 2;
    const double RepairSeconds = 1;
    const double WireSeconds = 0.1;

    public SceneObject? repairAni;

    /// <summary>So many are after it; counted anew whenever somebody looks around.</summary>
    internal int seekers;
    readonly List<Collider> atWire = [];

    static bool IsPlayback => qz_demomanager.IsPlayback;

    void MakeDeadEffect()
    {
        if (
            deadEffect.Exists() || (prefabFxBuildingExplosion ?? boomPrefabs ?? qz_bundlemanager.bldDefaultExplosionEff) is not { } template
        )
            return;
        deadEffect = template.Make(Object);
        deadEffect.LocalPosition = Middle;
        deadEffect.Active = false;
    }

    /// <summary>Gives back what is left, from 0 to 1.</summary>
    public float AddDamage(float damage, SceneObject? attacker = null)
    {
        if (hasDestroyed || IsPlayback || health?.defenceWire == true)
            return 0;
        if (qz_tutorialmanager.playIntro)
            damage = SoftenIntro(damage);
        else if (qz_tutorialmanager.isTutorialRunning)
            damage = SoftenTutorial(damage);
        hp -= damage;
        hpPercentage = hp / maxHp;
        if (qz_demomanager.IsRecording)
            Note(RecordType.HP_BUILDING);
        if (hp > 0)
        {
            SetHpBarUI(true);
            return hpPercentage;
        }
        sObj?.PlayEffect(SoundObject.SoundType.destroy);
        hp = hpPercentage = 0;
        World.Tweens.Scale(Object).To(new(FallSize), FallSeconds, Ease.OutBack).Then(() => Destroyed(true));
        return 0;
    }

    public void Heal(float healAmount)
    {
        if (hasDestroyed)
            return;
        hp = Math.Min(maxHp, hp + healAmount);
        SetHpBarUI(true);
    }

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
        if (fxBuildingFire.Exists())
            fxBuildingFire.Active = hpPercentage <= Burning;
        ShowWounds();
    }

    void HideHpBar()
    {
        if (ui_hpbar.Exists())
            Effect.Instance.HideHpBar(ui_hpbar);
        ui_hpbar = null;
    }

    public void MineBoom() => Destroyed(true);

    public void Destroyed(bool effect)
    {
        if (hasDestroyed)
            return;
        var stars = IsPlayback ? 0 : CountFall();
        if (qz_demomanager.IsRecording)
            Note(RecordType.DESTROY_BUILDING, $"{Text(qz_battleresource.currentStageResource?.currentHpSum ?? 0)}|{Text(stars)}");
        if (health is null)
            return;
        hasDestroyed = true;
        if (resBoxs.Count > 0)
        {
            health.isResBox = true;
            health.hasDestroyed = false;
        }
        else
            health.hasDestroyed = true;
        fxBuildingFire.OrNone()?.Destroy();
        MakeDeadEffect();
        if (effect && deadEffect.Exists())
            deadEffect.Active = true;
        LieInRuins();
        if (!IsPlayback && !qz_tutorialmanager.playIntro)
        {
            ShipBattle.energy += specBldInfo!.destroyPoint;
            UI_VillageMenu.instance.OrNone()?.UIMenuSkill?.RefreshSkillEnergyText();
        }
        foreach (var box in resBoxs)
        {
            box.Position = Object.Position;
            box.Need<ResourceBox>().FindTarget();
        }
        if (resBoxs.Count == 0)
            bldList.Remove(this);
        if (!health.defenceWire)
            VillageMain.instance.OrNone()?.RippleStart(Object.Position);
        if (bldList.Count == 0 && !IsPlayback)
            EndBattle();
        HideHpBar();
        EndYoYoScale();
    }

    void LieInRuins()
    {
        if (Get<Collider>() is { } collider)
            collider.Enabled = false;
        if (navObstacle is not null)
            navObstacle.Enabled = false;
        Get<Mine>()?.StopCheckCollider();
        if (battle is not null)
            battle.Enabled = false;
        if (buildingSprite is null)
            return;
        // Of a mine or a torn wire nothing is left
        buildingSprite.Object.Active = debrisSprite is not null;
        if (debrisSprite is not null)
            buildingSprite.Picture = debrisSprite;
        foreach (var child in buildingSprite.Object.Children)
            child.Active = false;
        Smoulder();
    }

    internal static void EndBattle()
    {
        BattleCourse.Now.battleGameOver = true;
        VillageMain.instance!.CallAfter(EndSeconds, GameOver);
    }

    public static void GameOver() => UI_VillageMenu.ShowResultPopup();

    /// <summary>The loot is gone, so this building doesn't hold up the end any more.</summary>
    public void HealthDestroy(bool type)
    {
        if (IsPlayback)
            return;
        health!.hasDestroyed = type;
        bldList.Remove(this);
        if (bldList.Count == 0)
            EndBattle();
    }

    /// <summary>What a fall means for the battle: missions, stars, the share that lies in ruins.</summary>
    int CountFall()
    {
        if (qz_tutorialmanager.playIntro)
        {
            FallInIntro();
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
            FallInTutorial();
        return stars;
    }

    public void SetBuff(int id, float dmg, float time, float dotTime, SceneObject? attacker) =>
        BuffManager.Instance.SetBuff(1, Object, dmg, time, dotTime, attacker);

    public void CreateRepair()
    {
        repairAni = qz_bundlemanager.GetSafePrefab("UI_2/Bld_heal_ani")!.Make(um!.worldEntityBucket);
        repairAni.Name = "repairAni";
        repairAni.Need<UI_Fixing>().Init(Object, true, Middle with { Y = BubbleHeight });
        repairAni.Active = false;
    }

    public void SetRepair(bool on)
    {
        if (repairAni.Exists())
            repairAni.Active = on;
    }

    IEnumerator<Wait> Repair(float amount)
    {
        for (var isRunning = false; !hasDestroyed; )
        {
            var needs = hp < maxHp;
            SetRepair(needs);
            if (needs)
            {
                hp = Math.Min(maxHp, hp + amount);
                SetHpBarUI(true);
                if (qz_demomanager.IsRecording)
                    Note(RecordType.HP_BUILDING);
            }
            if (needs != isRunning && qz_demomanager.IsRecording)
                Note(RecordType.REPAIR_BUILDING, state: needs ? 0 : 1);
            isRunning = needs;
            yield return Wait.Seconds(RepairSeconds);
        }
        SetRepair(false);
    }

    /// <summary>Wire slows everybody, wears soldiers down and gives way to the first tank.</summary>
    IEnumerator<Wait> GuardWire()
    {
        var isTorn = false;
        while (health is { hasDestroyed: false })
        {
            if (Get<BoxCollider>() is { } room)
                foreach (var other in World.Space.InBox(Object.Position + room.Centre, room.Size / 2, 1u << Layers.Unit, atWire))
                {
                    if (other.Object.Get<Health>() is not { } foe || !foe.IsFoeOf(health.team))
                        continue;
                    other.Object.Get<UnitBattle>()?.SetMoveSpeed((float)WireSeconds, 0.5f);
                    if (foe.attribute == Health.Attribute.Man)
                        other.Object.Get<UnitBattle>()?.AddDamagePer();
                    if (foe.attribute != Health.Attribute.Tank || isTorn)
                        continue;
                    isTorn = true;
                    CallAfter(1, () => Destroyed(true));
                }
            if (atWire.Count > 0 && buildingSprite is not null)
                World.Tweens.Scale(buildingSprite.Object).Shake(new(0.1f), 0.1);
            yield return Wait.Seconds(WireSeconds);
        }
    }

    void Note(RecordType type, string? extra = null, int state = 0) =>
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

    // A recorded battle is only looked at

    /// <summary>Puts it up as it was before the first shot.</summary>
    public void SetForRecord(int lv)
    {
        specBldInfo = SpecBuilding.GetSpec(specId);
        level = lv;
        hpPercentage = 1;
        destructable = true;
        isMovable = false;
        isInstalled = true;
        SetLevelVariation(lv);
        if (health is null)
            return;
        CreatePlayRepaire();
        Get<Mine>()?.RecInit();
        health.SetAttribut();
        health.team = Health.Team.B;
        battle?.RecordInit(specBldInfo, lv);
        if (lv > 0)
            return;
        constructTargetLevel = 1;
        ConsturctionVisual();
    }

    public void CreatePlayRepaire() => CreateRepair();

    public void PlayRePair(DemoRecord rec)
    {
        SetRepair(rec.state == 0);
        ForceActByRecord(rec);
    }

    public void ForceActByRecord(DemoRecord rec)
    {
        hpPercentage = rec.health;
        SetHpBarUI(false);
        if (rec.recordType != RecordType.DESTROY_BUILDING)
            return;
        SetRepair(false);
        Destroyed(true);
    }
}
