namespace Foothold.Client;

/// <summary>The squads: the soldiers who go into battle, and those who are missing.</summary>
public sealed partial class UserData
{
    public const int Squads = UnitTable.MaxSquads;

    public Json GetUnitDeck()
    {
        SetUnitDeck();
        return data!.Army;
    }

    /// <summary>The room in one squad. Larger soldiers take up more of it.</summary>
    int SquadRoom => SpecVars.GetLvUnit(data!.User.ArmyRoom).val2;

    /// <summary>Removes soldiers who no longer fit into their squads.</summary>
    public void SetUnitDeck()
    {
        if (VillageMain.DEV_underDevMode)
            return;
        var deck = data!.Army;
        for (var slot = 1; slot <= Squads; slot++)
        {
            var max = Training.CountThatFits(SpecUnit.GetSpecWithId(deck[$"id{slot}"].Int).unitSize, SquadRoom);
            if (deck[$"n{slot}"].Int <= max)
                continue;
            deck[$"n{slot}"] = max;
            Log.Debug($"최대밥통 : {max}");
        }
    }

    public int GetHoldingUnits() => Enumerable.Range(1, Squads).Sum(slot => data!.Army[$"n{slot}"].Int);

    /// <summary>Whether any unlocked squad has no soldiers.</summary>
    public bool HasEmptySquad
    {
        get
        {
            if (data?.Army is not { Exists: true } deck)
                return false;
            var open = SpecVars.GetLvHq(data.User.CentreLevel).val3;
            return Enumerable.Range(1, open).Any(slot => deck[$"n{slot}"].Int == 0);
        }
    }

    /// <summary>The number of missing soldiers in each squad, and the gold for replacing them.</summary>
    public List<(SpecUnit.Info Unit, int Count, int Gold)> GetMissingUnits()
    {
        var deck = GetUnitDeck();
        var missing = new List<(SpecUnit.Info, int, int)>();
        for (var slot = 1; slot <= Squads; slot++)
        {
            var id = deck[$"id{slot}"].Int;
            if (id < 0)
                continue;
            var unit = SpecUnit.GetSpecWithId(id);
            var count = Training.CountThatFits(unit.unitSize, SquadRoom, deck[$"n{slot}"].Int);
            if (count > 0)
                missing.Add((unit, count, count * TrainCost(unit)));
        }
        return missing;
    }

    /// <summary>The number of missing guards at each post that isn't training any, and the gold for replacing them.</summary>
    public List<(SpecUnit.Info Unit, int Count, int Gold)> GetMissingGuards()
    {
        var missing = new List<(SpecUnit.Info, int, int)>();
        foreach (var post in GetMultipleExTypeBuildingSc(SpecBuilding.exType.DUB))
        {
            if (post.infoJson?.ActionState != ActState.Idle || post.Get<BuildingUnitMake>() is not { } guards)
                continue;
            var unit = SpecUnit.GetSpecWithId(post.infoJson.GarrisonType);
            var count = guards.availableCount;
            if (count > 0)
                missing.Add((unit, count, count * TrainCost(unit)));
        }
        return missing;
    }

    /// <summary>How many soldiers the equipment adds to a full squad.</summary>
    /// <param name="more">The additional soldiers, as a fraction of the squad.</param>
    public int CountAdded(SpecUnit.Info unit, float more)
    {
        var full = Training.CountThatFits(unit.unitSize, SquadRoom);
        return EquipmentRules.SquadSize(full, more) - full;
    }

    /// <summary>The gold for one soldier at the player's current training level.</summary>
    public int TrainCost(SpecUnit.Info unit) => Training.Price(unit, GetUnitTechLevel(unit.id));

    /// <summary>One squad of the deck as it goes into battle.</summary>
    public VillageUnitStats.UnitHolder MyUnitHolderNew(Json _data)
    {
        var holder = new VillageUnitStats.UnitHolder
        {
            unitSpecId = _data["id"].Int,
            count = _data["num"].Int,
            originalCount = _data["num"].Int,
            uniqueIdBuilding = _data["idx"].Int,
            isAirdrop = _data["isAir"].Bool,
        };
        holder.lv = qz_tutorialmanager.playIntro ? _data.ActionLevel : GetUnitTechLevel(holder.unitSpecId);
        return Equip(holder, true);
    }

    /// <summary>The units that a barracks holds, as they go into battle.</summary>
    public VillageUnitStats.UnitHolder MakeUnitHolder(Json _building, bool isMyData)
    {
        var holder = new VillageUnitStats.UnitHolder
        {
            unitSpecId = _building.GarrisonType,
            count = _building.GarrisonSize,
            originalCount = _building.GarrisonSize,
            uniqueIdBuilding = _building.UniqueId,
            buildingSpecId = _building.BuildingType,
        };
        if (qz_tutorialmanager.playIntro)
            holder.lv = _building.ActionLevel;
        else if (ShownBase("tech_unit", isMyData) is { } known)
            holder.lv = known.FirstOrDefault(tech => tech.UnitType == holder.unitSpecId)?.TechLevel ?? 0;
        else
        {
            holder.lv = 1;
            Log.Warning(
                $"상대방의 tech_unit 정보가 없습니다. Unit Holder 생성 시 레벨 1로 강제 셋팅 unitSpecId {holder.unitSpecId} bd_idx {holder.uniqueIdBuilding}"
            );
        }
        return Equip(holder, isMyData);
    }

    /// <summary>Adds a squad's extra soldiers from equipment.</summary>
    static VillageUnitStats.UnitHolder Equip(VillageUnitStats.UnitHolder holder, bool isMyData)
    {
        holder.equipStat = VillageUnitStats.GetUnitEquipStat(holder.unitSpecId, isMyData);
        holder.count = EquipmentRules.SquadSize(holder.count, holder.equipStat?.unitSize ?? 0);
        return holder;
    }
}
