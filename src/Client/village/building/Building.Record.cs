namespace Foothold.Client;

/// <summary>Binding a building to its record.</summary>
public sealed partial class Building
{
    public void Setting(Json info)
    {
        specBldInfo = SpecBuilding.GetSpec(info["spec_bld_id"].Int);
        infoJson = info;
        uniqueId = info["bd_idx"].Int;
        gridPosX = info["pos_x"].Int;
        gridPosZ = info["pos_z"].Int;
        specId = info["spec_bld_id"].Int;
        level = info["lv"].Int;
        isInstalled = true;
        destructable = specBldInfo.destructable;
        isMovable = specBldInfo.movable;
        var place = new Vector3(info["pos_x"].Float, 0, info["pos_z"].Float);
        if (specBldInfo.ex_type == SpecBuilding.exType.BAR)
        {
            place = FreeYard();
            isMovable = false;
        }
        Object.Position = place;
        SetLevelVariation(0);
        if (specBldInfo.ex_type == SpecBuilding.exType.RMO)
        {
            treeOnlyData = info;
            if (TFGrid.gridMyVill)
                SetBoundingGrids();
            RecordBirth();
            return;
        }
        Count(+1);
        if (TFGrid.gridMyVill)
            SetAtHome(info);
        else
            SetAbroad(info);
        RecordBirth();
        SetSpriteRender();
    }

    /// <summary>Where a rebuilt yard stood, or the first place where none stands.</summary>
    Vector3 FreeYard()
    {
        if (barrackList.Find(other => other.Exists() && other != this && other.uniqueId == uniqueId) is { } replaced)
            return replaced.Object.Position;
        var places = SpecBuilding.barrackPosition;
        foreach (var place in places)
            if (!barrackList.Exists(other => other.Exists() && other != this && other.Object.Position == place))
                return place;
        Log.Warning("There is no yard left for another barracks");
        return places[^1];
    }

    /// <summary>A building and all that it can become share one limit.</summary>
    internal void Count(int change)
    {
        buildingCount[specBldInfo!.id] += change;
        foreach (var other in specBldInfo.transformTo)
            if (other > 0)
                buildingCount[other] += change;
    }

    void SetAtHome(Json info)
    {
        ud!.SetBuildingEquipStat(info, true);
        battle?.MyVillageInit();
        bldList.Add(this);
        var kind = specBldInfo!.ex_type;
        if (kind == SpecBuilding.exType.BAR)
            barrackList.Add(this);
        else
            SetBoundingGrids();
        if (info["lv"].Int > 0)
            CheckCreatingResource();
        ResumeAction(info["act_state"].Int);
        AddWork();
        health?.SetAttribut();
    }

    /// <summary>What this kind of building can be asked to do.</summary>
    internal void AddWork()
    {
        switch (specBldInfo!.ex_type)
        {
            case SpecBuilding.exType.TRN or SpecBuilding.exType.BAR or SpecBuilding.exType.DUB:
                Object.GetOrAdd<BuildingUnitMake>().SetYardUnits(true);
                break;
            case SpecBuilding.exType.ACA or SpecBuilding.exType.FAC:
                Object.GetOrAdd<BuildingResearch>();
                break;
            case SpecBuilding.exType.SYD:
                Object.GetOrAdd<BuildingShipMake>();
                break;
            case SpecBuilding.exType.PRT:
                Object.GetOrAdd<qz_buildingPartsMake>();
                break;
            case SpecBuilding.exType.TRD:
                Object.GetOrAdd<BuildingExplore>().Init();
                break;
        }
    }

    void ResumeAction(int state)
    {
        switch (state)
        {
            case ActState.Building:
                CheckUnderConstruction();
                break;
            case ActState.Research:
                Object.GetOrAdd<BuildingResearch>().CheckUnderResearching();
                break;
            case ActState.Training:
                Object.GetOrAdd<BuildingUnitMake>().CtnUnitMaking();
                break;
            case ActState.Ship:
                Object.GetOrAdd<BuildingShipMake>().CheckUnderShipMaking();
                break;
        }
    }

