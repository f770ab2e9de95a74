namespace Foothold.Client;

/// <summary>Questions about units: how far they are researched, and who goes into battle.</summary>
public sealed partial class UserData
{
    /// <summary>How many units and ships could be raised right now.</summary>
    public sealed class UnitUpgradeCount
    {
        public int academy;
        public int factory;
        public int ship;

        public void Set(int _a, int _f, int _s)
        {
            academy = _a;
            factory = _f;
            ship = _s;
        }
    }

    public Json MyTechUnit() => data!["tech_unit"];

    Json? TechOf(int id) => data!["tech_unit"].FirstOrDefault(tech => tech["spec_unit_id"].Int == id);

    public int GetUnitTechLevel(int id) => TechOf(id)?["tech_lv"].Int ?? 0;

    public Json? GetUnitTechRow(int id)
    {
        var row = TechOf(id);
        Log.Debug($"{row}");
        return row;
    }

    public bool CheckUnitUpgradable(int _unitid) => CheckUnitUpgradable(SpecUnit.GetSpecWithId(_unitid));

    public bool CheckUnitUpgradable(SpecUnit.Info _unit, bool isResource = false)
    {
        var level = GetUnitTechLevel(_unit.id);
        if (level >= _unit.maxLevel)
        {
            Log.Debug("<color=blue> max lv</color>");
            return false;
        }
        if (isResource && Res.resource[0] < _unit.researchCost[level])
        {
            Log.Debug("<color=blue> resource low</color>");
            return false;
        }
        return CheckParts(_unit, level);
    }

    public bool CheckParts(SpecUnit.Info _info, int _lv) => HasParts(_info.needPartsId, _info.partsNumbers, _lv);

    /// <summary>How many of these goods the player has, whatever their own count says.</summary>
    public int Held(Goods goods) => goods.Store is (var section, { Length: > 0 } key) ? data![section][key].Int : 0;

    /// <summary>How many of a part the player has.</summary>
    public int PartsHeld(int part) => data!["parts"][$"p{part}"].Int;

    /// <summary>Whether the held parts cover both needs of a step. A part without a row or without counts asks for nothing.</summary>
    bool HasParts(int[] ids, Dictionary<int, int[]> counts, int step)
    {
        for (var slot = 0; slot < Math.Min(2, ids.Length); slot++)
            if (
                ids[slot] >= 0
                && ids[slot] < SpecParts.GetSpec().Length
                && counts.TryGetValue(slot, out var needed)
                && PartsHeld(ids[slot]) < needed.At(step)
            )
                return false;
        return true;
    }

    public UnitUpgradeCount GetUnitUpgradable()
    {
        int Count(SpecUnit.TechType kind) => GetUnitData("A", kind).Count(unit => TechOf(unit.id) is not null && CheckUnitUpgradable(unit));
        var count = new UnitUpgradeCount();
        count.Set(
            Count(SpecUnit.TechType.Academy),
            Count(SpecUnit.TechType.Factory),
            SpecShip.GetAllSpecs().Count(ship => CheckShipUpgradable(ship))
        );
        return count;
    }

    /// <param name="_nationType">"A" for all nations.</param>
    public List<SpecUnit.Info> GetUnitData(string _nationType, SpecUnit.TechType _unitType) =>
        [
            .. SpecUnit
                .GetAllSpecs()
                .Where(unit => unit.techType == _unitType && (_nationType == "A" || unit.nation == _nationType))
                .OrderBy(unit => unit.lstOrder),
        ];

