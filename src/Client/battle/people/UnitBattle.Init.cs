namespace Foothold.Client;

/// <summary>Prepares a unit for use: as one of a squad, at its level and with its equipment.</summary>
public sealed partial class UnitBattle
{
    public void Init(VillageUnitStats.UnitHolder _unitHolder)
    {
        if (Get<PoolCrt>() is not null)
            Reset();
        isDefender = health.team == Health.Team.B;
        if (specId != _unitHolder.unitSpecId)
            Log.Warning($"{Object.Name} was created for unit {specId}, but is used for unit {_unitHolder.unitSpecId}");
        specId = _unitHolder.unitSpecId;
        spec = SpecUnit.GetSpecWithId(specId);
        uniqueIdBuilding = _unitHolder.uniqueIdBuilding;
        prefabName = spec.prefabId ?? "";
        level = _unitHolder.lv;
        if (level <= 0 || level > spec.maxLevel)
        {
            Log.Warning($"Unit {specId} has no level {level}");
            level = 1;
        }
        health.SetAttribut();
        Equip(new(spec, level, _unitHolder.equipStat));
        sphereCollider.Enabled = !Building.isMyBld;
        if (!Building.isMyBld)
            PrepareForBattle(_unitHolder.equipStat);
        initialized = true;
    }

    void PrepareForBattle(VillageUnitStats.UnitEquipStat? worn)
    {
        MakeMarks();
        MakeMuzzle();
        if (isDefender)
        {
            navAgent.Enabled = false;
            if (!qz_tutorialmanager.playIntro)
                qz_battleresource.currentStageResource?.CountGuard(specId);
        }
        else if (qz_tutorialmanager.playIntro)
            qz_tutorialmanager.instance.OrNull()?.runningUnits.Add(this);
        if (qz_demomanager.IsRecording)
            qz_demomanager.RegisterUnit(this);
        if (IsMedic)
            seeker = Object.GetOrAdd<UnitHealSeeker>();
        weapon.Enabled = true;
        weapon.Init(Weapon.ConvertSpecUnitToWeapon(spec!, worn, level));
        Get<pell.SubHead>()?.Init();
        StartBodyUpdate();
    }

    void Equip(UnitStats stats)
    {
        var row = spec!;
        maxHp = stats.Health;
        initMoveSpeed = stats.Speed;
        weaponType = row.weaponType;
        shootNum = row.shootNum;
        atkSpeed = row.atkSpeed;
        atkDelay = row.atkDelay;
        atkMaxRange = stats.Weapon.MaxRange;
        atkMinRange = stats.Weapon.MinRange;
        hp = maxHp;
        hpPercentage = 1;
        moveSpeed = initMoveSpeed;
        magazine = row.shootNum;
        navAgent.Speed = moveSpeed;
        health.Factors = stats.Weapon.Factors;
        health.equip_def = stats.Absorption;
        health.equip_defTrap = stats.MineAbsorption;
        health.equip_gasdamage = stats.GasAbsorption;
    }

    /// <summary>Resets a unit from the pool: it must remember nothing of its last battle.</summary>
    void Reset()
    {
        isDead = false;
        battleStarted = false;
        isLoad = false;
        reloading = false;
        goFlare = false;
        isCompulsion = false;
        positionChange = true;
        targetHealth = null;
        beforeTarget = null;
        myMedic = null;
        seeker?.Forget();
        dub = null;
        unitUpdateCrt = null;
        attackFrameUpdate = null;
        flareReleaseTime = double.PositiveInfinity;
        curState = State.Idle;
        slowingWires = 0;
        health.hasDestroyed = false;
        health.Recover();
        Object.SetLayer(Layers.Unit, alsoBelow: false);
    }
}