    /// <summary>On any field but the own one a building is a target.</summary>
    void SetAbroad(Json info)
    {
        ud!.SetBuildingEquipStat(info, false);
        barrackListAbroad();
        if (health is not null)
        {
            health.SetAttribut();
            Equip(health, info[UICommon.BUILDING_EQUIP_KEY]);
            if (!health.defenceWire && prefabFxBuildingFire is not null && fxBuildingFire is null)
            {
                fxBuildingFire = prefabFxBuildingFire.Make(Object);
                fxBuildingFire.Active = false;
            }
            health.team = Health.Team.B;
        }
        if (specBldInfo!.atk_bld == 1)
            bldList.Add(this);
        MakeDeadEffect();
        if (info["act_state"].Int != ActState.Idle)
        {
            ConsturctionVisual();
            battle?.Destroy();
            battle = null;
        }
        battle?.Init(specBldInfo, level);
        switch (specBldInfo.ex_type)
        {
            case SpecBuilding.exType.DUB:
                Object.GetOrAdd<BuildingUnitMake>().SetYardUnits(false);
                break;
            case SpecBuilding.exType.MIN:
                Object.Need<Mine>().Init(specBldInfo, level);
                break;
            case SpecBuilding.exType.DFO:
                Run(GuardWire());
                break;
        }

        void barrackListAbroad()
        {
            if (specBldInfo!.ex_type == SpecBuilding.exType.BAR)
                barrackList.Add(this);
        }
    }

    void Equip(Health health, Json worn)
    {
        if (worn[SpecEquipParts.C_def].Float is > 0 and var armour)
            health.equip_def = armour;
        if (worn[SpecEquipParts.C_toAC].Float is > 0 and var toAC)
            health.toAc *= 1 + toAC;
        if (worn[SpecEquipParts.C_toTank].Float is > 0 and var toTank)
            health.toTank *= 1 + toTank;
        if (worn[SpecEquipParts.C_toMan].Float is > 0 and var toMan)
            health.toMan *= 1 + toMan;
        if (worn[SpecEquipParts.C_repair].Float <= 0)
            return;
        CreateRepair();
        Run(Repair(worn[SpecEquipParts.C_repair].Float));
    }

    public void SetLevelVariation(int lv)
    {
        if (qz_tutorialmanager.playIntro)
            Run(SufferIntro());
        if (bv.Count == 0)
            return;
        var wanted = lv > 0 ? lv : infoJson?["lv"].Int ?? 0;
        var index = Math.Max(0, bv.FindLastIndex(look => look.lev <= wanted));
        if (index != beforeVariIndex)
        {
            variPrefabs.OrNone()?.DestroyNow();
            variPrefabs = bv[index].prefabs.Make(Object);
            if (variPrefabs.Get<BuildingBattle>() is { } turret)
                battle = turret;
        }
        buildingSprite = variPrefabs!.Need<SpriteView>();
        SetSpriteRender();
        beforeVariIndex = index;
    }

    /// <summary>What pulses when the building is selected.</summary>
    public void SetSpriteRender()
    {
        sprs = battle is null
            ? [buildingSprite!]
            : [.. ((SpriteView?[])[battle.headSprite, battle.bodySprite ?? buildingSprite]).OfType<SpriteView>()];
        foreach (var running in tns)
            running?.Stop();
        tns = new Tween?[sprs.Count];
    }

    void RecordBirth()
    {
        if (!qz_demomanager.IsRecording)
            return;
        recordId = qz_demomanager.GetCurrentRecordId();
        qz_demomanager.AddRecord(
            new()
            {
                recordType = RecordType.GEN_BUILDING,
                prefabId = specBldInfo!.prefabId,
                health = 1,
                objectPosition = Object.Position,
                recordId = recordId,
                extraData = Text(level),
            }
        );
    }

    static string Text(IFormattable number) => number.ToString(null, System.Globalization.CultureInfo.InvariantCulture);
}