    public List<SpecUnit.Info> GetUnitData_Back(string _nationType, SpecUnit.TechType _unitType)
    {
        Log.Debug($"_nationType : {_nationType}");
        if (!_nationType.Contains('A'))
            return _nationType.FirstOrDefault(letter => "UGSE".Contains(letter)) is var nation and not '\0'
                ?
                [
                    .. SpecUnit
                        .GetAllSpecs()
                        .Where(unit =>
                            unit.nation == $"{"UGSE".First(_nationType.Contains)}"
                            && (_unitType == SpecUnit.TechType.NULL || unit.techType == _unitType)
                        ),
                ]
                : [];
        var all = SpecUnit
            .GetAllSpecs()
            .Where(unit => unit.techType == _unitType && unit.nation == "C")
            .SelectMany(unit => data!["tech_unit"].Where(tech => tech["spec_unit_id"].Int == unit.id).Select(_ => unit))
            .ToList();
        foreach (
            var side in MyNation().Contains('U') ? "UG"
            : MyNation().Contains('G') ? "GU"
            : ""
        )
            all.AddRange(GetUnitData($"{side}", _unitType));
        return all;
    }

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
        holder.lv = qz_tutorialmanager.playIntro ? _data["act_lv"].Int : GetUnitTechLevel(holder.unitSpecId);
        return Equip(holder, true);
    }

    /// <summary>The units that a barracks holds, as they go into battle.</summary>
    public VillageUnitStats.UnitHolder MakeUnitHolder(Json _building, bool isMyData)
    {
        var holder = new VillageUnitStats.UnitHolder
        {
            unitSpecId = _building["holding_unit_id"].Int,
            count = _building["holding_units"].Int,
            originalCount = _building["holding_units"].Int,
            uniqueIdBuilding = _building["bd_idx"].Int,
            buildingSpecId = _building["spec_bld_id"].Int,
            unitbattles = [],
        };
        if (qz_tutorialmanager.playIntro)
            holder.lv = _building["act_lv"].Int;
        else if (ShownSide("tech_unit", isMyData) is { } known)
            holder.lv = known.FirstOrDefault(tech => tech["spec_unit_id"].Int == holder.unitSpecId)?["tech_lv"].Int ?? 0;
        else
        {
            holder.lv = 1;
            Log.Warning(
                $"상대방의 tech_unit 정보가 없습니다. Unit Holder 생성 시 레벨 1로 강제 셋팅 unitSpecId {holder.unitSpecId} bd_idx {holder.uniqueIdBuilding}"
            );
        }
        return Equip(holder, isMyData);
    }

    static VillageUnitStats.UnitHolder Equip(VillageUnitStats.UnitHolder holder, bool isMyData)
    {
        holder.equipStat = VillageUnitStats.GetUnitEquipStat(holder.unitSpecId, isMyData);
        holder.count = Fitting.Squad(holder.count, holder.equipStat?.unitSize ?? 0);
        return holder;
    }

    /// <summary>No squad is larger than the army's room allows.</summary>
    public void SetUnitDeck()
    {
        if (VillageMain.DEV_underDevMode)
            return;
        var deck = data!["unit_deck"];
        var room = SpecVars.GetLvUnit(data["user"]["unit_capa"].Int).val2;
        for (var slot = 1; slot <= 10; slot++)
        {
            var most = Training.RoomFor(SpecUnit.GetSpecWithId(deck[$"id{slot}"].Int).unitSize, room);
            if (deck[$"n{slot}"].Int <= most)
                continue;
            deck[$"n{slot}"] = most;
            Log.Debug($"최대밥통 : {most}");
        }
    }

    public void MakeUnitDeck(object _data) { }

    /// <summary>Who is missing in each squad, and what replacing them costs.</summary>
    public List<(SpecUnit.Info Unit, int Count, int Gold)> GetMissingUnits()
    {
        var deck = GetUnitDeck();
        var room = SpecVars.GetLvUnit(data!["user"]["unit_capa"].Int).val2;
        var missing = new List<(SpecUnit.Info, int, int)>();
        for (var slot = 1; slot <= 10; slot++)
        {
            if (deck[$"id{slot}"].Int is not (>= 0 and var id))
                continue;
            var unit = SpecUnit.GetSpecWithId(id);
            var count = Training.RoomFor(unit.unitSize, room, deck[$"n{slot}"].Int);
            if (count > 0)
                missing.Add((unit, count, count * TrainCost(unit)));
        }
        return missing;
    }

    /// <summary>The same for each guard post that isn't training already.</summary>
    public List<(SpecUnit.Info Unit, int Count, int Gold)> GetMissingGuards()
    {
        var missing = new List<(SpecUnit.Info, int, int)>();
        foreach (var post in GetMultipleExTypeBuildingSc(SpecBuilding.exType.DUB))
            if (post.infoJson?["act_state"].Int == ActState.Idle && post.Get<BuildingUnitMake>() is { availableCount: > 0 and var count })
            {
                var unit = SpecUnit.GetSpecWithId(post.infoJson["holding_unit_id"].Int);
                missing.Add((unit, count, count * TrainCost(unit)));
            }
        return missing;
    }

    /// <summary>The gold for one soldier as well as the player can train him.</summary>
    public int TrainCost(SpecUnit.Info unit) => Training.Price(unit, GetUnitTechLevel(unit.id));

    public Json MySpyTech() => data!["tech_unit_spy"];

    public List<Json> MyCompleteSpyTech() => [.. data!["tech_unit_spy"].Where(spy => spy["spy_state"].Text.Contains('E'))];

    /// <summary>Whether the player's own nation builds it, or his spies have found out how it is built.</summary>
    public bool IsRevealed(SpecUnit.Info unit) => IsRevealed(unit.nation!, unit.id, 1);

    public bool IsRevealed(SpecShip.Info ship) => IsRevealed(ship.nation!, ship.id, 2);

    bool IsRevealed(string nation, int id, int type) =>
        MyNation().Contains(nation, StringComparison.Ordinal) || GetSpyTech(id, type)?["spy_state"].Text.Contains('E') == true;

    public Json? GetSpyTech(int _id, int _type) =>
        data!["tech_unit_spy"].FirstOrDefault(spy => spy["spec_unit_id"].Int == _id && spy["spy_type"].Int == _type);
}
