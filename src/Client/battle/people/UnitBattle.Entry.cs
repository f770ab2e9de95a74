using System.Globalization;

namespace Foothold.Client;

/// <summary>How it becomes somebody, and how it joins the battle.</summary>
public sealed partial class UnitBattle
{
    const string UsualMuzzle = "FX/Muzzle/fx_muzzle_rifle_01";
    const float YardStop = 0.1f;
    const float YardRadius = 0.01f;
    const double YardSeconds = 0.3;

    /// <summary>Makes it one of a squad, at the squad's level and with its equipment.</summary>
    public void Init(VillageUnitStats.UnitHolder _unitHolder)
    {
        if (Get<PoolCrt>() is not null)
            Renew();
        isDefender = health.team == Health.Team.B;
        unitHolder = _unitHolder;
        spec = SpecUnit.GetSpecWithId(_unitHolder.unitSpecId);
        uniqueIdBuilding = _unitHolder.uniqueIdBuilding;
        prefabName = spec.prefabId ?? "";
        if (specId != _unitHolder.unitSpecId)
        {
            Log.Warning($"{Object.Name} was made for unit {specId} and becomes unit {_unitHolder.unitSpecId}");
            specId = _unitHolder.unitSpecId;
        }
        level = _unitHolder.lv;
        if (level <= 0 || level > spec.maxLevel)
        {
            Log.Warning($"Unit {specId} has no level {level}");
            level = 1;
        }
        TakeRow(_unitHolder.equipStat);
        health.SetAttribut();
        if (_unitHolder.equipStat is { } worn)
            Wear(worn);
        if (isDefender)
        {
            navAgent.Enabled = false;
            CountGuard();
            if (!Building.isMyBld && spec.nation is { } nation && UserData.instance!.MyNation().Contains(nation))
                BattleMarks.Foe.Make(Object).LocalScale = new(villageRadius / BattleMarks.ManRadius);
        }
        else
            MakeMark();
        if (qz_tutorialmanager.playIntro && !isDefender)
            qz_tutorialmanager.instance.OrNone()?.runningUnits.Add(this);
        if (qz_demomanager.IsRecording)
            qz_demomanager.Enlist(this);
        sphereCollider.Enabled = !Building.isMyBld;
        if (!Building.isMyBld)
        {
            MakeMuzzle();
            weapon.Enabled = true;
            weapon.Init(Weapon.ConvertSpecUnitToWeapon(spec, _unitHolder.equipStat, level), level);
            Get<pell.SubHead>()?.Init();
            StartBodyUpdate();
        }
        initialized = true;
    }

    void TakeRow(VillageUnitStats.UnitEquipStat? worn)
    {
        var row = spec!;
        maxHp = row.hp.At(level - 1) * More(worn?.hp);
        initMoveSpeed = row.moveSpeed * Fighting.Pace * More(worn?.moveSpeed);
        weaponType = row.weaponType;
        shootNum = row.shootNum;
        atkSpeed = row.atkSpeed;
        atkDelay = row.atkDelay;
        atkMaxRange = row.atkMaxRange + Math.Max(0, worn?.atkMaxRange ?? 0);
        atkMinRange = row.atkMinRange + Math.Max(0, worn?.atkMinRange ?? 0);
        hp = maxHp;
        hpPercentage = 1;
        moveSpeed = initMoveSpeed;
        magazine = (int)shootNum;
        navAgent.Speed = moveSpeed;
    }

    void Wear(VillageUnitStats.UnitEquipStat worn)
    {
        health.toMan *= More(worn.toMan);
        health.toAc *= More(worn.toAC);
        health.toTank *= More(worn.toTank);
        health.toSteel *= More(worn.tosteel);
        health.equip_def = Math.Max(0, worn.def);
        health.equip_defTrap = Math.Max(0, worn.defTrap);
        health.equip_gasdamage = Math.Max(0, worn.gasdamage);
    }

    static float More(float? part) => 1 + Math.Max(0, part ?? 0);

    /// <summary>Who comes back from a pool remembers nothing of his last battle.</summary>
    void Renew()
    {
        isDead = false;
        battleStarted = false;
        isLoad = false;
        reloading = false;
        goFlare = false;
        isCompulsion = false;
        positionChange = true;
        targetTr = null;
        beforeTarget = null;
        targetHealth = null;
        myMedic = null;
        myPatient = null;
        dub = null;
        unitUpdateCrt = null;
        attackFrameUpdate = null;
        flareReleaseTime = double.PositiveInfinity;
        curState = State.Idle;
        brakes = 0;
        health.hasDestroyed = false;
        health.isResBox = false;
        health.buffType = Health.BuffType.Normal;
        health.etcType = Health.EtcType.Normal;
        Object.SetLayer(Layers.Unit, alsoBelow: false);
    }

