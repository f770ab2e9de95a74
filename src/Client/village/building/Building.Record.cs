namespace Foothold.Client;

/// <summary>Connects a building to its record.</summary>
public sealed partial class Building
{
    public void Setting(Json info)
    {
        specBldInfo = SpecBuilding.GetSpec(info.BuildingType);
        infoJson = info;
        uniqueId = info.UniqueId;
        gridPosX = info.CellX;
        gridPosZ = info.CellZ;
        specId = info.BuildingType;
        level = info.Level;
        isInstalled = true;
        isMovable = isMyBld && specBldInfo.movable && specBldInfo.ex_type != SpecBuilding.exType.BAR;
        Object.Position = specBldInfo.ex_type == SpecBuilding.exType.BAR ? FreeYard() : new(info.CellX, 0, info.CellZ);
        SetLevelVariation(0);
        if (specBldInfo.ex_type == SpecBuilding.exType.RMO)
        {
            treeOnlyData = info;
            if (TFGrid.gridMyVill)
                SetBoundingGrids();
        }
        else if (TFGrid.gridMyVill)
            SetAtHome(info);
        else
            SetAbroad(info);
        RecordBirth();
    }

    /// <summary>Returns the place of the yard being rebuilt, or the first free one.</summary>
    Vector3 FreeYard()
    {
        var others = barrackList.FindAll(other => other.Exists() && other != this);
        if (others.Find(other => other.uniqueId == uniqueId) is { } replaced)
            return replaced.Object.Position;
        var places = SpecBuilding.barrackPosition;
        foreach (var position in places)
            if (!others.Exists(other => other.Object.Position == position))
                return position;
        Log.Warning("There is no yard left for another barracks");
        return places[^1];
    }

    void SetAtHome(Json info)
    {
        ud!.SetBuildingEquipStat(info, true);
        battle?.MyVillageInit();
        bldList.Add(this);
        if (specBldInfo!.ex_type == SpecBuilding.exType.BAR)
            barrackList.Add(this);
        else
            SetBoundingGrids();
        if (info.Level > 0)
            CheckCreatingResource();
        ResumeAction(info.ActionState);
        AddWork();
        health?.SetAttribut();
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

    /// <summary>Adds the components for the work this kind of building can do.</summary>
    void AddWork()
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

    /// <summary>Starts training the garrison that the server has just accepted.</summary>
    public void DoMake() => Object.GetOrAdd<BuildingUnitMake>().MakeUnitStart(infoJson!.GarrisonType, infoJson.GarrisonSize, 0, 0, null);

    /// <summary>Prepares the building as a target: that is what it is on any field but the player's own.</summary>
    void SetAbroad(Json info)
    {
        ud!.SetBuildingEquipStat(info, false);
        if (specBldInfo!.ex_type == SpecBuilding.exType.BAR)
            barrackList.Add(this);
        if (health is not null)
        {
            health.SetAttribut();
            Equip(health);
            health.team = Health.Team.B;
        }
        if (specBldInfo.atk_bld == 1)
            bldList.Add(this);
        MakeDeadEffect();
        // Guns aren't manned while builders are at work on them
        if (info.ActionState != ActState.Idle)
        {
            site.ConsturctionVisual();
            battle?.Destroy();
            battle = null;
        }
        battle?.Init(specBldInfo, level);
        if (qz_tutorialmanager.playIntro)
            Run(opening.TakeDamageOverTime());
        switch (specBldInfo.ex_type)
        {
            case SpecBuilding.exType.DUB:
                Object.GetOrAdd<BuildingUnitMake>().SetYardUnits(false);
                break;
            case SpecBuilding.exType.MIN:
                Object.Require<Mine>().Init(specBldInfo, level);
                break;
            case SpecBuilding.exType.DFO:
                Run(new BarbedWire(this).Guard());
                break;
        }
    }

    /// <summary>The bonuses from the building's equipment.</summary>
    internal EquipmentBonus Equipment =>
        infoJson?[UICommon.BUILDING_EQUIP_KEY] is { } worn ? new(status => worn[status.ToString()].Float) : EquipmentBonus.None;

    void Equip(Health health)
    {
        var worn = Equipment;
        health.equip_def = worn.Added(SpecEquipParts.Status.def);
        health.Factors = new WeaponStats(specBldInfo!, level, worn).Factors;
        if (worn[SpecEquipParts.Status.repair] is > 0 and var points)
        {
            repair.CreateRepair();
            Run(repair.Mend(points));
        }
    }
}