    /// <summary>Missions of a stage ask how many of its guards have fallen.</summary>
    void CountGuard()
    {
        if (qz_battleresource.currentStageResource is not { isPVP: false } stage || qz_tutorialmanager.playIntro)
            return;
        var kind = spec!.id.ToString(CultureInfo.InvariantCulture);
        if (stage.missionUnit.TryGetValue(kind, out var known))
            known.genCount++;
        else
            stage.missionUnit[kind] = new(1, 0);
        stage.missionUnitTotalCounts++;
    }

    void MakeMark()
    {
        if (groupMark.Exists() || Building.isMyBld || UI_VillageMenu.instance.OrNone()?.targetMark is not { } template)
            return;
        groupMark = template.Make(Object);
        groupMark.LocalScale = new(villageRadius / BattleMarks.ManRadius);
        groupMark.Active = false;
    }

    void MakeMuzzle()
    {
        if (muzzleFx.Exists() || (muzzlePrefab ?? qz_bundlemanager.GetSafePrefab(UsualMuzzle)) is not { } template)
            return;
        muzzleFx = template.Make(Object);
        muzzleFx.Active = false;
    }

    public void ShowHideMark(bool _type)
    {
        if (groupMark.Exists())
            groupMark.Active = _type;
    }

    /// <param name="_dub">The squad's key, if the player can lead it.</param>
    public void StartBattle(DropUnitButton? _dub)
    {
        if (unitUpdateCrt is { IsDone: false } || !Object.ActiveInTree)
            return;
        if (!Fighters.Contains(this))
            Fighters.Add(this);
        health.CheckHealthCrt();
        nowAngleIndex = dirHeadSnap;
        if (!isDefender)
        {
            SetBodyDir(Landwards);
            if (!unitList.Contains(this))
                unitList.Add(this);
            isLoad = true;
        }
        if (battleStarted)
            return;
        battleStarted = true;
        post = Object.Position;
        SetTargetGround(post);
        if (IsPlayback)
        {
            StartUpdateHeadDirection();
            return;
        }
        if (qz_demomanager.IsRecording && !isDefender)
            WriteBirth(false);
        unitUpdateCrt = Run(UnitUpdate());
        if (IsMedic)
            Run(FindTargetMedic());
        if (_dub is not null)
            Join(_dub);
        if (qz_tutorialmanager.isTutorialRunning && specId is 36 or 10)
        {
            goFlare = true;
            targetPos = tutorialGoal;
        }
    }

    static readonly Vector3 tutorialGoal = new(26, 0, 24);

    /// <summary>Who lands late does what his squad was told before.</summary>
    void Join(DropUnitButton squad)
    {
        dub = squad;
        if (!squad.SetControlUnits(this))
            return;
        if (squad.targetHit.Exists())
            SetFlareTarget(squad.targetHit.Get<Health>(), squad.targetHit.Position, float.PositiveInfinity);
        else if (squad.isFlare)
            SetFlareTarget(null, squad.flareVector, float.PositiveInfinity);
        ShowHideMark(true);
    }

    /// <summary>Guards at home walk to their place and stay there.</summary>
    public void NormalMove(Vector3 _rd, Building? bld)
    {
        normalCr?.Stop();
        normalCr = Run(NormalMoveCr(_rd, bld));
        health.CheckHealthCrt();
    }

    IEnumerator<Wait> NormalMoveCr(Vector3 _rd, Building? bld)
    {
        navAgent.Enabled = true;
        navAgent.Radius = YardRadius;
        navAgent.StoppingDistance = YardStop;
        StartBodyUpdate();
        while (!battleStarted && navAgent.Enabled)
        {
            if (bld.Exists())
            {
                navAgent.Destination = bld.Object.Position + _rd;
                navAgent.IsStopped = navAgent.Remaining <= YardStop;
                if (navAgent.IsStopped)
                    SetBodyDir(OnParade);
                else
                    curState = State.Moving;
            }
            yield return Wait.Seconds(YardSeconds);
        }
    }

    public static void ResetContainner()
    {
        if (unitContainner is { IsDestroyed: false, Children.Count: > 0 })
            unitContainner.Destroy();
        if (!unitContainner.Exists())
            unitContainner = new("UNITS");
        unitList.Clear();
        Fighters.Clear();
    }
}
